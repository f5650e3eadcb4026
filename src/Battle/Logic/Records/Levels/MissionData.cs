namespace KelGameLogic;

/// <summary>A mission: levels that are played one after the other in one battle.</summary>
[Shared]
public sealed class MissionData
{
    readonly Lock gate = new();
    LevelData[]? levels;

    [StorageKey("id"), RecordIdMarker] public uint Id { get; init; }
    [StorageKey("name"), RecordNameMarker] public string Name { get; init; } = "";

    /// <summary>In the order of play.</summary>
    [StorageKey("level_data"), RecordReference(typeof(LevelData))] public uint[] LevelIds { get; init; } = [];

    /// <summary>The levels, ready to be played.</summary>
    /// <exception cref="InvalidDataException">The master data lacks a level.</exception>
    public LevelData[] GetLevels(MstDataManager data)
    {
        lock (gate) return levels ??= [.. LevelIds.Select(Prepared)];

        LevelData Prepared(uint id)
        {
            var level = data.GetData<LevelData>(id) ?? throw new InvalidDataException($"mission {Id} has no level {id}");
            level.Prepare();
            return level;
        }
    }
}
