using System.Globalization;

namespace KelGameLogic;

/// <summary>A point of the walkable ground.</summary>
public readonly record struct MapPoint(FInt X, FInt Y)
{
    public static implicit operator MapPoint(FVector v) => new(v.x, v.y);
    public static implicit operator FVector(MapPoint point) => new(point.X, point.Y);

    public FInt SqrDistance(MapPoint other) => FInt.Square(other.X - X) + FInt.Square(other.Y - Y);
    public FInt Distance(MapPoint other) => FInt.Sqrt(SqrDistance(other));
    public FInt ChebyshevDistance(MapPoint other) => FInt.Max(FInt.Abs(other.X - X), FInt.Abs(other.Y - Y));
    public FInt ManhattanDistance(MapPoint other) => FInt.Abs(other.X - X) + FInt.Abs(other.Y - Y);

    public bool IsWithin(FInt radius, MapPoint centre) => SqrDistance(centre) <= radius * radius;

    /// <summary>"x,y"; in whole numbers, rounded down, when <paramref name="whole"/> is set.</summary>
    public string ToText(bool whole = false) => whole
        ? string.Create(CultureInfo.InvariantCulture, $"{X.ToInt()},{Y.ToInt()}")
        : string.Create(CultureInfo.InvariantCulture, $"{X.ToFloat()},{Y.ToFloat()}");

    public override string ToString() =>
        string.Create(CultureInfo.InvariantCulture, $"[MapPoint]: x/y {X.ToFloat()}/{Y.ToFloat()}");
}
