using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.RegularExpressions;
using Vorsk.ContentBuild.Masters;

namespace Vorsk.ContentBuild.Steps;

/// <summary>Makes a table for each language from the texts, which are written with all languages side by side.</summary>
sealed partial class TextStep : IContentStep
{
    static readonly JsonSerializerOptions Readable = new()
    {
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
        WriteIndented = true,
    };

    public string Output => "texts";
    public IReadOnlyList<string> Sources => ["texts", .. MasterBuild.Sources];

    public void Run(ContentFolders folders)
    {
        var tables = new Dictionary<string, Dictionary<string, string>>();
        var files = Directory.EnumerateFiles(Path.Combine(folders.Source, "texts"), "*.txt").Order(StringComparer.Ordinal);
        foreach (var block in files.SelectMany(TextBlock.ReadAll)) Add(block, tables);
        foreach (var text in MasterBuild.Run(folders.Source).Texts)
            foreach (var (language, table) in tables)
                if (!table.TryAdd(text.Key, text.In(table, language))) throw text.Place.Fault($"{text.Key} is there twice");
        foreach (var (language, table) in tables)
            File.WriteAllText(Path.Combine(folders.Output, $"localization.{language}"),
                JsonSerializer.Serialize(table, Readable));
    }

    static void Add(TextBlock block, Dictionary<string, Dictionary<string, string>> tables)
    {
        if (block.Heading is not [['#', ..] key]) throw block.Place.Fault("a text begins with its key, as in #CANCEL");
        string values = "";
        foreach (var (place, line) in block.Lines)
        {
            if (line.Split(' ', 2) is not [var language, var text]) throw place.Fault("a language comes before its text");
            text = text.TrimStart().Replace("\\n", "\n");
            if (!tables.TryGetValue(language, out var table)) tables[language] = table = [];
            if (!table.TryAdd(key, text)) throw place.Fault($"{key} is there twice in {language}");
            string own = string.Join(' ', Value().Matches(text).Select(match => match.Value).Distinct().Order());
            if (place == block.Lines[0].Place) values = own;
            else if (own != values) throw place.Fault($"{key} has the values '{own}' here and '{values}' above");
        }
        if (tables.FirstOrDefault(table => !table.Value.ContainsKey(key)).Key is { } missing)
            throw block.Place.Fault($"{key} lacks {missing}");
    }

    [GeneratedRegex(@"\{\d+[^}]*\}")]
    private static partial Regex Value();
}
