using System.Numerics;

namespace Vorsk.Client;

/// <summary>Follows an object at a fixed distance.</summary>
/// <remarks>Spare: for templates.</remarks>
public sealed class CameraSmoothDamp : Component
{
    Vector3 velocity;

    public SceneObject? Target { get; set; }
    public float SmoothTime { get; set; } = 0.3f;
    public Vector3 Offset { get; set; } = new(0, 26.7f, -38);

    protected override void Update()
    {
        if (!Target.Alive()) return;
        var wanted = Target.Transform.Position + Offset;
        Transform.Position = Smooth.Damp(Transform.Position, wanted, ref velocity, SmoothTime, Time.Delta);
    }
}
