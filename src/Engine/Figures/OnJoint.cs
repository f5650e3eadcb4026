using System.Numerics;

namespace Vorsk.Engine;

/// <summary>Keeps its object at a joint of the figure above it, so that whatever hangs there moves along.</summary>
/// <remarks>Spare: for templates.</remarks>
public sealed class OnJoint : Component
{
    Figure? figure;

    public Joint Joint { get; set; } = Joint.Head;
    /// <summary>From the joint, in figure units.</summary>
    public Vector3 Offset { get; set; }
    /// <summary>Turns with the joint too.</summary>
    public bool Turning { get; set; }

    protected override void Started() => figure = GetInParents<Figure>();

    protected override void LateUpdate()
    {
        if (!figure.Alive()) return;
        var place = figure!.Place(Joint);
        Transform.Position = Vector3.Transform(Offset, place);
        if (Turning && Matrix4x4.Decompose(place, out _, out var turn, out _)) Transform.Rotation = turn;
    }
}
