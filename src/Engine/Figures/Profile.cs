using System.Numerics;

namespace Vorsk.Engine;

/// <summary>
/// The outline of a turned solid, from its foot to its top: radius in X, height in Y. Curves are drawn finely and thinned
/// out afterwards, so that shading follows the true curve however few points are left.
/// </summary>
sealed class Profile
{
    readonly List<Vector2> points = [];

    public Profile Point(float radius, float height)
    {
        points.Add(new(Math.Max(radius, 0), height));
        return this;
    }

    public Profile Arc(Vector2 centre, float radius, float from, float to, int steps)
    {
        for (int i = 0; i <= steps; i++)
        {
            var (sin, cos) = MathF.SinCos(from + (to - from) * i / steps);
            Point(centre.X + radius * cos, centre.Y + radius * sin);
        }
        return this;
    }

    /// <summary>Keeps the points needed to stay within the tolerance, each with the normal of the full curve.</summary>
    public (Vector2 Point, Vector2 Normal)[] Thin(float tolerance)
    {
        var normals = Normals();
        var kept = new bool[points.Count];
        kept[0] = kept[^1] = true;
        Keep(kept, 0, points.Count - 1, tolerance);
        return [.. Enumerable.Range(0, points.Count).Where(i => kept[i]).Select(i => (points[i], normals[i]))];
    }

    void Keep(bool[] kept, int first, int last, float tolerance)
    {
        int farthest = -1;
        float worst = tolerance;
        for (int i = first + 1; i < last; i++)
            if (Distance(points[i], points[first], points[last]) is var distance && distance > worst)
                (farthest, worst) = (i, distance);
        if (farthest < 0)
            return;
        kept[farthest] = true;
        Keep(kept, first, farthest, tolerance);
        Keep(kept, farthest, last, tolerance);
    }

    /// <summary>Each point leans towards the larger of its two faces, which keeps flat faces flat.</summary>
    Vector2[] Normals()
    {
        var normals = new Vector2[points.Count];
        for (int i = 1; i < points.Count; i++)
        {
            var along = points[i] - points[i - 1];
            var facing = new Vector2(along.Y, -along.X) * (points[i].X + points[i - 1].X + 1e-4f);
            normals[i - 1] += facing;
            normals[i] += facing;
        }
        for (int i = 0; i < normals.Length; i++)
            normals[i] = points[i].X < 1e-4f && i is 0 ? -Vector2.UnitY
                : points[i].X < 1e-4f && i == normals.Length - 1 ? Vector2.UnitY
                : Vector2.Normalize(normals[i]);
        return normals;
    }

    static float Distance(Vector2 point, Vector2 from, Vector2 to)
    {
        var along = to - from;
        float length = along.LengthSquared();
        float t = length > 0 ? Math.Clamp(Vector2.Dot(point - from, along) / length, 0, 1) : 0;
        return Vector2.Distance(point, from + along * t);
    }
}
