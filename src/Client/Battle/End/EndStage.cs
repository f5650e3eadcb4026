using System.Numerics;

namespace Vorsk.Client;

/// <summary>Where the heroes stand after a battle, and the camera that sees them there.</summary>
public sealed class EndStage : Component
{
    [Child] public Camera EndCamera { get; private set; } = null!;

    /// <summary>One object for each hero's place.</summary>
    [Child] public SceneObject Stands { get; private set; } = null!;

    /// <summary>Degrees that the camera sees in an upright and in a lying window.</summary>
    public Vector2 FieldOfView { get; set; } = new(80, 42);

    /// <summary>Degrees from left to right in which the heroes fit, in each of them.</summary>
    public Vector2 LeastWidth { get; set; } = new(49, 67);

    /// <summary>Where it stands in each of them.</summary>
    public Vector3 CameraUpright { get; set; }
    public Vector3 CameraLying { get; set; }

    protected override void Update()
    {
        bool isUpright = Interface.Current.IsUpright;
        EndCamera.FieldOfView = isUpright ? FieldOfView.X : FieldOfView.Y;
        EndCamera.LeastWidth = isUpright ? LeastWidth.X : LeastWidth.Y;
        EndCamera.Transform.LocalPosition = isUpright ? CameraUpright : CameraLying;
    }
}
