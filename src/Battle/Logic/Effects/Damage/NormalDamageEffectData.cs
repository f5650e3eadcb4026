namespace KelGameLogic;

/// <summary>Damage of attack against defence.</summary>
public abstract class NormalDamageEffectData : DamageEffectData<NormalDamageEffect>
{
    /// <summary>Multiplies the damage.</summary>
    [StorageKey("damage_mod")] public FInt Factor { get; init; } = FInt.One;

    /// <summary>Percent, added to the attacker's own chance.</summary>
    [StorageKey("bonus_critical_chance")] public uint CriticalChance { get; init; }

    /// <summary>Percent of the attack, added for each unit of length between target and attacker.</summary>
    [StorageKey("distance_damage_percent")] public FInt DistancePercent { get; init; }

    /// <summary>Percent of the damage that heals the attacker.</summary>
    [StorageKey("life_steal_percent")] public FInt LifeStealPercent { get; init; }

    [StorageKey("damage_mod_lvl_values")] public SkillProgressionData<FInt>? FactorByLevel { get; init; }

    /// <summary>Added after all multipliers of the attack.</summary>
    [StorageKey("bonus_damage_lvl_values")] public SkillProgressionData<FInt>? BonusByLevel { get; init; }

    [StorageKey("bonus_critical_chance_lvl_values")] public SkillProgressionData<uint>? CriticalChanceByLevel { get; init; }
    [StorageKey("distance_damage_percent_lvl_values")] public SkillProgressionData<FInt>? DistancePercentByLevel { get; init; }
    [StorageKey("life_steal_percent_lvl_values")] public SkillProgressionData<FInt>? LifeStealPercentByLevel { get; init; }

    public FInt GetFactor(int levelIndex) => SkillProgressionData<FInt>.ValueAt(FactorByLevel, levelIndex, Factor);
    public FInt GetBonus(int levelIndex) => SkillProgressionData<FInt>.ValueAt(BonusByLevel, levelIndex, FInt.Zero);
    public uint GetCriticalChance(int levelIndex) =>
        SkillProgressionData<uint>.ValueAt(CriticalChanceByLevel, levelIndex, CriticalChance);
    public FInt GetDistancePercent(int levelIndex) =>
        SkillProgressionData<FInt>.ValueAt(DistancePercentByLevel, levelIndex, DistancePercent);
    public FInt GetLifeStealPercent(int levelIndex) =>
        SkillProgressionData<FInt>.ValueAt(LifeStealPercentByLevel, levelIndex, LifeStealPercent);

    public abstract FInt GetAttack(in AttackData attacker);
    public abstract FInt GetDefence(UnitState target);
    public abstract FInt GetReduction(UnitState target);

    /// <returns>What the target's shields let through.</returns>
    public abstract FInt Absorb(UnitState target, FInt damage);

    /// <summary>What comes back to the attacker has an effect of its own, among those on the attacker.</summary>
    public override void Apply(GameState state, in ActionContext context)
    {
        base.Apply(state, context);
        if (state.Find(context.TargetId) is not UnitState target || !ComesBack(target, context.LevelIndex)) return;
        if (state.Find(context.Command.OwnerId) is not UnitState commander) return;
        var returning = (NormalDamageEffect)CreateInstance(state, context)!;
        returning.IsForAttacker = true;
        commander.Hp.Add(state, returning);
    }

    bool ComesBack(UnitState target, int levelIndex) =>
        GetLifeStealPercent(levelIndex) > 0 || target.Stats.DamageReflectionAtStart != 0 || target.Shield.ReflectionPercent != 0;

    public override string? Describe(DescriptionVariableType type, int levelIndex) => type switch
    {
        DescriptionVariableType.DamageMod => DescriptionText.Percent(FInt.Round(Factor * 100).ToInt()),
        DescriptionVariableType.BonusDamage => "+" + DescriptionText.Whole(GetBonus(levelIndex).ToInt()),
        _ => null,
    };
}

public sealed class PhysicDamageEffectData : NormalDamageEffectData
{
    public override FInt GetAttack(in AttackData attacker) => attacker.PhysicAttack;
    public override FInt GetDefence(UnitState target) => target.Stats.PhysicDef;
    public override FInt GetReduction(UnitState target) => target.Stats.PhysicalDamageReduction;
    public override FInt Absorb(UnitState target, FInt damage) => target.Shield.AbsorbPhysical(target, damage);
}

public sealed class MagicDamageEffectData : NormalDamageEffectData
{
    public override FInt GetAttack(in AttackData attacker) => attacker.MagicAttack;
    public override FInt GetDefence(UnitState target) => target.Stats.MagicDef;
    public override FInt GetReduction(UnitState target) => target.Stats.MagicalDamageReduction;
    public override FInt Absorb(UnitState target, FInt damage) => target.Shield.AbsorbMagic(target, damage);
}
