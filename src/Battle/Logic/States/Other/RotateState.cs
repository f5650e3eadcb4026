namespace KelGameLogic;

/// <summary>Turns a unit round and round while another state goes on.</summary>
public sealed class RotateStateData : ActionStateData<RotateState>
{
    /// <summary>The time of all turns, in milliseconds. It sets the speed; the inner state sets the end.</summary>
    [StorageKey("duration")] public uint Duration { get; init; }

    /// <summary>0 counts as 1.</summary>
    [StorageKey("turns")] public uint Turns { get; init; }

    /// <summary>Started again and again, the way the unit then faces.</summary>
    [StorageKey("tick_setups")] public SkillSetupData[] TickSetups { get; init; } = [];

    /// <summary>Milliseconds.</summary>
    [StorageKey("time_interval")] public uint TickInterval { get; init; }

    [StorageKey("linked_state_data")] public ActionStateData? Inner { get; init; }

    public uint TickIntervalSteps => GameLogicFacade.ToOneOrMoreSteps(TickInterval);

    public FInt DegreesPerStep => (FInt)1 / GameLogicFacade.ToOneOrMoreSteps(Duration) * 360 * Math.Max(Turns, 1);

    public override IEnumerable<BaseActionData> Children => [.. base.Children, .. Present(Inner), .. TickSetups];

    public override string? Describe(DescriptionVariableType type, int levelIndex) =>
        type == DescriptionVariableType.Duration ? DescriptionText.Seconds(Duration) : null;
}

public sealed partial class RotateState : WrappingActionState
{
    /// <summary>The point before the unit.</summary>
    [Dump("targetPos")] FVector aim;

    public new RotateStateData Data => (RotateStateData)base.Data;

    public override StateInstance? Next(GameState state)
    {
        var owner = state.Find(Owner.Id)!;
        Enter(state);
        var facing = FVector.RotateDegrees(owner.Facing.End.Normalized, Data.DegreesPerStep);
        aim = owner.Position.End + facing;
        Inner ??= Data.Inner?.CreateState(state.Tag, Owner, Context, isFirstState: false);
        if (Inner == null) return Owner.CreateDefaultState(state);

        var next = Inner.Next(state);
        if ((state.Tag - StartStep) % Data.TickIntervalSteps == 0)
            foreach (var setup in Data.TickSetups) setup.Start(state, Context.FromCommander(state, Context.TargetId, aim));
        owner.SetFacing(facing);
        return StayAround(next, state);
    }
}
