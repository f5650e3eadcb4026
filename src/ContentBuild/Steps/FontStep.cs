using System.Text.Json;

namespace Vorsk.ContentBuild.Steps;

/// <summary>Unpacks the typefaces that the list of faces names into plain font files.</summary>
sealed class FontStep : IContentStep
{
    const string List = "fonts/faces.txt";

    public string Output => "fonts";
    public IReadOnlyList<string> Sources => [List, "packages"];

    public void Run(ContentFolders folders)
    {
        string list = Path.Combine(folders.Source, List);
        var rare = new List<string>();
        int line = 0;
        foreach (string text in File.ReadLines(list))
        {
            line++;
            if (text.StartsWith('#') || text.Split(' ', StringSplitOptions.RemoveEmptyEntries) is not [var face, .. var rest])
                continue;
            if (face.Split('/') is not [var package, var script])
                throw new ContentException(list, line, $"'{face}' is not of the form package/script");
            foreach (string weight in rest.Where(word => char.IsAsciiDigit(word[0])))
            {
                if (script == "rare") rare.AddRange(UnpackRanges(folders, package, weight));
                else if (Unpack(folders, package, script, weight) == null)
                    throw new ContentException(list, line, $"the package has no '{face}' of weight {weight}");
            }
        }
        File.WriteAllLines(Path.Combine(folders.Output, "rare.txt"), rare);
    }

    /// <summary>The name of the new file, or null when the package lacks the face.</summary>
    static string? Unpack(ContentFolders folders, string package, string script, string weight)
    {
        string woff = folders.Package($"@fontsource/{package}/files/{package}-{script}-{weight}-normal.woff");
        if (!File.Exists(woff)) return null;
        string name = $"{package}-{script}-{weight}.ttf";
        File.WriteAllBytes(Path.Combine(folders.Output, name), Woff.ToSfnt(File.ReadAllBytes(woff)));
        return name;
    }

    /// <summary>
    /// The package cuts its whole font into numbered files by ranges of characters. Tells for each the file's name and its ranges
    /// in hexadecimal digits: "name.ttf 2190-2193 25cb".
    /// </summary>
    static IEnumerable<string> UnpackRanges(ContentFolders folders, string package, string weight)
    {
        using var json = JsonDocument.Parse(File.ReadAllBytes(folders.Package($"@fontsource/{package}/unicode.json")));
        foreach (var part in json.RootElement.EnumerateObject().Where(part => part.Name.StartsWith('[')))
            if (Unpack(folders, package, part.Name.Trim('[', ']'), weight) is { } name)
                yield return name + " " + part.Value.GetString()!.Replace("U+", "").Replace(" ", "").Replace(',', ' ');
    }
}
