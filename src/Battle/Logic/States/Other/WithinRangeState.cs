namespace KelGameLogic;

/// <summary>A channel: it repeats a state, and works on the target, while the target stays near.</summary>
public sealed class WithinRangeStateData : ActionStateData<WithinRangeState>
{
    [StorageKey("setup_range")] public FInt Range { get; init; }
    [StorageKey("in_range_state_data")] public ActionStateData? Inner { get; init; }

    /// <summary>What follows when the target has escaped; without one the owner's default state.</summary>
    [StorageKey("out_of_range_state_data")] public ActionStateData? StateOutOfRange { get; init; }

    [StorageKey("tick_setups")] public SkillSetupData[] TickSetups { get; init; } = [];

    /// <summary>Milliseconds.</summary>
    [StorageKey("time_interval")] public uint TickInterval { get; init; }

    /// <summary>Whom the channel can be aimed at.</summary>
    [StorageKey("collide_flag")] public TargetKind Targets { get; init; }

    public uint TickIntervalSteps => GameLogicFacade.ToOneOrMoreSteps(TickInterval);

    public override IEnumerable<BaseActionData> Children => [.. base.Children, .. Present(Inner, StateOutOfRange), .. TickSetups];

    public bool IsValidTarget(EntityState source, EntityState? candidate, EntityState? origin) =>
        TargetRules.IsTargetable(candidate) && TargetRules.MatchesRelation(source, candidate, Targets, origin);
}

public sealed partial class WithinRangeState : WrappingActionState
{
    public new WithinRangeStateData Data => (WithinRangeStateData)base.Data;

    public override StateInstance? Next(GameState state)
    {
        Enter(state);
        if (Data.Inner is not { } inner || state.Find<UnitState>(Context.TargetId) is not { } target
            || state.Find<UnitState>(Context.Command.OwnerId) is not { } unit) return Owner.CreateDefaultState(state);

        var next = Run(inner, state);
        if (IsOtherAction(next)) return next;
        var context = Context.FromCommander(state, Context.TargetId, Context.TargetPosition);
        if (Inner is UnitIdleState || !TargetRules.IsTargetable(target)
            || FVector.Distance(unit.Position.Start, target.Position.Start) > Data.Range)
            return Follow(Data.StateOutOfRange, state, context);

        if ((state.Tag - StartStep) % Data.TickIntervalSteps == 0)
            foreach (var setup in Data.TickSetups) setup.Start(state, context);
        return WrapResult(next, state, rewrap: true, endWithInner: false);
    }

    /// <summary>An inner state that has ended begins again in the same step.</summary>
    StateInstance? Run(ActionStateData inner, GameState state)
    {
        Inner ??= Create();
        var next = Inner.Next(state);
        if (!Inner.IsFinished(state) || IsOtherAction(next)) return next;
        Inner = Create();
        return Inner.Next(state);

        ActionStateInstance Create() => inner.CreateState(state.Tag, Owner, Context, isFirstState: false);
    }
}
