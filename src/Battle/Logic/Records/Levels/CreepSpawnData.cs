namespace KelGameLogic;

/// <summary>One creep that a level's script or a skill brings in.</summary>
[Shared]
public sealed class CreepSpawnData : IIndirectReferences
{
    [StorageKey("creep_id"), RecordReference(typeof(CreepMstData))] public uint CreepId { get; init; }
    [StorageKey("creep_group_id")] public uint GroupId { get; init; }
    [StorageKey("creep_lvl_index")] public int LevelIndex { get; init; }

    /// <summary>Place of the creep's AI among those that its kind knows.</summary>
    [StorageKey("creep_ai_index")] public int AiIndex { get; init; }

    /// <summary>The side on which a creep of the script fights.</summary>
    [StorageKey("spawn_type")] public TargetKind SpawnType { get; init; } = TargetKind.CreepEnemy;

    [StorageKey("use_spawn_point")] public bool UsesSpawnPoint { get; init; }

    /// <summary>Names of the level's spawn points. Of several, chance picks one.</summary>
    [StorageKey("spawn_points")] public string[] SpawnPointNames { get; init; } = [];

    /// <summary>Where the creep appears without a spawn point, or how far from the place that a skill gives.</summary>
    [StorageKey("mob_pos")] public FVector Position { get; init; }
    [StorageKey("facing_direction")] public FVector Facing { get; init; }

    /// <param name="centre">Set by a skill.</param>
    /// <param name="levelIndex">Set by a skill.</param>
    public void Spawn(GameState state, Entity owner, LevelData level, FVector? centre = null, int? levelIndex = null)
    {
        if (state.Logic.Data.GetData<CreepMstData>(CreepId) is not { } model)
        {
            LogicLog.Error($"can not find creep {CreepId}");
            return;
        }
        state.AddObject(new CreepEntity(state.Logic, model, state.NextObjectId(), owner.PlayerId, TeamOf(owner))
        {
            AiId = FindAi(model),
            GroupId = GroupId,
            LevelIndex = levelIndex ?? LevelIndex,
            SpawnPosition = centre is { } place ? PositionAround(place, model, state) : FindPosition(state, level),
            SpawnFacing = Facing,
        });
    }

    /// <summary>What a foe can do stands in the graph that plays it.</summary>
    public IEnumerable<MstRef> GetReferences(MstDataManager data) =>
        data.GetData<CreepMstData>(CreepId) is { } model ? [new(FindAi(model), typeof(AIMasterData))] : [];

    uint FindAi(CreepMstData model) => (uint)AiIndex < (uint)model.AiIds.Length ? model.AiIds[AiIndex] : 0;

    uint TeamOf(Entity owner) =>
        owner is not MissionEntity ? owner.TeamId : SpawnType == TargetKind.CreepFriend ? Teams.Players : Teams.Foes;

    /// <summary>Whoever would appear in a wall appears in the middle.</summary>
    FVector PositionAround(FVector centre, CreepMstData model, GameState state)
    {
        var place = state.Mission.Map.ClampToMap(centre, centre + Position, model.CollisionRadius);
        return state.IsOpen(place) ? place : centre;
    }

    FVector FindPosition(GameState state, LevelData level)
    {
        if (!UsesSpawnPoint || SpawnPointNames.Length == 0) return Position;
        string name = SpawnPointNames[SpawnPointNames.Length == 1 ? 0 : state.Logic.Random.Next(SpawnPointNames.Length)];
        return level.FindSpawnPoint(name)?.Position ?? Position;
    }
}

/// <summary>The sides of a battle against a level.</summary>
public static class Teams
{
    public const uint Players = 1;
    public const uint Foes = 2;
}
