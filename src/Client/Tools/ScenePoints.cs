namespace Vorsk.Client;

/// <summary>Shows a point that the battle's log gives in its own units.</summary>
/// <remarks>Spare: for templates.</remarks>
public sealed class CollisionTestC : Component
{
    const float UnitsPerMeter = 4096;

    public int X { get; set; }
    public int Y { get; set; }

    protected override void Update() => Transform.LocalPosition = new(X / UnitsPerMeter, Y / UnitsPerMeter, 1);
}

/// <summary>Marks a point of a scene.</summary>
/// <remarks>Spare: for templates.</remarks>
public sealed class IntersectionPoint : Component;
