namespace KelGameLogic;

/// <summary>Lets the distance to the target decide what a unit does: come closer, strike, step back.</summary>
public sealed class RangeCheckStateData : ActionStateData<RangeCheckState>
{
    readonly Lazy<RangeData[]> sorted;

    public RangeCheckStateData() => sorted = new(() =>
        [.. Ranges.Where(range => range.State != null).OrderBy(range => range.GetMinRange(0), Comparer<FInt>.Default)]);

    [StorageKey("ranges")] public RangeData[] Ranges { get; init; } = [];

    /// <summary>After so many milliseconds the unit gives up; 0 for never.</summary>
    [StorageKey("timeout")] public uint Timeout { get; init; }

    /// <summary>The state of a last band goes on by itself once it has begun, if the band is to be seen through.</summary>
    [StorageKey("final_entry_replaces")] public bool EndsInLastRange { get; init; }

    public uint TimeoutSteps => GameLogicFacade.ToSteps(Timeout);

    public override IEnumerable<BaseActionData> Children =>
        [.. base.Children, .. Present([.. Ranges.Select(range => range.State)])];

    public override string? Describe(DescriptionVariableType type, int levelIndex)
    {
        if (type != DescriptionVariableType.Range) return null;
        var described = Array.Find(Ranges, range => range.DescriptionVariableIndex == DescriptionVariableIndex);
        return described == null ? null : DescriptionText.RoundToHalf(described.GetMaxRange(levelIndex));
    }

    /// <param name="radius">The target's; only some bands count it.</param>
    public RangeChoice Choose(int levelIndex, FInt sqrDistance, FInt radius)
    {
        RangeData? chosen = null, nearer = null;
        foreach (var range in sorted.Value)
        {
            var (tooClose, tooFar) = TargetQueries.CheckRange(
                range.GetMinRange(levelIndex), range.GetMaxRange(levelIndex), sqrDistance,
                range.AddsTargetRadius ? radius : FInt.Zero);
            if (!tooClose && !tooFar) chosen ??= range;
            else if (!range.IsLast) continue;
            else if (chosen != null) return new(chosen, nearer, range, levelIndex);
            else nearer = range;
        }
        return new(chosen, nearer, null, levelIndex);
    }
}

/// <summary>The band of a distance, and the last bands on both sides of it.</summary>
public readonly record struct RangeChoice(RangeData? Chosen, RangeData? Nearer, RangeData? Farther, int LevelIndex)
{
    /// <summary>
    /// Whether the unit gets to a last band by coming closer, not by stepping back; null when it needn't or can't.
    /// </summary>
    public bool? LeadsCloser =>
        Chosen is null or { IsLast: true } || (Nearer ?? Farther) == null ? null
        : Farther == null || (Nearer != null && Nearer.GetMaxRange(LevelIndex) < Farther.GetMinRange(LevelIndex));

    /// <summary>What the player who aims is shown: the state that the unit is going to end with.</summary>
    public ActionStateData? Preview =>
        Chosen is { IsLast: true } ? Chosen.State
        : LeadsCloser is { } closer ? (closer ? Nearer : Farther)!.State
        : null;
}

public sealed partial class RangeCheckState : WrappingActionState
{
    /// <summary>Where the target was last seen.</summary>
    [Dump("prevTargetPos")] FVector lastTargetPosition;

    [Dump("hasTargetPos")] bool wasTargetSeen;

    public new RangeCheckStateData Data => (RangeCheckStateData)base.Data;

    public override StateInstance? Next(GameState state)
    {
        Enter(state);
        bool isLate = Data.TimeoutSteps is not 0 and var timeout && StartStep + timeout < state.Tag;
        if (isLate || !FollowTarget(state, out var radius)) return Owner.CreateDefaultState(state);

        var distance = FVector.SqrDistance(state.Find(Owner.Id)!.Position.Start, Context.TargetPoint(state));
        var choice = Data.Choose(Context.LevelIndex, distance, radius);
        if (choice.Chosen is not { } range) return Owner.CreateDefaultState(state);
        if (choice.LeadsCloser is { } closer) Context.TowardsTarget = closer;
        bool isSeenThrough = Data.EndsInLastRange && range is { IsLast: true, WaitsForStateEnd: true };
        return StepInner(range.State!, state, rewrap: !isSeenThrough, endWithInner: range.IsLast);
    }

    /// <summary>A target that is lost leaves the place where it was seen last.</summary>
    /// <returns>False when there is nothing to aim at.</returns>
    bool FollowTarget(GameState state, out FInt radius)
    {
        radius = FInt.Zero;
        if (Context.TargetId == 0) return true;
        var target = state.Find<UnitState>(Context.TargetId);
        if (target is { IsDead: false, IsUnselected: false, Running: not HeroSwitchState })
        {
            lastTargetPosition = target.Position.Start;
            wasTargetSeen = true;
        }
        else
        {
            Context.TargetId = 0;
            Context.TargetPosition = lastTargetPosition;
        }
        if (target != null) radius = target.HitRadius;
        return wasTargetSeen;
    }
}
