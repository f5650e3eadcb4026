using System.Text.Json;
using Vorsk.Engine;

namespace Vorsk.ContentBuild.Steps;

/// <summary>
/// Writes down where each template lies, and the texts so that each can be found alone: however much content there is, the game
/// starts without reading it.
/// </summary>
sealed class IndexStep : IContentStep
{
    const string Texts = "texts", TextsName = "localization";

    public string Output => "index";
    public IReadOnlyList<string> Sources => [""];
    public IReadOnlyList<string> Reads => [Texts];

    public void Run(ContentFolders folders)
    {
        var faults = new List<ContentException>();
        var templates = TemplateNames.Read(folders.Source,
            (file, line, message) => faults.Add(new(Path.Combine(folders.Source, file), line, message)));
        if (faults.Count > 0) throw new ContentException(faults);
        Save("templates", templates);
        foreach (string file in Directory.EnumerateFiles(Path.Combine(folders.Built, Texts), TextsName + ".*"))
            Save(Texts + Path.GetExtension(file),
                JsonSerializer.Deserialize<Dictionary<string, string>>(File.ReadAllText(file))!);

        void Save(string name, Dictionary<string, string> entries) =>
            File.WriteAllText(Path.Combine(folders.Output, name), TextMap.Write(entries));
    }
}
