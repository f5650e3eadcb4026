using System.Numerics;

namespace Vorsk.Engine;

/// <summary>Draws flat shapes in the level of an object: x to its right, y forwards, degrees clockwise from forwards.</summary>
readonly struct GroundPen
{
    readonly FlatBatch batch;
    readonly Vector3 middle, right, forward;

    public GroundPen(FlatBatch batch, Transform transform, float lift)
    {
        this.batch = batch;
        var world = transform.LocalToWorld;
        middle = world.Translation + new Vector3(0, lift, 0);
        right = new(world.M11, world.M12, world.M13);
        forward = new(world.M31, world.M32, world.M33);
        ScaleX = right.Length();
        Scale = forward.Length();
    }

    public float Scale { get; }
    public float ScaleX { get; }

    public void Sector(float inner, float outer, float from, float to, int steps, Color color) =>
        Sector(inner, outer, from, to, steps, color, color);

    public void Sector(float inner, float outer, float from, float to, int steps, Color colorInside, Color colorOutside)
    {
        if (colorOutside.A == 0 || outer <= 0 || outer <= inner) return;
        inner = Math.Max(inner, 0);
        var before = Direction(from);
        for (int i = 1; i <= steps; i++)
        {
            var next = Direction(from + (to - from) * i / steps);
            if (inner > 0) batch.Quad(At(next * inner), At(before * inner), At(before * outer), At(next * outer),
                colorInside, colorOutside);
            else batch.Triangle(middle, At(before * outer), At(next * outer), colorInside, colorOutside, colorOutside);
            before = next;
        }
    }

    public void CutSector(float inner, float outer, float half, int steps, Color color)
    {
        if (color.A == 0) return;
        Vector2 nearLeft = Direction(-half) * inner, nearRight = Direction(half) * inner;
        for (int i = 0; i < steps; i++)
        {
            float t = (float)i / steps, next = (i + 1f) / steps;
            batch.Quad(At(Vector2.Lerp(nearLeft, nearRight, t)), At(Direction(half * (2 * t - 1)) * outer),
                At(Direction(half * (2 * next - 1)) * outer), At(Vector2.Lerp(nearLeft, nearRight, next)), color);
        }
    }

    public void Rectangle(float left, float near, float right, float far, Color color) =>
        Rectangle(left, near, right, far, color, color);

    public void Rectangle(float left, float near, float right, float far, Color colorNear, Color colorFar)
    {
        if (colorFar.A > 0) batch.Quad(At(new(right, near)), At(new(left, near)), At(new(left, far)),
            At(new(right, far)), colorNear, colorFar);
    }

    /// <summary>A line straight away from the middle, on the side of it that is nearer to forwards.</summary>
    public void Ray(float inner, float outer, float degrees, float width, Color color)
    {
        if (color.A == 0) return;
        var along = Direction(degrees);
        var aside = new Vector2(along.Y, -along.X) * (degrees > 0 ? -width : width);
        batch.Quad(At(along * inner), At(along * outer), At(along * outer + aside), At(along * inner + aside), color);
    }

    public void Quad(Vector2 a, Vector2 b, Vector2 c, Vector2 d, Color color) => batch.Quad(At(a), At(b), At(c), At(d), color);

    public void Triangle(Vector2 a, Vector2 b, Vector2 c, Color color) => batch.Triangle(At(a), At(b), At(c), color);

    Vector3 At(Vector2 point) => middle + right * point.X + forward * point.Y;

    static Vector2 Direction(float degrees)
    {
        var (sin, cos) = MathF.SinCos(degrees * MathF.PI / 180);
        return new(sin, cos);
    }
}
