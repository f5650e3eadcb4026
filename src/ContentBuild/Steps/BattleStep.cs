using KelGameLogic;
using Tamrel.Network;
using Vorsk.ContentBuild.Battle;

namespace Vorsk.ContentBuild.Steps;

/// <summary>Packs everything that battles are made of: an index for every kind of record, and a file for every record.</summary>
sealed class BattleStep : IContentStep
{
    public string Output => "gdmstdata";

    /// <summary>The record classes decide what the sources mean.</summary>
    public IReadOnlyList<string> Sources => ["battle", typeof(MstDataManager).Assembly.Location];

    public void Run(ContentFolders folders)
    {
        foreach (var table in BattleTable.BuildAll(Path.Combine(folders.Source, "battle")))
        {
            Write($"{table.Class.Name}_header", table.Header);
            foreach (var record in table.Records) Write(record.FileName, record.Document);
        }

        void Write(string name, System.Text.Json.Nodes.JsonObject document) =>
            File.WriteAllBytes(Path.Combine(folders.Output, name + ".mst"), TextEnvelope.Encode(document.ToJsonString()));
    }
}
