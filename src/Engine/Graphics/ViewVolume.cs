using System.Numerics;

namespace Vorsk.Engine;

/// <summary>What fits into a camera's picture.</summary>
readonly struct ViewVolume(Camera camera)
{
    readonly Matrix4x4 view = camera.View;
    readonly uint layers = camera.Layers;
    readonly Vector2 slope = camera.Orthographic ? default
        : camera.Slope * new Vector2(camera.Aspect, 1);
    readonly Vector2 half = camera.Orthographic ? camera.OrthographicSize * new Vector2(camera.Aspect, 1) : default;
    readonly float near = camera.Near, far = camera.Far;

    public bool Sees(int layer, Vector3 middle, float radius)
    {
        if ((layers >> layer & 1) == 0) return false;
        var at = Vector3.Transform(middle, view);
        var reach = half + slope * at.Z;
        // The sides lean outwards, so a ball sticks in sooner than its radius alone tells.
        var lean = new Vector2(MathF.Sqrt(1 + slope.X * slope.X), MathF.Sqrt(1 + slope.Y * slope.Y)) * radius;
        return at.Z + radius > near && at.Z - radius < far
            && MathF.Abs(at.X) < reach.X + lean.X && MathF.Abs(at.Y) < reach.Y + lean.Y;
    }
}
