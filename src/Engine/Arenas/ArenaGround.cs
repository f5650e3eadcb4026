using System.Numerics;
using SkiaSharp;

namespace Vorsk.Engine;

/// <summary>Lawn, kerb and paving of an arena, with the shadows of all that never moves.</summary>
sealed class ArenaGround(Arena arena, ArenaTheme theme, ArenaPlan plan, Vector2 size, PropField props) : FloorPicture(size)
{
    /// <summary>No more corners fit into one call.</summary>
    const int MostCorners = 30000;
    const float Kerb = 0.5f;
    readonly Lazy<SKPoint[][]> shadows = new(() => Shadows(props.Shadow()));

    readonly Lazy<Icon?> sign = new(() => arena.Sign.Length > 0 ? new Icons().Find(arena.Sign) : null);

    protected override void Draw(SKCanvas canvas)
    {
        float width = arena.Width, depth = arena.Depth;
        new Lawn(theme, Size).Draw(canvas, new(width, depth));
        using var paint = new SKPaint { IsAntialias = true };
        foreach (var layer in plan.Land) layer.Draw(canvas, paint);
        (paint.IsStroke, paint.Color) = (false, Sunlight.On(theme.Rim));
        using (var kerb = Outline(Kerb)) canvas.DrawPath(kerb, paint);
        canvas.Save();
        using (var field = Outline(0)) canvas.ClipPath(field, antialias: true);
        var paving = plan.Paving ?? theme.Paving;
        paving.DrawSlabs(canvas, width, depth);
        foreach (var layer in plan.Field) layer.Draw(canvas, paint);
        paving.DrawSign(canvas, sign.Value, plan.Ring);
        canvas.Restore();
        DrawShadows(canvas);
    }

    /// <summary>The field with its corners cut off.</summary>
    /// <param name="wider">How much it is wider to each side.</param>
    SKPath Outline(float wider)
    {
        float x = arena.Width / 2 + wider, y = arena.Depth / 2 + wider, cut = arena.Corner
            + (arena.Corner > 0 ? wider * 0.59f : 0);
        using var path = new SKPathBuilder();
        path.AddPoly([new(cut - x, -y), new(x - cut, -y), new(x, cut - y), new(x, y - cut), new(x - cut, y), new(cut - x, y),
            new(-x, y - cut), new(-x, cut - y)], true);
        return path.Detach();
    }

    void DrawShadows(SKCanvas canvas)
    {
        using var layer = new SKPaint { Color = SKColors.Black.WithAlpha(77) };
        using var ink = new SKPaint { Color = SolidPainter.Ink };
        canvas.SaveLayer(layer);
        foreach (var part in shadows.Value) canvas.DrawVertices(SKVertexMode.Triangles, part, null, ink);
        canvas.Restore();
    }

    static SKPoint[][] Shadows(MeshData props) =>
        [.. props.Faces.Select(corner => ShadowOf(props.Vertices[corner])).Chunk(MostCorners)];

    static SKPoint ShadowOf(MeshVertex vertex)
    {
        var shadow = Sunlight.ShadowOf(vertex.Position);
        return new(shadow.X, -shadow.Y);
    }
}
