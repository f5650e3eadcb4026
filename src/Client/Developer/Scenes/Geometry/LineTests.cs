using System.Numerics;
using KelGameLogic;

namespace Vorsk.Client;

/// <summary>Looks at the plane of x and y, with places cut to thousandths as texts cut them.</summary>
public abstract class RTSGeoTest : Diagnostic
{
    public static FVector FromVector(Vector3 point) => new(FInt.Parse(point.X), FInt.Parse(point.Y));

    protected static Vector3 ToVector(FVector point) => new(point.XFloat, point.YFloat, 0);
}

/// <summary>The way from a line to a point: yellow, at a right angle to the red line.</summary>
public sealed class PointToLineDistanceTest : RTSGeoTest
{
    public SceneObject OriginPoint { get; set; } = null!;
    public SceneObject LineStartPoint { get; set; } = null!;
    public SceneObject LineEndPoint { get; set; } = null!;

    protected internal override void Draw(Guides guides)
    {
        FVector origin = FromVector(OriginPoint.Transform.Position);
        FVector start = FromVector(LineStartPoint.Transform.Position), end = FromVector(LineEndPoint.Transform.Position);
        FVector foot = origin - FVector.OffsetFromLine(origin, start, end);
        guides.Line(ToVector(start), ToVector(end), GuideColors.Red);
        guides.Line(ToVector(start), ToVector(foot), GuideColors.Blue);
        guides.Line(ToVector(start), ToVector(origin), GuideColors.Green);
        guides.Line(ToVector(origin), ToVector(foot), GuideColors.Yellow);
    }
}

/// <summary>How far a circle is from a line, or where the line enters and leaves it.</summary>
public sealed class MathTest : RTSGeoTest
{
    public TestCreepPoint Creep { get; set; } = null!;
    public SceneObject Point1 { get; set; } = null!;
    public SceneObject Point2 { get; set; } = null!;

    /// <summary>They are moved to where the line meets the circle.</summary>
    public SceneObject IntersectionPoint1 { get; set; } = null!;
    public SceneObject IntersectionPoint2 { get; set; } = null!;

    public bool CalculateDistance { get; set; }
    public FVector VPoint1 { get; private set; }
    public FVector VPoint2 { get; private set; }
    public FVector VCreep { get; private set; }
    public FInt CreepRadius { get; private set; }

    /// <summary>
    /// The two ways from a start that graze a circle, as long as the way to its centre; null from within the circle.
    /// </summary>
    public static (FVector Left, FVector Right)? CalculateTangent(FVector start, FVector target, FInt radius) =>
        FVector.ConeEdgePoints(start, target, radius, out var left, out var right) ? (left - start, right - start) : null;

    protected internal override void Draw(Guides guides)
    {
        guides.Line(Point1.Transform.Position, Point2.Transform.Position, GuideColors.Blue);
        Creep.DrawCircle(guides);
        (VPoint1, VPoint2) = (FromVector(Point1.Transform.Position), FromVector(Point2.Transform.Position));
        (VCreep, CreepRadius) = (FromVector(Creep.Transform.Position), Creep.FRadius);
        if (CalculateDistance)
        {
            var middle = Creep.Transform.Position;
            guides.Line(middle, middle + ToVector(FVector.OffsetFromLine(VCreep, VPoint1, VPoint2)), GuideColors.Blue);
        }
        else if (FVector.LineCircleIntersections(VCreep, CreepRadius, VPoint1, VPoint2, out var far, out var near))
            (IntersectionPoint1.Transform.Position, IntersectionPoint2.Transform.Position) = (ToVector(far), ToVector(near));
    }
}

/// <summary>Whether a segment touches a rectangle: both are red then.</summary>
public sealed class LineIntersectRectTest : Diagnostic
{
    public Vector3 LineSeg1 { get; set; }
    public Vector3 LineSeg2 { get; set; }
    public Color LineSegColor { get; set; } = GuideColors.Blue;
    public SceneObject? RectObj { get; set; }

    /// <summary>Width and depth.</summary>
    public Vector2 Size { get; set; }
    public Color RectColor { get; set; } = GuideColors.Green;
    public bool DidIntersect { get; private set; }
    public FRect Rect { get; private set; }

    protected internal override void Draw(Guides guides)
    {
        if (RectObj is null) return;
        Rect = new(RectObj.Transform.Position.OnField(), Size.OnField());
        DidIntersect = FGeometry.LineIntersectsRect(LineSeg1.OnField(), LineSeg2.OnField(), Rect);
        guides.Line(LineSeg1, LineSeg2, DidIntersect ? GuideColors.Red : LineSegColor);
        guides.Loop([Rect.TopLeft.OnGround(), Rect.TopRight.OnGround(), Rect.BottomRight.OnGround(), Rect.BottomLeft.OnGround()],
            DidIntersect ? GuideColors.Red : RectColor);
    }
}
