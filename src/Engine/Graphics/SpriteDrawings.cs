using SkiaSharp;

namespace Vorsk.Engine;

/// <summary>The small pictures that sparks, stars and dust are made of, drawn as flat shapes in a square of 100 by 100.</summary>
[Authored]
public sealed class SpriteDrawings : Asset
{
    public List<SpriteDrawing> Sprites { get; set; } = [];
}

[Authored("Sprite")]
public sealed class SpriteDrawing
{
    public string Name { get; set; } = "";
    public List<SpriteLayer> Layers { get; set; } = [];
}

[Authored("Layer")]
public sealed class SpriteLayer
{
    public Color Color { get; set; } = Color.White;
    /// <summary>An SVG path.</summary>
    public string Path { get; set; } = "";
    /// <summary>Breadth of a line along the path; 0 fills it.</summary>
    public float Line { get; set; }

    internal void Draw(SKCanvas canvas, SKPaint paint)
    {
        using var path = SKPath.ParseSvgPathData(Path) ?? throw new FormatException($"'{Path}' is no SVG path.");
        paint.Color = Color;
        paint.IsStroke = Line > 0;
        paint.StrokeWidth = Line;
        paint.StrokeCap = SKStrokeCap.Round;
        paint.StrokeJoin = SKStrokeJoin.Round;
        canvas.DrawPath(path, paint);
    }
}
