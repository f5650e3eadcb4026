using System.Numerics;
using SkiaSharp;

namespace Vorsk.Engine;

/// <summary>Lawn, kerb and paving of an arena, with the shadows of all that never moves.</summary>
sealed class ArenaGround(Arena arena, ArenaTheme theme, Vector2 size, PropField props) : FloorPicture(size)
{
    /// <summary>No more corners fit into one call.</summary>
    const int MostCorners = 30000;
    readonly Lazy<SKPoint[][]> shadows = new(() => Shadows(props.Shadow()));

    readonly Lazy<Icon?> sign = new(() => arena.Sign.Length > 0 ? new Icons().Find(arena.Sign) : null);

    protected override void Draw(SKCanvas canvas)
    {
        float width = arena.Width, depth = arena.Depth;
        new Lawn(theme, Size).Draw(canvas, new(width, depth));
        using var paint = new SKPaint { IsAntialias = true, Color = Sunlight.On(theme.Rim) };
        canvas.DrawRoundRect(-width / 2 - 0.5f, -depth / 2 - 0.5f, width + 1, depth + 1, 0.12f, 0.12f, paint);
        theme.Paving.Draw(canvas, width, depth, sign.Value);
        DrawShadows(canvas);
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
