namespace KelGameLogic;

/// <summary>Points that take damage before the unit's HP do.</summary>
public sealed class ShieldEffectData : SkillEffectData<ShieldEffect>
{
    [StorageKey("duration")] public uint Milliseconds { get; init; }
    [StorageKey("physical_defense")] public FInt PhysicalDefence { get; init; }
    [StorageKey("magic_defense")] public FInt MagicDefence { get; init; }
    [StorageKey("shield_hp")] public uint Hp { get; init; }

    /// <summary>Percent of incoming damage that heals the unit.</summary>
    [StorageKey("damage_heal_percent")] public int HealPercent { get; init; }

    /// <summary>Percent of an attack that goes back to an attacker in range. Only whole hundreds count.</summary>
    [StorageKey("reflect_percent")] public FInt ReflectionPercent { get; init; }
    [StorageKey("reflect_range")] public FInt ReflectionRange { get; init; }

    /// <summary>Milliseconds from one pulse to the next. The first comes at the start.</summary>
    [StorageKey("pulse_interval")] public uint PulseInterval { get; init; }
    [StorageKey("pulse_radius")] public FInt PulseRadius { get; init; }
    [StorageKey("pulse_effects")] public SkillEffectData[] PulseEffects { get; init; } = [];
    [StorageKey("pulse_target_flags")] public TargetKind PulseTargets { get; init; }

    /// <summary>Follow when the shield breaks or its time is over.</summary>
    [StorageKey("end_effects")] public SkillEffectData[] EndEffects { get; init; } = [];

    /// <summary>Nothing of the hit that breaks the shield reaches the unit.</summary>
    [StorageKey("absorb_breaking_hit")] public bool AbsorbsBreakingHit { get; init; }

    [StorageKey("duration_lvl_values")] public SkillProgressionData<uint>? MillisecondsByLevel { get; init; }
    [StorageKey("physical_defense_lvl_values")] public SkillProgressionData<FInt>? PhysicalDefenceByLevel { get; init; }
    [StorageKey("magic_defense_lvl_values")] public SkillProgressionData<FInt>? MagicDefenceByLevel { get; init; }
    [StorageKey("shield_hp_lvl_values")] public SkillProgressionData<uint>? HpByLevel { get; init; }
    [StorageKey("damage_heal_percent_lvl_values")] public SkillProgressionData<int>? HealPercentByLevel { get; init; }
    [StorageKey("reflect_percent_lvl_values")] public SkillProgressionData<FInt>? ReflectionPercentByLevel { get; init; }
    [StorageKey("pulse_radius_lvl_values")] public SkillProgressionData<FInt>? PulseRadiusByLevel { get; init; }

    public override IEnumerable<BaseActionData> Children => [.. PulseEffects, .. EndEffects];

    public override void AddToTarget(GameState state, in ActionContext context, EffectInstance effect) =>
        effect.Bearer(state).Shield.Add(state, effect);

    public override string? Describe(DescriptionVariableType type, int levelIndex) => type switch
    {
        DescriptionVariableType.Duration => DescriptionText.Seconds(MillisecondsByLevel.At(levelIndex, Milliseconds)),
        DescriptionVariableType.ShieldHP => DescriptionText.RoundToHalf(HpByLevel.At(levelIndex, Hp)),
        DescriptionVariableType.ShieldPhyDef =>
            DescriptionText.RoundToHalf(PhysicalDefenceByLevel.At(levelIndex, PhysicalDefence)),
        DescriptionVariableType.ShieldDigitalDef => DescriptionText.RoundToHalf(MagicDefenceByLevel.At(levelIndex, MagicDefence)),
        _ => null,
    };
}

public sealed partial class ShieldEffect : EffectInstance
{
    /// <summary>The points that are left.</summary>
    [Dump] public uint Value { get; private set; }

    ShieldEffectData Record => (ShieldEffectData)Data;
    int Level => Context.LevelIndex;

    public override uint Duration => GameLogicFacade.ToOneOrMoreSteps(Record.MillisecondsByLevel.At(Level, Record.Milliseconds));

    public override void Init(UnitEntity owner, in ActionContext actionContext, SkillEffectData data, uint startStep)
    {
        base.Init(owner, actionContext, data, startStep);
        Value = Record.HpByLevel.At(Level, Record.Hp);
    }

    /// <returns>The damage that the shield lets through.</returns>
    public FInt AbsorbPhysical(FInt damage) => Absorb(damage, Record.PhysicalDefenceByLevel.At(Level, Record.PhysicalDefence));

    /// <inheritdoc cref="AbsorbPhysical"/>
    public FInt AbsorbMagic(FInt damage) => Absorb(damage, Record.MagicDefenceByLevel.At(Level, Record.MagicDefence));

    FInt Absorb(FInt damage, FInt defence)
    {
        if (Value == 0) return damage;
        uint loss = FInt.CeilToUInt(TargetRules.SquareOverSum(damage, defence));
        if (loss <= Value)
        {
            Value -= loss;
            return FInt.Zero;
        }
        // The damage that would have cost just the points that were left.
        var absorbed = TargetRules.FirstNonNegativeRoot(Value, Value * defence);
        Value = 0;
        return Record.AbsorbsBreakingHit ? FInt.Zero : FInt.Max(FInt.Zero, damage - absorbed);
    }

    public override void Next(GameState state)
    {
        var unit = Bearer(state);
        uint age = state.Tag - StartStep;
        if (Value == 0 || age >= Duration)
        {
            Ended = true;
            Value = 0;
            foreach (var effect in Record.EndEffects) ApplyToBearer(effect, state);
            return;
        }
        int healPercent = Record.HealPercentByLevel.At(Level, Record.HealPercent);
        if (healPercent != 0) unit.Shield.HealPercent = healPercent;
        unit.Shield.ReflectionPercent = Record.ReflectionPercentByLevel.At(Level, Record.ReflectionPercent);
        unit.Shield.ReflectionRange = Record.ReflectionRange;
        if (Record.PulseEffects.Length > 0 && age % GameLogicFacade.ToOneOrMoreSteps(Record.PulseInterval) == 0)
            Pulse(state, unit);
    }

    void Pulse(GameState state, UnitState unit)
    {
        var filter = new PulseFilter(unit, Record.PulseTargets, state.Find(Context.Command.OwnerId));
        var radius = Record.PulseRadiusByLevel.At(Level, Record.PulseRadius);
        foreach (var target in TargetQueries.UnitsInCircle(state, filter, unit.Position.Start, radius))
            foreach (var effect in Record.PulseEffects) effect.Apply(state, Context.FromCommander(state, state.Find(target.Id)!));
    }

    readonly struct PulseFilter(UnitState bearer, TargetKind kinds, EntityState? caster) : ITargetFilter
    {
        public bool Accepts(GameState state, UnitState candidate) =>
            TargetRules.MatchesRelation(bearer, candidate, kinds, caster)
            && (TargetRules.IsTargetable(candidate) || candidate.TeamId == caster?.TeamId);
    }
}
