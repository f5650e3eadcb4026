using System.Text.Json.Nodes;
using KelGameLogic;
using Tamrel.Network;
using Vorsk.ContentBuild.Battle;

namespace Vorsk.ContentBuild.Steps;

/// <summary>Copies what the first lessons need, since they are played before anything else is downloaded.</summary>
sealed class PackagedBattleStep : IContentStep
{
    /// <summary>In the order in which the game expects the lists.</summary>
    static readonly (string List, Type Class)[] lists =
    [
        ("ActionDataList", typeof(ActionData)),
        ("LevelDataList", typeof(LevelData)),
        ("MissionDataList", typeof(MissionData)),
        ("HeroDataList", typeof(HeroMstData)),
        ("CreepDataList", typeof(CreepMstData)),
        ("AIFlowList", typeof(AIFlowData)),
        ("AIMasterList", typeof(AIMasterData)),
        ("GDMstList", typeof(GameMstData)),
    ];

    public string Output => "tutorial";
    public IReadOnlyList<string> Sources => ["battle", typeof(MstDataManager).Assembly.Location];

    public void Run(ContentFolders folders)
    {
        string source = Path.Combine(folders.Source, "battle");
        var tables = BattleTable.BuildAll(source);
        string[] lessons = File.ReadAllLines(Path.Combine(source, "lessons.txt"));
        var records = new BattleData(tables).SelectFor(lessons).ToLookup(record => record.Source.Class);
        foreach (var table in tables) Write($"{table.Class.Name}_header", table.Header);
        var manifest = new JsonObject();
        foreach (var (list, recordClass) in lists)
            manifest[list] = new JsonArray([.. records[recordClass].Select(record =>
                new JsonObject { ["ID"] = record.Source.Id, ["Asset"] = Write(record.FileName, record.Document) })]);
        File.WriteAllText(Path.Combine(folders.Output, "manifest"), manifest.ToJsonString());

        string Write(string name, JsonObject document)
        {
            File.WriteAllBytes(Path.Combine(folders.Output, name), TextEnvelope.Encode(document.ToJsonString()));
            return $"{Output}/{name}";
        }
    }
}
