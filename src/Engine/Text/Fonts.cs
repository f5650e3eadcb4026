namespace Vorsk.Engine;

/// <summary>The typefaces of the game, with a fallback for every script that it ships.</summary>
public sealed class Fonts : IDisposable
{
    const int KeptLayouts = 1000;

    readonly record struct Key(
        string Text, string Language, float Size, int Weight, float LineHeight,
        TextAlign Align, TextFit Fit, bool Tags, float MaxWidth);

    readonly FontList list = new();
    readonly Paints paints = new();
    readonly Dictionary<(int Weight, string Language), FontChain> chains = [];

    /// <summary>Two halves: when the new one is full the old one goes, with all that was not asked for since.</summary>
    Dictionary<Key, TextLayout> layouts = [], oldLayouts = [];

    /// <summary>Characters that several languages share are drawn as this one writes them: ja, ko, zh-Hans or zh-Hant.</summary>
    public string Language
    {
        get;
        set
        {
            field = value;
            if (value != "en") Task.Run(LineBreaks.Load);
        }
    } = "en";

    /// <summary>Lays a text out in a place of the given width. The same call again gives the same layout, at no cost.</summary>
    public TextLayout Layout(string text, TextStyle style, float maxWidth = float.PositiveInfinity)
    {
        var key = new Key(text, Language, style.Size, style.Weight, style.LineHeight, style.Align, style.Fit, style.Tags,
            maxWidth);
        if (layouts.TryGetValue(key, out var layout)) return layout;
        if (!oldLayouts.TryGetValue(key, out layout)) layout = new(text, style, maxWidth, Chain(style.Weight), paints);
        if (layouts.Count >= KeptLayouts) (layouts, oldLayouts) = ([], layouts);
        layouts.Add(key, layout);
        return layout;
    }

    public void Dispose()
    {
        list.Dispose();
        paints.Dispose();
    }

    FontChain Chain(int weight)
    {
        if (!chains.TryGetValue((weight, Language), out var chain))
            chains.Add((weight, Language), chain = list.Chain(weight, Language));
        return chain;
    }
}
