using System.Numerics;
using SkiaSharp;

namespace Vorsk.Engine;

/// <summary>Lawn, kerb and paving of an arena, with the shadows of all that never moves.</summary>
sealed class ArenaGround(Arena arena, ArenaTheme theme, Vector2 size, MeshData props) : FloorPicture(size)
{
    protected override void Draw(SKCanvas canvas)
    {
        canvas.Clear(Sunlight.On(theme.Grass));
        using var paint = new SKPaint { IsAntialias = true, Color = Sunlight.On(theme.Rim) };
        float width = arena.Width, depth = arena.Depth;
        canvas.DrawRoundRect(-width / 2 - 0.5f, -depth / 2 - 0.5f, width + 1, depth + 1, 0.12f, 0.12f, paint);
        theme.Paving.Draw(canvas, width, depth);
        DrawShadows(canvas);
    }

    void DrawShadows(SKCanvas canvas)
    {
        var corners = new SKPoint[props.Faces.Length];
        for (int i = 0; i < corners.Length; i++)
        {
            var shadow = Sunlight.ShadowOf(props.Vertices[props.Faces[i]].Position);
            corners[i] = new(shadow.X, -shadow.Y);
        }
        using var layer = new SKPaint { Color = SKColors.Black.WithAlpha(77) };
        using var ink = new SKPaint { Color = SolidPainter.Ink };
        canvas.SaveLayer(layer);
        for (int start = 0; start < corners.Length; start += 30000)
            canvas.DrawVertices(SKVertexMode.Triangles, corners[start..Math.Min(start + 30000, corners.Length)], null, ink);
        canvas.Restore();
    }
}
