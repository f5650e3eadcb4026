namespace Vorsk.ContentBuild.Sounds;

/// <summary>Notes of one instrument, or the names of phrases to play one after the other.</summary>
sealed record Part(Place Place, string Instrument, Settings Settings, IReadOnlyList<string> Notes)
{
    public bool PlaysPhrases => Instrument == "play";
}

/// <summary>Parts that are heard together. One whose name stands in brackets is only there for others to play.</summary>
sealed record Phrase(Place Place, string Name, Settings Settings, IReadOnlyList<Part> Parts)
{
    public bool IsSound => Name[0] != '(';

    public static Phrase Read(TextBlock block)
    {
        var parts = new List<Part>();
        foreach (var (place, text) in block.Lines)
        {
            int colon = text.IndexOf(':');
            var notes = Notes(place, text[(colon + 1)..]);
            if (colon < 0 && parts.Count == 0) throw place.Fault("a part begins with its instrument and a colon");
            if (colon < 0) parts[^1] = parts[^1] with { Notes = [.. parts[^1].Notes, .. notes] };
            else if (TextBlock.Words(text[..colon]) is [var instrument, .. var rest])
                parts.Add(new(place, instrument, new(place, rest, "loud", "left", "right", "step", "after", "ring"), notes));
        }
        if (parts.Count == 0) throw block.Place.Fault($"'{block.Heading[0]}' has no notes");
        return new(block.Place, block.Heading[0],
            new(block.Place, block.Heading.AsSpan(1), "beats", "room", "loud", "takes", "loop"), parts);
    }

    /// <summary>The notes without the lines between bars, which only have to stand at equal distances.</summary>
    static List<string> Notes(Place place, string text)
    {
        var bars = text.Split('|', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries).Select(TextBlock.Words)
            .ToList();
        if (bars.Find(bar => bar.Length != bars[0].Length) is { } odd)
            throw place.Fault($"the bar '{string.Join(' ', odd)}' has {odd.Length} notes, not {bars[0].Length}");
        return [.. bars.SelectMany(bar => bar)];
    }
}
