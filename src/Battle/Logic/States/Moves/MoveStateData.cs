namespace KelGameLogic;

/// <summary>A state in which an action moves its owner.</summary>
public abstract class MoveStateData : ActionStateData
{
    [StorageKey("affected_by_move_speed")] public bool ScalesWithMoveSpeed { get; init; } = true;

    /// <summary>What the mover passes through on its way.</summary>
    [StorageKey("disable_collision")] public CollisionFlags CollisionFlags { get; init; }

    /// <summary>The mover walks round obstacles instead of straight ahead.</summary>
    [StorageKey("avoidance_flag")] public bool UsesPathfinding { get; init; }

    /// <summary>When the target is lost the mover still goes where it was last.</summary>
    [StorageKey("move_to_last_target_pos")] public bool ContinuesToLastTargetPosition { get; init; }

    /// <summary>Milliseconds; 0 for no limit.</summary>
    [StorageKey("max_duration")] public uint MaxDuration { get; init; }

    /// <summary>What follows the move; without one the owner's default state.</summary>
    [StorageKey("next_state_data")] public ActionStateData? NextState { get; init; }

    public uint MaxDurationSteps => MaxDuration / GameLogicFacade.StepMilliseconds;

    public override IEnumerable<BaseActionData> Children => NextState == null ? base.Children : [.. base.Children, NextState];
}

/// <summary>The record of moves of one class.</summary>
public abstract class MoveStateData<TState> : MoveStateData where TState : ActionStateInstance, new()
{
    public override ActionStateInstance CreateState(uint startStep, Entity owner, in ActionContext context, bool isFirstState) =>
        Create<TState>(startStep, owner, context, isFirstState);
}
