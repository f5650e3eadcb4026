namespace KelGameLogic;

/// <summary>One level: its ground, its script, and what it deals damage with. Durations are in milliseconds.</summary>
[Shared]
public sealed partial class LevelData : IAINodeTable
{
    [StorageKey("id"), RecordIdMarker] public uint Id { get; init; }
    [StorageKey("name"), RecordNameMarker] public string Name { get; init; } = "";
    [StorageKey("objective_description")] public string ObjectiveDescription { get; init; } = "";
    [StorageKey("objective_icon_id")] public int ObjectiveIconId { get; init; }

    [StorageKey("wave_preparation_duration")] public uint PreparationDuration { get; init; }
    [StorageKey("wave_finish_duration")] public uint FinishDuration { get; init; } = 1500;
    [StorageKey("wave_finish_transit_delay")] public uint TransitDelay { get; init; }
    [StorageKey("level_duration")] public uint Duration { get; init; } = 5000;
    [StorageKey("wave_preparation_cutscene")] public string PreparationCutscene { get; init; } = "";

    /// <summary>By hero or player, the first one first.</summary>
    [StorageKey("level_hero_start_positions")] public FVector[] HeroStartPositions { get; init; } = [];

    [StorageKey("map_origin_x")] public FInt MapOriginX { get; init; }
    [StorageKey("map_origin_y")] public FInt MapOriginY { get; init; }
    [StorageKey("map_width")] public FInt MapWidth { get; init; }
    [StorageKey("map_height")] public FInt MapHeight { get; init; }
    [StorageKey("pos_offset")] public FVector PositionOffset { get; init; }
    [StorageKey("navgrid_columns")] public int GridColumns { get; init; }
    [StorageKey("navgrid_rows")] public int GridRows { get; init; }

    /// <summary>The compressed cells of the ground.</summary>
    [StorageKey("navgrid_grid")] public byte[] GridCells { get; init; } = [];

    /// <summary>The node that decides when the level is won; it runs in every step.</summary>
    [StorageKey("level_finish_condition"), NodeReference] public uint FinishConditionId { get; init; }

    /// <summary>Where the script begins.</summary>
    [StorageKey("entry_node"), NodeReference] public uint EntryNodeId { get; init; }
    [StorageKey("creep_group_id")] public uint CreepGroupId { get; init; }
    [StorageKey("local_foreign_table"), IdMapMember] public Dictionary<uint, AINodeData> Nodes { get; init; } = [];

    [StorageKey("spawn_points")] public SpawnPoint[] SpawnPoints { get; init; } = [];

    /// <summary>Walls that the script can open and close.</summary>
    [StorageKey("level_obstacle_points")] public ObstaclePoints[] Obstacles { get; init; } = [];

    /// <summary>Areas that the script watches.</summary>
    [StorageKey("level_logic_area")] public ObstaclePoints[] LogicAreas { get; init; } = [];

    [StorageKey("model_type")] public ModelType ModelType { get; init; } = ModelType.ALL_ROUND;
    [StorageKey("physical_attack")] public FInt PhysicalAttack { get; init; } = 100;
    [StorageKey("magic_attack")] public FInt MagicAttack { get; init; } = 100;
    [StorageKey("crit_chc")] public uint CriticalChance { get; init; }
    [StorageKey("crit_dmg")] public uint CriticalDamage { get; init; } = 150;

    public uint PreparationSteps => ToSteps(PreparationDuration);
    public uint FinishSteps => ToSteps(FinishDuration);
    public uint TransitDelaySteps => ToSteps(TransitDelay);
    public uint DurationSteps => ToSteps(Duration);

    public AINodeData? EntryNode => Nodes.GetValueOrDefault(EntryNodeId);
    public AINodeData? FinishCondition => Nodes.GetValueOrDefault(FinishConditionId);

    /// <summary>Who holds out until the time is up has won.</summary>
    public bool IsWonByTime
    {
        get
        {
            foreach (var node in Nodes.Values)
                if (node is LevelTimeOutTriggerData { PositiveNodeId: var end }
                    && Nodes.GetValueOrDefault(end) is MissionEndData { IsVictory: true }) return true;
            return false;
        }
    }

    /// <summary>Who has no place of its own shares the first one; null when the level has none.</summary>
    public FVector? HeroStartPosition(int index) =>
        HeroStartPositions.Length == 0 ? null : HeroStartPositions[(uint)index < (uint)HeroStartPositions.Length ? index : 0];

    public SpawnPoint? FindSpawnPoint(string name) => Array.Find(SpawnPoints, point => point.Name == name);

    static uint ToSteps(uint milliseconds) => Math.Max(1, GameLogicFacade.ToSteps(milliseconds));
}
