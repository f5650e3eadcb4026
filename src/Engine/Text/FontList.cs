using System.Globalization;

namespace Vorsk.Engine;

/// <summary>All faces of the content, in the order of its list.</summary>
sealed class FontList : IDisposable
{
    readonly List<FontFace> faces = [];
    readonly Lazy<RareFaces> rare = new(() => new(ContentFolder.Get("fonts/rare.txt")));

    public FontList()
    {
        foreach (string line in File.ReadLines(ContentFolder.Get("fonts/faces.txt")))
        {
            string[] words = line.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            if (words is not [var name, .. var rest] || name.StartsWith('#')
                || name.EndsWith("/rare", StringComparison.Ordinal)) continue;
            string? language = rest.FirstOrDefault(word => char.IsAsciiLetter(word[0]));
            foreach (string weight in rest.Where(word => word != language))
            {
                string file = $"fonts/{name.Replace('/', '-')}-{weight}.ttf";
                int thickness = int.Parse(weight, CultureInfo.InvariantCulture);
                faces.Add(new(ContentFolder.Get(file), thickness, language) { Name = name });
            }
        }
    }

    /// <summary>Every family in its nearest weight; those of the wanted language stand before those of others.</summary>
    public FontChain Chain(int weight, string language) => new([.. faces
        .GroupBy(face => face.Name)
        .Select(family => family.MinBy(face => Math.Abs(face.Weight - weight))!)
        .OrderBy(face => face.Language == null || face.Language == language ? 0 : 1)], rare);

    public void Dispose()
    {
        faces.ForEach(face => face.Dispose());
        if (rare.IsValueCreated) rare.Value.Dispose();
    }
}
