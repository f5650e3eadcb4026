using System.Text.Json;
using Tamrel.Vorsk.GameData.Model;
using Vorsk.ContentBuild.Masters;

namespace Vorsk.ContentBuild.Steps;

/// <summary>Makes the tables of what there is to earn and to buy: a file for each of them.</summary>
sealed class MasterStep : IContentStep
{
    public string Output => MasterTables.Folder;
    public IReadOnlyList<string> Sources => MasterBuild.Sources;

    public void Run(ContentFolders folders)
    {
        var draft = MasterBuild.Run(folders.Source);
        foreach (var rowClass in MasterDraft.Classes)
        {
            var rows = draft.Of(rowClass);
            File.WriteAllBytes(Path.Combine(folders.Output, rowClass.Name + ".json"),
                JsonSerializer.SerializeToUtf8Bytes(rows, rows.GetType(), MasterJson.Default));
        }
    }
}
