namespace KelGameLogic;

/// <summary>The owner touches what comes into a circle around it: a charge, a shot.</summary>
public sealed class SelfCollideStateData : SelfCollideParentStateData
{
    [StorageKey("collision_radius")] public FInt Radius { get; init; }

    public override FInt WallRadius => Radius;
    public override FInt ContactRadius => Radius;
    public override FInt SweepWidth => Radius * 2;

    public override string? Describe(DescriptionVariableType type, int levelIndex) =>
        type == DescriptionVariableType.Radius ? DescriptionText.RoundToHalf(Radius) : null;

    public override ActionStateInstance CreateState(uint startStep, Entity owner, in ActionContext context, bool isFirstState) =>
        Create<SelfCollideState>(startStep, owner, context, isFirstState);
}

public sealed partial class SelfCollideState : SelfCollideParentState
{
    public new SelfCollideStateData Data => (SelfCollideStateData)base.Data;

    private protected override ReadOnlySpan<UnitEntity> UnitsAt(EntityState owner, FighterFilter filter, GameState state) =>
        TargetQueries.UnitsInCircle(state, filter, owner.Position.End, Data.Radius, Hit.Span);

    protected override bool FindWall(FVector position, GameState state, out ObstacleEdge wall, out FInt depth)
    {
        var walls = state.Space.ObstaclesInRange(position, Data.Radius);
        wall = walls.IsEmpty ? default : walls[0];
        // Half of what the circle cuts out of the wall: enough to be out of it from any side.
        depth = walls.IsEmpty ? FInt.Zero
            : FInt.Sqrt(FInt.Abs(Data.Radius * Data.Radius - CollisionGeometry.DistanceSquaredToSegment(wall.Start, wall.End,
                position)));
        return !walls.IsEmpty;
    }
}
