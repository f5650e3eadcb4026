using KelGameLogic;

namespace Vorsk.Client;

/// <summary>Tells how a polygon and the place of this object lie to each other.</summary>
public abstract class PolygonTest : Diagnostic
{
    /// <summary>The corners, in order.</summary>
    public List<SceneObject> PolygonPoints { get; set; } = [];

    protected List<FVector> DrawPolygon(Guides guides)
    {
        guides.Loop([.. PolygonPoints.Select(static corner => corner.Transform.Position)], GuideColors.Green);
        return [.. PolygonPoints.Select(static corner => corner.Transform.Position.OnField())];
    }
}

/// <summary>Whether a circle touches the polygon or lies in it.</summary>
public sealed class CirclePolygonIntersectTest : PolygonTest
{
    public float Radius { get; set; }
    public bool Intersected { get; private set; }

    protected internal override void Draw(Guides guides)
    {
        var polygon = DrawPolygon(guides);
        guides.Circle(Transform.Position, Radius, GuideColors.Red);
        Intersected = FVector.CircleIntersectsPolygon(Transform.Position.OnField(), FInt.FromFloat(Radius), polygon);
    }
}

/// <summary>Whether a point lies in the polygon: a ray from it crosses the edges an odd number of times.</summary>
public sealed class InsidePolygonTest : PolygonTest
{
    const float Far = 1000;

    public bool Inside { get; private set; }

    protected internal override void Draw(Guides guides)
    {
        var polygon = DrawPolygon(guides);
        guides.Line(Transform.Position, Transform.Position + Transform.Forward * Far, GuideColors.Red);
        Inside = FVector.PointInPolygon(Transform.Position.OnField(), polygon);
    }
}
