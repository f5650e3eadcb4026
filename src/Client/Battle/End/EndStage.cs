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
    public Vector2 LeastWidth { get; set; } = new(58, 69);

    /// <summary>Where it stands in each of them.</summary>
    public Vector3 CameraUpright { get; set; }
    public Vector3 CameraLying { get; set; }

    /// <summary>The same while a page takes the lower part of an upright window, or the right part of a lying one.</summary>
    public Vector3 PageUpright { get; set; }
    public Vector3 PageLying { get; set; }

    /// <summary>Degrees that the camera looks down, without a page and beside one.</summary>
    public float Tilt { get; set; } = 5;
    public Vector2 PageTilt { get; set; }
    [NotAuthored] public bool IsBesidePage { get; set; }

    protected override void Update()
    {
        bool isUpright = Interface.Current.IsUpright;
        EndCamera.FieldOfView = isUpright ? FieldOfView.X : FieldOfView.Y;
        EndCamera.LeastWidth = isUpright ? LeastWidth.X : LeastWidth.Y;
        EndCamera.Transform.LocalEuler = new(IsBesidePage ? isUpright ? PageTilt.X : PageTilt.Y : Tilt, 0, 0);
        EndCamera.Transform.LocalPosition = IsBesidePage
            ? isUpright ? PageUpright : PageLying : isUpright ? CameraUpright : CameraLying;
    }
}
