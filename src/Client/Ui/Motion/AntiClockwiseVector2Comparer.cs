using System.Numerics;

namespace Vorsk.Client;

/// <summary>
/// Orders points anticlockwise around an origin, beginning straight below it; of two in the same direction the farther first. The
/// battle has an exact one for its own points.
/// </summary>
/// <remarks>Spare: for code.</remarks>
public sealed record AntiClockwiseVector2Comparer(Vector2 Origin) : IComparer<Vector2>
{
    public int Compare(Vector2 first, Vector2 second) => IsAntiClockwise(first, second, Origin);

    public static int IsAntiClockwise(Vector2 first, Vector2 second, Vector2 origin)
    {
        if (first == second) return 0;
        Vector2 a = first - origin, b = second - origin;
        int byAngle = AngleFromUp(b).CompareTo(AngleFromUp(a));
        return byAngle != 0 ? byAngle : a.LengthSquared() < b.LengthSquared() ? 1 : -1;
    }

    static float AngleFromUp(Vector2 v) => MathF.Atan2(v.X, v.Y);
}
