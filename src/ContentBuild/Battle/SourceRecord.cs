using KelGameLogic;

namespace Vorsk.ContentBuild.Battle;

/// <summary>A record as a source file gives it: everything put in, nothing translated yet.</summary>
/// <param name="Name">The file's name, and the record's own where the file has several of its class: "anvil",
/// "anvil/stomp".</param>
sealed record SourceRecord(Type Class, string Name, uint Id, SourceObject Body)
{
    /// <summary>The name of the file, which others of the same name share: a foe and the graph that plays it.</summary>
    public string Family => Name.Split('/')[0];

    /// <summary>What the source calls a node of the record's graph.</summary>
    public string NodeName(uint id) =>
        PieceReader.Members(Body.Find("nodes")) is var nodes && id <= nodes.Count ? nodes[(int)id - 1].Key : $"(unnamed {id})";
}

/// <summary>
/// Under which keys a file holds records: one that has the name of the file, or several with names of their own.
/// </summary>
static class SourceTables
{
    static readonly (string One, string Several, Type Class)[] tables =
    [
        ("game", "games", typeof(GameMstData)),
        ("hero", "heroes", typeof(HeroMstData)),
        ("creep", "creeps", typeof(CreepMstData)),
        ("action", "actions", typeof(ActionData)),
        ("ai", "ais", typeof(AIMasterData)),
        ("flow", "flows", typeof(AIFlowData)),
        ("mission", "missions", typeof(MissionData)),
        ("level", "levels", typeof(LevelData)),
    ];

    /// <exception cref="ContentException"/>
    public static IEnumerable<SourceRecord> Read(string file, SourceMember member)
    {
        string family = Path.GetFileNameWithoutExtension(file);
        foreach (var (one, several, recordClass) in tables)
        {
            if (member.Key == one) return [Record(recordClass, family, member.Value)];
            if (member.Key == several)
                return PieceReader.Members(member.Value)
                    .Select(record => Record(recordClass, $"{family}/{record.Key}", record.Value));
        }
        var known = tables.SelectMany(table => new[] { table.One, table.Several });
        throw member.Value.Place.Fault($"'{member.Key}' is none of {string.Join(", ", known)}");
    }

    static SourceRecord Record(Type recordClass, string name, SourceNode node) =>
        node is SourceObject body && body.Find("id") is SourceNumber { Value: > 0 and <= uint.MaxValue and var id }
            ? new(recordClass, name, (uint)id, body)
            : throw node.Place.Fault($"{name} needs an id");
}
