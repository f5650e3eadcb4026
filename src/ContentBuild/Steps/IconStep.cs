using System.Text.Json;
using System.Text.RegularExpressions;

namespace Vorsk.ContentBuild.Steps;

/// <summary>
/// Writes the outlines of both icon sets into one file, a line per icon in the order of the names, so that the game can
/// look one up without reading the rest: name, side length of its square, path data.
/// </summary>
sealed partial class IconStep : IContentStep
{
    public string Output => "icons";
    public IReadOnlyList<string> Sources => ["packages"];

    public void Run(ContentFolders folders)
    {
        var lines = ReadSet(folders, "ph", Phosphor).Concat(ReadSet(folders, "game-icons", name => "game/" + name));
        File.WriteAllLines(Path.Combine(folders.Output, "paths.txt"), lines.Order(StringComparer.Ordinal));
    }

    /// <summary>Filled icons go by their plain name, bold lines keep the suffix; the other styles are not used.</summary>
    static string? Phosphor(string name) =>
        name.EndsWith("-fill", StringComparison.Ordinal) ? "ph/" + name[..^"-fill".Length]
        : name.EndsWith("-bold", StringComparison.Ordinal) ? "ph/" + name : null;

    static IEnumerable<string> ReadSet(ContentFolders folders, string set, Func<string, string?> rename)
    {
        using var json = JsonDocument.Parse(File.ReadAllBytes(folders.Package($"@iconify-json/{set}/icons.json")));
        int size = json.RootElement.GetProperty("width").GetInt32();
        foreach (var icon in json.RootElement.GetProperty("icons").EnumerateObject())
        {
            if (rename(icon.Name) is not { } name) continue;
            // A path may begin with a relative move, which must not start from the end of the path before.
            var paths = PathData().Matches(icon.Value.GetProperty("body").GetString()!).Select(match => match.Groups[1].Value);
            yield return $"{name}\t{size}\t{string.Join("M0 0", paths)}";
        }
    }

    [GeneratedRegex(" d=\"([^\"]*)\"")]
    private static partial Regex PathData();
}
