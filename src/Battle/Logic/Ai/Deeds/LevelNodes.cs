namespace KelGameLogic;

/// <summary>Brings creeps into the battle.</summary>
public sealed class SpawnCreepNodeData : EndNodeData
{
    [StorageKey("creep_list")] public CreepSpawnData[] Creeps { get; init; } = [];

    public override void BindLevel(LevelData level)
    {
        foreach (var creep in Creeps) level.AnnounceCreep(creep);
    }

    protected override void Act(GameState state, AIInstance ai)
    {
        foreach (var creep in Creeps) creep.Spawn(state, ai.Owner, state.Mission.Level);
    }
}

/// <summary>Reports an event, on which other graphs may wait.</summary>
public sealed class BroadcastLogicEventNodeData : EndNodeData
{
    [StorageKey("logic_event")] public LogicEventType Event { get; init; }

    protected override void Act(GameState state, AIInstance ai) =>
        state.Post(Event, new ActionContext(state, PlayerActionData.Empty), 0);
}

/// <summary>Puts a wall of the level up or takes it away.</summary>
public sealed class LevelObstacleToggleData : EndNodeData
{
    /// <summary>The number of the wall in the level.</summary>
    [StorageKey("level_obstacle_points")] public int ObstacleIndex { get; init; }

    /// <summary>0 puts it up, 1 takes it away.</summary>
    [StorageKey("level_obstacle_toggle")] public int Toggle { get; init; }

    protected override void Act(GameState state, AIInstance ai)
    {
        if (Table is LevelData) state.Mission.ToggleObstacle(ObstacleIndex, Toggle);
    }
}

/// <summary>Ends the running level, and with it the way through the graph: no node follows.</summary>
public sealed class MissionEndData : EndNodeData
{
    /// <summary>1 for a victory, 2 for a defeat; others do nothing.</summary>
    [StorageKey("mission_result")] public int Result { get; init; }

    public bool IsVictory => Result == 1;

    public override AINodeData? Run(GameState state, AIInstance ai)
    {
        Act(state, ai);
        return null;
    }

    protected override void Act(GameState state, AIInstance ai)
    {
        if (Result is 1 or 2) state.Mission.FinishLevel(state, hasFailed: !IsVictory);
    }
}
