namespace KelGameLogic;

/// <summary>
/// A circle. With <see cref="TargetKind.Grid"/> the effects also meet the ground at its centre,
/// with <see cref="TargetKind.Anywhere"/> nothing but the ground.
/// </summary>
public sealed class CircleSkillSetupData : ZoneSkillSetupData
{
    [StorageKey("inner_radius")] public FInt InnerRadius { get; init; }
    [StorageKey("inner_radius_lvl_values")] public SkillProgressionData<FInt>? InnerRadiusByLevel { get; init; }

    /// <summary>The circle lies around the caster, whatever it is aimed at.</summary>
    [StorageKey("use_owner_pos")] public bool IsCentredOnCaster { get; init; }

    /// <summary>The circle of a projectile lies around the projectile, unless it has a target.</summary>
    [StorageKey("use_projectile_pos")] public bool IsCentredOnProjectile { get; init; }

    /// <summary>The effects on units are told the centre, for example to push away from it.</summary>
    [StorageKey("use_grid_pos")] public bool TellsCentre { get; init; }

    public override FInt GetInnerRadius(int levelIndex) =>
        SkillProgressionData<FInt>.ValueAt(InnerRadiusByLevel, levelIndex, InnerRadius);

    public override string? Describe(DescriptionVariableType type, int levelIndex) =>
        type is DescriptionVariableType.Range or DescriptionVariableType.Radius
            ? DescriptionText.RoundToHalf(GetRadius(levelIndex))
            : null;

    protected override SkillSetupInstance CreateSetup(GameState state, in ActionContext context) =>
        Create<CircleHitArea>(state, context);

    /// <param name="caster">The object that the hit comes from.</param>
    /// <param name="owner">The unit that was given the command.</param>
    public FVector GetCentre(EntityState? caster, EntityState? target, FVector aimedPosition, EntityState? owner)
    {
        if (Targets.Has(TargetKind.Grid)) return Ahead(aimedPosition);
        if (caster != null && IsCentredOnCaster) return AroundCaster();
        if (IsValidTarget(caster, target, owner)) return Ahead(target!.Position.Start);
        return IsCentredOnProjectile && caster is { ShooterId: not null } ? AroundCaster() : Ahead(aimedPosition);

        FVector AroundCaster() => Place(caster!.Position.Start, caster.Facing.End.Normalized);
        FVector Ahead(FVector point) => caster == null ? point : Place(point, (point - caster.Position.Start).Normalized);
        FVector Place(FVector point, FVector facing) => TargetQueries.LocalToWorld(point, facing, Offset, IsOffsetInWorld);
    }
}

public sealed partial class CircleHitArea : ZoneHitArea
{
    public new CircleSkillSetupData Data => (CircleSkillSetupData)base.Data;

    public FVector Centre { get; private set; }

    protected override FVector MainEffectPosition => Centre;
    protected override FVector? EffectPosition => Data.TellsCentre ? Centre : null;

    public override void Begin(GameState state)
    {
        if (TakeSource(state) is not { } source) return;
        var owner = state.Find(Context.Command.OwnerId);
        Centre = Data.GetCentre(source, state.Find(Context.TargetId), Context.TargetPosition, owner);
        if (Data.Targets.Has(TargetKind.Grid)) ApplyEffects(state, 0, Centre);
        if (Data.Targets.Has(TargetKind.Anywhere)) ApplyEffects(state, 0, Centre);
        else HitUnits(state, source);
    }

    private protected override ReadOnlySpan<UnitEntity> UnitsWithin(GameState state, HitFilter filter, FInt radius) =>
        TargetQueries.UnitsInCircle(state, filter, Centre, radius);

    private protected override ReadOnlySpan<UnitEntity> UnitsAhead(GameState state, HitFilter filter)
    {
        var radius = Data.GetRadius(Context.LevelIndex);
        return TargetQueries.UnitsInFan(state, filter, Centre, Context.TargetPosition, radius,
            state.Logic.GameData.MainTargetDegree);
    }
}
