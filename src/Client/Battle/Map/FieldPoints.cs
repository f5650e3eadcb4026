using System.Numerics;
using KelGameLogic;

namespace Vorsk.Client;

/// <summary>The battle computes on a plane with fixed-point numbers; the world shows it as the ground.</summary>
public static class FieldPoints
{
    public static float ToFloat(this FInt value) => value.RawValue / (float)FInt.OneRaw;

    public static Vector3 OnGround(this FVector point) => new(point.x.ToFloat(), 0, point.y.ToFloat());

    /// <summary>Between the start and the end of the step.</summary>
    public static Vector3 OnGround(this in TrackedValue<FVector> point, float fraction) =>
        Vector3.Lerp(point.Start.OnGround(), point.End.OnGround(), Math.Clamp(fraction, 0, 1));

    public static FVector OnField(this Vector3 point) => new Vector2(point.X, point.Z).OnField();

    public static FVector OnField(this Vector2 point) =>
        new(FInt.FromRaw((long)MathF.Round(point.X * FInt.OneRaw)), FInt.FromRaw((long)MathF.Round(point.Y * FInt.OneRaw)));

    /// <summary>The lowest and the highest x and y of an area.</summary>
    public static (Vector2 Low, Vector2 High) Bounds(ReadOnlySpan<FVector> corners)
    {
        Vector2 low = new(float.MaxValue), high = new(float.MinValue);
        foreach (var corner in corners)
        {
            var point = new Vector2(corner.x.ToFloat(), corner.y.ToFloat());
            (low, high) = (Vector2.Min(low, point), Vector2.Max(high, point));
        }
        return (low, high);
    }
}
