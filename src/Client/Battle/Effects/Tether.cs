using System.Numerics;

namespace Vorsk.Client;

/// <summary>
/// Lines from a joint of whoever did something to where it is seen: from the shooter to what flies, or to everybody who is hit.
/// Where that unit isn't seen they have no length.
/// </summary>
public sealed class Tether : Component
{
    readonly List<Line> lines = [];
    Figure? source;

    /// <summary>Where the lines begin.</summary>
    public Joint Joint { get; set; } = Joint.HandR;

    public void Begin(UnitController? from) => source = from?.Figure;

    protected override void Created() => Object.GetAll(lines, inactive: true);

    protected override void LateUpdate()
    {
        var end = Transform.Position;
        var start = source.Alive() ? Vector3.Transform(Vector3.Zero, source.Place(Joint)) : end;
        foreach (var line in lines) line.Set(start, end);
    }
}
