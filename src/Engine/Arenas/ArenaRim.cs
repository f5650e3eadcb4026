using System.Numerics;

namespace Vorsk.Engine;

/// <summary>The low walls around a field. The way on leads through the far one; towards the viewer there is none.</summary>
/// <param name="corner">How much of both sides each corner cuts off.</param>
sealed class ArenaRim(PropField props, PropModel? wall, Vector2 field, float corner)
{
    const float Piece = 1.62f, Thickness = 0.52f, Doorway = 1.6f, Distance = 0.3f;

    /// <summary>The share of the pieces at the sides that have fallen.</summary>
    const float Fallen = 0.12f;

    public void Place(Scatter random)
    {
        float side = field.X / 2 + Distance, far = field.Y / 2 + Distance;
        Row(new(corner - side, far), new(side - corner, far), at => MathF.Abs(at.X) > Doorway);
        foreach (int left in (ReadOnlySpan<int>)[-1, 1])
        {
            Row(new(left * side, corner - far), new(left * side, far - corner), _ => random.Next() > Fallen);
            if (corner == 0) continue;
            Row(new(left * side, far - corner), new(left * (side - corner), far), static _ => true);
            Row(new(left * side, corner - far), new(left * (side - corner), -far), static _ => true);
        }
    }

    void Row(Vector2 from, Vector2 to, Predicate<Vector2> stands)
    {
        var way = to - from;
        int count = Math.Max((int)(way.Length() / Piece), 1);
        var turn = Matrix4x4.CreateScale(Piece, 1, Thickness) * Matrix4x4.CreateRotationY(-MathF.Atan2(way.Y, way.X));
        for (int i = 0; i < count; i++)
        {
            var at = (from + to) / 2 + Vector2.Normalize(way) * ((i - (count - 1) / 2f) * Piece);
            if (stands(at)) props.Place(wall, turn * Matrix4x4.CreateTranslation(at.X, 0, at.Y));
        }
    }
}
