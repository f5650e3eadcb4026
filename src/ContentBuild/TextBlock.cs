namespace Vorsk.ContentBuild;

/// <summary>A heading with the indented lines below it. Lines that begin with a # and a blank are comments.</summary>
sealed record TextBlock(Place Place, string[] Heading, IReadOnlyList<(Place Place, string Text)> Lines)
{
    public static IReadOnlyList<TextBlock> ReadAll(string file)
    {
        var blocks = new List<TextBlock>();
        var lines = new List<(Place, string)>();
        int number = 0;
        foreach (string raw in File.ReadLines(file))
        {
            var place = new Place(file, ++number);
            string line = raw.TrimEnd(), text = line.TrimStart();
            if (text.Length == 0 || text == "#" || text.StartsWith("# ", StringComparison.Ordinal)) continue;
            if (!char.IsWhiteSpace(line[0])) blocks.Add(new(place, Words(line), lines = []));
            else if (blocks.Count > 0) lines.Add((place, text));
            else throw place.Fault("a heading must come before this line");
        }
        return blocks;
    }

    public static string[] Words(string text) => text.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);
}
