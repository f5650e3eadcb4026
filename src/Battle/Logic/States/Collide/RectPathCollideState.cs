namespace KelGameLogic;

/// <summary>A straight front.</summary>
public sealed class SelfCollideWithoutObjectRectStateData : SelfCollideWithoutObjectParentStateData
{
    [StorageKey("setup_width")] public FInt FrontWidth { get; init; }

    /// <summary>How deep the front is, along its way.</summary>
    [StorageKey("length")] public FInt Length { get; init; }

    public override FInt Width => FrontWidth;
    public override FInt Behind => FInt.Zero;
    public override FInt Ahead => Length;

    public override string? Describe(DescriptionVariableType type, int levelIndex) => type switch
    {
        DescriptionVariableType.Width => DescriptionText.RoundToHalf(FrontWidth),
        DescriptionVariableType.Height => DescriptionText.RoundToHalf(Length),
        _ => base.Describe(type, levelIndex),
    };

    public override ActionStateInstance CreateState(uint startStep, Entity owner, in ActionContext context, bool isFirstState) =>
        Create<RectPathCollideState>(startStep, owner, context, isFirstState);
}

public sealed partial class RectPathCollideState : PathCollideState
{
    public new SelfCollideWithoutObjectRectStateData Data => (SelfCollideWithoutObjectRectStateData)base.Data;

    private protected override ReadOnlySpan<UnitEntity> UnitsAtFront(FighterFilter filter, FVector front, FVector direction,
        GameState state) =>
        TargetQueries.UnitsInRectangle(state, filter, front, direction, Data.FrontWidth, Data.Length, Hit.Span);
}
