namespace KelGameLogic;

/// <summary>The owner touches what comes into a box before it: a shield, a plough. Obstacles don't stop it.</summary>
public sealed class SquareSelfCollideStateData : SelfCollideParentStateData
{
    [StorageKey("setup_width")] public FInt Width { get; init; }

    /// <summary>How far the box reaches ahead.</summary>
    [StorageKey("setup_range")] public FInt Length { get; init; }

    public override FInt WallRadius => FInt.Max(Width, Length);
    public override FInt ContactRadius => Width;
    public override FInt SweepWidth => Width;

    public override string? Describe(DescriptionVariableType type, int levelIndex) => type switch
    {
        DescriptionVariableType.Range or DescriptionVariableType.Height => DescriptionText.RoundToHalf(Length),
        DescriptionVariableType.Width => DescriptionText.RoundToHalf(Width),
        _ => null,
    };

    public override ActionStateInstance CreateState(uint startStep, Entity owner, in ActionContext context, bool isFirstState) =>
        Create<SquareSelfCollideState>(startStep, owner, context, isFirstState);
}

public sealed partial class SquareSelfCollideState : SelfCollideParentState
{
    public new SquareSelfCollideStateData Data => (SquareSelfCollideStateData)base.Data;

    protected override void Touch(EntityState owner, GameState state)
    {
        var filter = Filter(owner, state);
        var start = owner.Position.Start;
        var direction = (owner.Position.End - start).Normalize(out var length);
        if (!Data.SkipsSweep) Sweep(filter, start, direction, Data.Width, length, state);
        Touched.AddRange(TargetQueries.UnitsInRectangle(state, filter, start, owner.Facing.End.Normalized, Data.Width, Data.Length, Hit.Span));
    }
}
