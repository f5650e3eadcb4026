using System.Numerics;
using KelGameLogic;

namespace Vorsk.Client;

/// <summary>The battle computes on a plane with fixed-point numbers; the world shows it as the ground.</summary>
public static class FieldPoints
{
    public static Vector3 OnGround(this FVector point) => new(point.XFloat, 0, point.YFloat);

    /// <summary>Between the start and the end of the step.</summary>
    public static Vector3 OnGround(this in TrackedValue<FVector> point, float fraction) =>
        Vector3.Lerp(point.Start.OnGround(), point.End.OnGround(), Math.Clamp(fraction, 0, 1));

    public static Vector3 OnGround(this Vector2 point) => new(point.X, 0, point.Y);

    public static FVector OnField(this Vector3 point) => FVector.FromFloat(point.X, point.Z);
    public static FVector OnField(this Vector2 point) => FVector.FromFloat(point.X, point.Y);

    /// <summary>The lowest and the highest x and y of an area.</summary>
    public static (Vector2 Low, Vector2 High) Bounds(ReadOnlySpan<FVector> corners)
    {
        Vector2 low = new(float.MaxValue), high = new(float.MinValue);
        foreach (var corner in corners)
        {
            var point = new Vector2(corner.XFloat, corner.YFloat);
            (low, high) = (Vector2.Min(low, point), Vector2.Max(high, point));
        }
        return (low, high);
    }
}
