namespace KelGameLogic;

/// <summary>A round area with more effects for its main target, for an inner zone, and for the ring around that.</summary>
public abstract class ZoneSkillSetupData : SkillSetupData
{
    [StorageKey("setup_radius")] public FInt Radius { get; init; }
    [StorageKey("radius_lvl_values")] public SkillProgressionData<FInt>? RadiusByLevel { get; init; }

    /// <summary>For one of the units hit; without a list none of them is the main target.</summary>
    [StorageKey("main_target_effects")] public SkillEffectData[]? MainTargetEffects { get; init; }

    /// <summary>The main target receives nothing of what the others do.</summary>
    [StorageKey("exclude_main_target")] public bool ExcludesMainTarget { get; init; }

    [StorageKey("inner_circle_effects")] public SkillEffectData[] InnerEffects { get; init; } = [];
    [StorageKey("outer_circle_effects")] public SkillEffectData[] OuterEffects { get; init; } = [];

    public FInt GetRadius(int levelIndex) => SkillProgressionData<FInt>.ValueAt(RadiusByLevel, levelIndex, Radius);

    /// <summary>0 for an area without an inner zone.</summary>
    public abstract FInt GetInnerRadius(int levelIndex);

    public override IEnumerable<BaseActionData> Children =>
        [.. base.Children, .. MainTargetEffects ?? [], .. InnerEffects, .. OuterEffects];
}

public abstract partial class ZoneHitArea : SkillSetupInstance
{
    public new ZoneSkillSetupData Data => (ZoneSkillSetupData)base.Data;

    private protected abstract ReadOnlySpan<UnitEntity> UnitsWithin(GameState state, HitFilter filter, FInt radius);

    /// <summary>The units ahead, of which the main target is one.</summary>
    private protected abstract ReadOnlySpan<UnitEntity> UnitsAhead(GameState state, HitFilter filter);

    /// <summary>The position that the effects on the main target are told.</summary>
    protected abstract FVector MainEffectPosition { get; }

    /// <summary>The same for all others; null for where each of them stands.</summary>
    protected virtual FVector? EffectPosition => null;

    /// <summary>The order of effects is part of the result: main target, then unit by unit, then zone by zone.</summary>
    protected void HitUnits(GameState state, EntityState source)
    {
        var filter = new HitFilter(state, Context, Data.Targets);
        var hits = UnitsWithin(state, filter, Data.GetRadius(Context.LevelIndex));
        UnitEntity? spared = null;
        if (hits.IsEmpty) StartFollowUps(state);
        else if (Data.MainTargetEffects is { } effects)
        {
            var from = source.Position.Start;
            var main = TargetQueries.Nearest(state, UnitsAhead(state, filter), from, hits)
                ?? TargetQueries.Nearest(state, hits, from, hits)!;
            foreach (var effect in effects) ApplyEffect(state, effect, main.Id, MainEffectPosition);
            if (Data.ExcludesMainTarget) spared = main;
        }
        foreach (var unit in hits)
            if (unit != spared) ApplyEffects(state, unit.Id, EffectPosition);
        HitZones(state, filter, hits, spared);
    }

    void HitZones(GameState state, HitFilter filter, ReadOnlySpan<UnitEntity> hits, UnitEntity? spared)
    {
        var radius = Data.GetInnerRadius(Context.LevelIndex);
        if (radius <= 0) return;
        var inner = UnitsWithin(state, filter, radius);
        foreach (var effect in Data.InnerEffects)
            foreach (var unit in inner) ApplyEffect(state, effect, unit.Id, EffectPosition);
        foreach (var effect in Data.OuterEffects)
            foreach (var unit in hits)
                if (unit != spared && !inner.Contains(unit)) ApplyEffect(state, effect, unit.Id, EffectPosition);
    }
}
