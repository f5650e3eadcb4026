/*
 * A mission joins its id to a list of levels, each with a battle map built from (20, 20) unless
 * another is set.
 */
namespace KelGameLogic;

[Shared]
public sealed class MissionData
{
    [StorageKey("id"), RecordIdMarker] public uint Id { get; init; }
    public LevelData[] Levels { get; init; } = [];
}

[Shared]
public sealed class LevelData
{
    public BattleMap Map { get; init; } = new(new FVector(20, 20));
}
