using SkiaSharp;

namespace Vorsk.Engine;

/// <summary>The small pictures that sparks, stars and dust are made of, drawn as flat shapes in a square of 100 by 100.</summary>
[Authored]
public sealed class SpriteDrawings : Asset
{
    internal const string File = "effects/sprites";

    public List<SpriteDrawing> Sprites { get; set; } = [];

    /// <exception cref="FormatException">There is no such picture.</exception>
    internal static SpriteName Find(Templates templates, string name)
    {
        if (templates.AssetType(File) is null
            || templates.Load<SpriteDrawings>(File).Sprites.Exists(sprite => sprite.Name == name)) return new(name);
        throw new FormatException($"There is no picture '{name}' in {File}.");
    }
}

/// <summary>The name of one of the small pictures. Written in a template, it is looked up at once.</summary>
public readonly record struct SpriteName(string Name)
{
    public static implicit operator SpriteName(string name) => new(name);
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
    /// <summary>The share of a soft picture that doesn't fade.</summary>
    const float Core = 0.25f;

    public Color Color { get; set; } = Color.White;
    /// <summary>An SVG path.</summary>
    public string Path { get; set; } = "";
    /// <summary>Breadth of a line along the path; 0 fills it.</summary>
    public float Line { get; set; }
    /// <summary>Fades out from the middle of the picture to its rim.</summary>
    public bool Soft { get; set; }

    internal void Draw(SKCanvas canvas, SKPaint paint)
    {
        using var path = SKPath.ParseSvgPathData(Path) ?? throw new FormatException($"'{Path}' is no SVG path.");
        paint.Color = Color;
        paint.IsStroke = Line > 0;
        paint.StrokeWidth = Line;
        paint.StrokeCap = SKStrokeCap.Round;
        paint.StrokeJoin = SKStrokeJoin.Round;
        using var fading = Soft
            ? SKShader.CreateRadialGradient(new(50, 50), 50, [Color, Color with { A = 0 }], [Core, 1], SKShaderTileMode.Clamp) : null;
        paint.Shader = fading;
        canvas.DrawPath(path, paint);
        paint.Shader = null;
    }
}
