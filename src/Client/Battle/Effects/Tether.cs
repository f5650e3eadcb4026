using System.Numerics;

namespace Vorsk.Client;

/// <summary>A line from a joint of whoever shot a thing to the thing itself. Where the shooter isn't seen the line has no length.</summary>
public sealed class Tether : Component
{
    Line line = null!;
    Figure? shooter;

    /// <summary>Where the line begins.</summary>
    public Joint Joint { get; set; } = Joint.HandR;

    public void Begin(UnitController? from) => shooter = from?.Figure;

    protected override void Created() => line = GetInChildren<Line>(inactive: true)!;

    protected override void LateUpdate()
    {
        var end = Transform.Position;
        line.Set(shooter.Alive() ? Vector3.Transform(Vector3.Zero, shooter.Place(Joint)) : end, end);
    }
}
