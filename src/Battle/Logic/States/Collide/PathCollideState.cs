namespace KelGameLogic;

/// <summary>
/// The record of blows that run along a line while their owner does something else: a shock wave, a long slash.
/// </summary>
public abstract class SelfCollideWithoutObjectParentStateData : CollideCheckStateData
{
    /// <summary>How far the front comes in the duration. While the inner state lasts it goes on at the same speed.</summary>
    [StorageKey("setup_range")] public FInt Range { get; init; }

    /// <summary>Milliseconds.</summary>
    [StorageKey("duration")] public uint Duration { get; init; }

    /// <summary>Of the units that the front touches in a step, only the one nearest to the owner is hit.</summary>
    [StorageKey("hit_nearest_only")] public bool HitsNearestOnly { get; init; }

    public uint DurationSteps => GameLogicFacade.ToOneOrMoreSteps(Duration);

    /// <summary>The width of the front, across its way.</summary>
    public abstract FInt Width { get; }

    /// <summary>How deep the front itself is behind its place, and before it.</summary>
    public abstract FInt Behind { get; }
    public abstract FInt Ahead { get; }

    /// <summary>How far the front has hit along its way after so many steps: it also sweeps the ground that it enters next.</summary>
    public FInt ReachAfter(uint steps) => (FInt)steps / DurationSteps * Range + FInt.Max(Ahead, Range / DurationSteps);

    public override string? Describe(DescriptionVariableType type, int levelIndex) => type switch
    {
        DescriptionVariableType.Range => DescriptionText.RoundToHalf(Range),
        DescriptionVariableType.Duration => DescriptionText.Seconds(Duration),
        _ => null,
    };
}

public abstract partial class PathCollideState : CollideCheckState
{
    [Dump("direction")] public FVector Direction { get; private set; }
    [Dump("startPos")] public FVector StartPosition { get; private set; }

    /// <summary>How far the front had come in the step before.</summary>
    [Dump("prevMovedDistance")] FInt covered;

    public new SelfCollideWithoutObjectParentStateData Data => (SelfCollideWithoutObjectParentStateData)base.Data;

    public override bool IsFinished(GameState state) => state.Tag - StartStep >= Data.DurationSteps;

    protected override bool Collide(EntityState owner, GameState state, out ActionContext nextContext)
    {
        if (state.Tag == StartStep)
        {
            StartPosition = owner.Position.Start;
            Direction = (Context.TargetPoint(state) - StartPosition).Normalized;
        }
        Advance(Filter(owner, state), state);
        nextContext = default;
        if (Touched.Count == 0) return false;
        HitTouched(owner, state);
        nextContext = new(state, Context, Touched[0].Id, Context.TargetPosition);
        return true;
    }

    void Advance(FighterFilter filter, GameState state)
    {
        var distance = (FInt)(state.Tag - StartStep) / Data.DurationSteps * Data.Range;
        var front = StartPosition + Direction * distance;
        Sweep(filter, front, Direction, Data.Width, distance - covered, state);
        covered = distance;
        Touched.AddRange(UnitsAtFront(filter, front, Direction, state));
    }

    private protected abstract ReadOnlySpan<UnitEntity> UnitsAtFront(FighterFilter filter, FVector front, FVector direction,
        GameState state);

    void HitTouched(EntityState owner, GameState state)
    {
        var units = Touched.Span;
        var nearest = Data.HitsNearestOnly ? TargetQueries.Nearest(state, units, owner.Position.Start, units) : null;
        foreach (var setup in Data.HitSetups)
        {
            if (nearest != null) setup.ApplyEffects(state, Context.FromCommander(state, nearest.Id, Context.TargetPosition));
            else foreach (var unit in units) setup.ApplyEffects(state, new(state, Context, unit.Id, Context.TargetPosition));
        }
    }
}
