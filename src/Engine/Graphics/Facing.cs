using System.Numerics;

namespace Vorsk.Engine;

/// <summary>The plane in which sprites are spread.</summary>
readonly struct Facing(Transform transform, bool lying)
{
    readonly Vector3 right = transform.Right;
    readonly Vector3 up = lying ? transform.Forward : transform.Up;

    public (Vector3 Right, Vector3 Up) Turned(float degrees)
    {
        if (degrees == 0) return (right, up);
        var (sin, cos) = MathF.SinCos(degrees * MathF.PI / 180);
        return (right * cos + up * sin, up * cos - right * sin);
    }

    /// <summary>Moves a point towards the camera, and tells how much smaller a thing must be there to look the same.</summary>
    public (Vector3 Point, float Shrink) Nearer(Vector3 point, float by, Camera camera)
    {
        if (by == 0) return (point, 1);
        var away = point - camera.Transform.Position;
        float distance = away.Length(), left = Math.Max(distance - by, distance * 0.1f) / distance;
        return (camera.Transform.Position + away * left, camera.Orthographic ? 1 : left);
    }
}
