namespace KelGameLogic;

/// <summary>What the report of the battle is made of.</summary>
public sealed partial class GameLogicFacade
{
    readonly Dictionary<uint, uint> heroIds = [], creepIds = [];

    /// <summary>When the battle was started, as its owner tells it: a UTC time in the round-trip format.</summary>
    public string StartTime { get; set; } = "";

    /// <summary>How the report tells the end. Set by the mission.</summary>
    public BattleOutcome Outcome { get; internal set; }

    public StatisticData Statistics { get; } = new();

    /// <summary>The report names heroes and creeps that may have left the battle long ago.</summary>
    internal void RegisterHero(uint objectId, uint heroId) => heroIds[objectId] = heroId;

    internal void RegisterCreep(uint objectId, uint creepId) => creepIds[objectId] = creepId;

    /// <summary>The master data id of the hero that has or had this object id; 0 when it was none.</summary>
    public uint GetHeroId(uint objectId) => heroIds.GetValueOrDefault(objectId);

    public uint GetCreepId(uint objectId) => creepIds.GetValueOrDefault(objectId);
}
