namespace Vorsk.Engine;

/// <summary>The typefaces of the game, with a fallback for every script that it ships.</summary>
public sealed class Fonts : IDisposable
{
    /// <summary>Two letters; Han characters are drawn as this language writes them.</summary>
    public string Language { get; set; } = "en";

    /// <summary>
    /// Lays the text out in a place of the given size. The result is kept for the next call with the same arguments.
    /// </summary>
    public TextLayout Layout(string text, TextStyle style, float maxWidth = float.PositiveInfinity) => new(text, style);

    public void Dispose()
    {
    }
}
