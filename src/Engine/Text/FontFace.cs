using HarfBuzzSharp;
using SkiaSharp;

namespace Vorsk.Engine;

/// <summary>One font file, opened when the first text asks it for a character.</summary>
sealed class FontFace(string path, int weight, string? language) : IDisposable
{
    SKTypeface? typeface;
    Font? shaper;

    /// <summary>The family and script that faces of several weights share.</summary>
    public required string Name { get; init; }
    public int Weight => weight;

    /// <summary>The language whose way of writing shared characters this face has, if it is of one.</summary>
    public string? Language => language;

    public SKTypeface Typeface => typeface ??= SKTypeface.FromFile(path)
        ?? throw new FileNotFoundException($"The font '{path}' can't be read.");

    /// <summary>Measures in units of the em square divided by <see cref="UnitsPerEm"/>.</summary>
    public Font Shaper => shaper ??= OpenShaper();
    public int UnitsPerEm => Typeface.UnitsPerEm;

    public bool Has(int character) => Shaper.TryGetNominalGlyph((uint)character, out _);

    public void Dispose()
    {
        shaper?.Dispose();
        typeface?.Dispose();
    }

    Font OpenShaper()
    {
        using var blob = Blob.FromFile(path);
        using var face = new Face(blob, 0);
        var font = new Font(face);
        font.SetFunctionsOpenType();
        font.SetScale(face.UnitsPerEm, face.UnitsPerEm);
        return font;
    }
}
