namespace KelGameLogic;

/// <summary>A round front.</summary>
public sealed class SelfCollideWithoutObjectStateData : SelfCollideWithoutObjectParentStateData
{
    [StorageKey("collision_radius")] public FInt Radius { get; init; }

    public override FInt Width => Radius * 2;
    public override FInt Behind => Radius;
    public override FInt Ahead => Radius;

    public override string? Describe(DescriptionVariableType type, int levelIndex) =>
        type == DescriptionVariableType.Radius ? DescriptionText.RoundToHalf(Radius) : base.Describe(type, levelIndex);

    public override ActionStateInstance CreateState(uint startStep, Entity owner, in ActionContext context, bool isFirstState) =>
        Create<CirclePathCollideState>(startStep, owner, context, isFirstState);
}

public sealed partial class CirclePathCollideState : PathCollideState
{
    public new SelfCollideWithoutObjectStateData Data => (SelfCollideWithoutObjectStateData)base.Data;

    private protected override ReadOnlySpan<UnitEntity> UnitsAtFront(FighterFilter filter, FVector front, FVector direction,
        GameState state) =>
        TargetQueries.UnitsInCircle(state, filter, front, Data.Radius, Hit.Span);
}
