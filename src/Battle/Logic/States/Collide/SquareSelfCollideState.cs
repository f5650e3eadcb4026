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

    private protected override ReadOnlySpan<UnitEntity> UnitsAt(EntityState owner, FighterFilter filter, GameState state) =>
        TargetQueries.UnitsInRectangle(
            state, filter, owner.Position.Start, owner.Facing.End.Normalized, Data.Width, Data.Length, Hit.Span);
}
