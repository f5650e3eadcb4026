namespace KelGameLogic;

/// <summary>A part of a circle that opens from the source: the sweep of a sword, a cone of fire.</summary>
public sealed class FanSkillSetupData : ZoneSkillSetupData
{
    [StorageKey("setup_base_radius")] public FInt InnerRadius { get; init; }
    [StorageKey("base_radius_lvl_values")] public SkillProgressionData<FInt>? InnerRadiusByLevel { get; init; }

    /// <summary>The whole opening, in degrees.</summary>
    [StorageKey("degree")] public FInt Angle { get; init; }
    [StorageKey("range_lvl_values")] public SkillProgressionData<FInt>? AngleByLevel { get; init; }

    /// <summary>Part of the record only: areas are shown where they strike.</summary>
    [StorageKey("setup_allow_detach")] public bool IsDetached { get; init; }

    public override FInt GetInnerRadius(int levelIndex) =>
        SkillProgressionData<FInt>.ValueAt(InnerRadiusByLevel, levelIndex, InnerRadius);
    public FInt GetAngle(int levelIndex) => SkillProgressionData<FInt>.ValueAt(AngleByLevel, levelIndex, Angle);

    public override string? Describe(DescriptionVariableType type, int levelIndex) =>
        type == DescriptionVariableType.Range ? DescriptionText.RoundToHalf(GetRadius(levelIndex)) : null;

    protected override SkillSetupInstance CreateSetup(GameState state, in ActionContext context) =>
        Create<FanHitArea>(state, context);

    /// <summary>
    /// The fan of an action aimed at an object: it opens the way the source faces. All offsets are in the
    /// world.
    /// </summary>
    public FanArea GetArea(EntityState source)
    {
        var apex = source.Position.Start;
        var aimPoint = apex + source.Facing.Start.Normalized + TargetOffset;
        var way = aimPoint - apex;
        apex += Offset;
        if (!LooksAtTarget) aimPoint += Offset;
        if (Rotation != 0) aimPoint = apex + FVector.RotateDegrees(way, Rotation);
        return new(apex, aimPoint, (aimPoint - apex).Normalized);
    }

    /// <summary>The fan of an action aimed at a position.</summary>
    public FanArea GetArea(EntityState source, FVector aimedPosition, uint actionId)
    {
        var apex = source.Position.Start;
        var direction = aimedPosition == apex ? source.Facing.End.Normalized : (aimedPosition - apex).Normalized;
        var aimPoint = apex + direction * GetRadius(source.GetActionLevelIndex(actionId));
        return TargetQueries.PlaceFan(new(apex, aimPoint, direction), Placement, IsOffsetInWorld, IsTargetOffsetInWorld);
    }
}

public sealed partial class FanHitArea : ZoneHitArea
{
    public new FanSkillSetupData Data => (FanSkillSetupData)base.Data;

    public FanArea Area { get; private set; }

    protected override FVector MainEffectPosition => Context.TargetPosition;

    public override void Begin(GameState state)
    {
        if (TakeSource(state) is not { } source) return;
        Area = state.Find(Context.TargetId) == null
            ? Data.GetArea(source, Context.TargetPosition, Context.ActionId)
            : Data.GetArea(source);
        HitUnits(state, source);
    }

    private protected override ReadOnlySpan<UnitEntity> UnitsWithin(GameState state, HitFilter filter, FInt radius) =>
        TargetQueries.UnitsInFan(state, filter, Area.Apex, Area.AimPoint, radius, Data.GetAngle(Context.LevelIndex));

    private protected override ReadOnlySpan<UnitEntity> UnitsAhead(GameState state, HitFilter filter)
    {
        var angle = FInt.Min(Data.GetAngle(Context.LevelIndex), state.Logic.GameData.MainTargetDegree);
        return TargetQueries.UnitsInFan(state, filter, Area.Apex, Area.AimPoint, Data.GetRadius(Context.LevelIndex), angle);
    }
}
