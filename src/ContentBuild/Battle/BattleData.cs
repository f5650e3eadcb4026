using System.Text.Json.Nodes;
using KelGameLogic;

namespace Vorsk.ContentBuild.Battle;

/// <summary>The packed records as the game sees them.</summary>
sealed class BattleData
{
    readonly Dictionary<(Type Class, uint Id), StoredRecord> stored = [];

    public BattleData(IEnumerable<BattleTable> tables)
    {
        foreach (var table in tables)
        {
            Records.SetTable(new MasterDataTable(table.Class, table.Version));
            foreach (var record in table.Records)
            {
                stored.Add((table.Class, record.Source.Id), record);
                Records.Put(table.Class, record.Source.Id,
                    MstDataMapper.ReadRecord(table.Class, record.Document.ToJsonString())!);
            }
        }
    }

    public MstDataManager Records { get; } = new();

    /// <summary>The classes that a record, or a part of one, belongs to.</summary>
    public IEnumerable<Type> UsedClasses =>
        stored.Values.SelectMany(record => TypesIn(record.Document)).Distinct().Select(name => RecordClasses.Find(name)!);

    public SourceRecord SourceOf(object record) => stored[(record.GetType(), MstMemberTable.IdOf(record))].Source;

    /// <returns>What is wrong with a record, and where that is written.</returns>
    /// <param name="key">Of a member; empty for the whole record.</param>
    public string Fault(object record, string key, string message)
    {
        var source = SourceOf(record);
        return source.Body.Place.Fault($"{source.Name}{(key.Length == 0 ? "" : "." + key)}: {message}").Message;
    }

    static IEnumerable<string> TypesIn(JsonNode? json) => json switch
    {
        JsonObject record => record.SelectMany(member => member.Key == "type" ? [(string)member.Value!] : TypesIn(member.Value)),
        JsonArray list => list.SelectMany(TypesIn),
        _ => [],
    };

    /// <summary>
    /// What a lesson needs: its missions, its heroes, and everything that belongs to these. Which skills a hero brings is up to
    /// the player, so all of its family come along.
    /// </summary>
    public IEnumerable<StoredRecord> SelectFor(IReadOnlyCollection<string> missionsAndHeroes)
    {
        var needed = new MstReferenceSet().Collect<GameMstData>(1, Records);
        foreach (var record in stored.Values.Where(record => missionsAndHeroes.Contains(record.Source.Family)))
            needed.Collect(Records.GetData(record.Source.Class, record.Source.Id)!, Records);
        return needed.Lists.SelectMany(list => list).Select(reference => stored[(reference.RecordClass, reference.Id)]);
    }
}
