using System.Runtime.CompilerServices;

namespace KelGameLogic;

/// <summary>
/// The numbers of a fighter: base values and the effects that change them. The first reading of a number in a step
/// holds for the whole step, so an effect added later counts from the next step on.
/// </summary>
public sealed partial class UnitStats : StateItem
{
    [InlineArray((int)UnitStat.Count)]
    struct Values
    {
        FInt first;
    }

    /// <summary>Never written after the unit was made.</summary>
    FInt[] baseValues = [];

    GameMstData limits = null!;
    EffectsByKind effects = new();
    [Fresh] Values read;

    /// <summary>One bit for each number that was read in this step.</summary>
    [Fresh] uint isRead;

    /// <summary>The numbers as the step before left them.</summary>
    [Fresh] UnitStats? before;

    partial void OnCopied(UnitStats from) => before = from;

    public FInt PhysicAtk => this[UnitStat.PhysicAtk];
    public FInt MagicAtk => this[UnitStat.MagicAtk];
    public FInt PhysicDef => this[UnitStat.PhysicDef];
    public FInt MagicDef => this[UnitStat.MagicDef];
    public uint CriticalChance => this[UnitStat.CriticalChance].ToUInt();
    public uint CriticalDamage => this[UnitStat.CriticalDamage].ToUInt();
    public uint MaxHP => Math.Max(1, this[UnitStat.MaxHP].ToUInt());
    public FInt ActionSpeedModifier => this[UnitStat.ActionSpeedModifier];
    public FInt MoveSpeedModifier => this[UnitStat.MoveSpeedModifier];
    public FInt PhysicalDamageReduction => this[UnitStat.PhysicalDamageReduction];
    public FInt MagicalDamageReduction => this[UnitStat.MagicalDamageReduction];
    public uint DamageCap => this[UnitStat.DamageCap].ToUInt();
    public FInt HitChance => this[UnitStat.HitChance];
    public FInt DodgeChance => this[UnitStat.DodgeChance];

    /// <summary>As the step began; 0 for a unit that is new in this step.</summary>
    public FInt DamageReflectionAtStart => before?.Combine(UnitStat.DamageReflection, withEnded: false) ?? FInt.Zero;

    public void Init(UnitEntity unit)
    {
        var model = unit.Model;
        var growth = unit.Growth;
        limits = unit.Logic.GameData;
        baseValues = new FInt[(int)UnitStat.Count];
        baseValues[(int)UnitStat.PhysicAtk] = model.GetPhysicalAttack(growth);
        baseValues[(int)UnitStat.MagicAtk] = model.GetMagicAttack(growth);
        baseValues[(int)UnitStat.PhysicDef] = model.GetPhysicalDefense(growth);
        baseValues[(int)UnitStat.MagicDef] = model.GetMagicDefense(growth);
        baseValues[(int)UnitStat.CriticalChance] = model.CriticalChance;
        baseValues[(int)UnitStat.CriticalDamage] = model.CriticalDamage;
        baseValues[(int)UnitStat.MaxHP] = model.GetMaxHp(growth);
        baseValues[(int)UnitStat.ActionSpeedModifier] = FInt.One;
        baseValues[(int)UnitStat.MoveSpeedModifier] = FInt.One;
        baseValues[(int)UnitStat.PhysicalDamageReduction] = FInt.One;
        baseValues[(int)UnitStat.MagicalDamageReduction] = FInt.One;
        baseValues[(int)UnitStat.DamageCap] = limits.MaxDamage;
        baseValues[(int)UnitStat.HitChance] = FInt.One;
    }

    public FInt this[UnitStat stat]
    {
        get
        {
            uint bit = 1u << (int)stat;
            if ((isRead & bit) != 0) return read[(int)stat];
            // A cap holds from the moment in which it is set.
            if (stat != UnitStat.DamageCap) isRead |= bit;
            return read[(int)stat] = Limit(stat, Combine(stat, withEnded: true));
        }
    }

    FInt Limit(UnitStat stat, FInt value) => stat switch
    {
        UnitStat.CriticalChance => FInt.Min(value, limits.MaxCriticalChance),
        UnitStat.ActionSpeedModifier => FInt.Min(value, limits.MaxActionSpeedModifier),
        UnitStat.MoveSpeedModifier => FInt.Min(value, limits.MaxMoveSpeedModifier),
        _ => value,
    };

    public void Add(GameState state, UnitStat stat, ValueEffectInstance effect) => effects.Add(state, (int)stat, effect);

    /// <summary>What changes a stat; null when nothing does.</summary>
    public EffectList? EffectsOn(UnitStat stat) => effects.Find((int)stat);

    /// <summary>Lowers at once those caps that hold for several hits together.</summary>
    public void SpendCaps(uint damage)
    {
        if (EffectsOn(UnitStat.DamageCap) is not { } caps) return;
        foreach (var cap in caps.Items) (cap as EnhancedDurabilityEffect)?.Spend(damage);
    }

    /// <summary>New greatest HP count at once, as the present ones change with them. All other numbers wait for the next step.</summary>
    public void RefreshMaxHp() => isRead &= ~(1u << (int)UnitStat.MaxHP);

    public void Advance(GameState state) => effects.Advance(state);

    /// <inheritdoc cref="EffectsByKind.CollectTo"/>
    public void CollectTo(List<EffectInstance> into) => effects.CollectTo(into);

    public void Clear(bool buffs, bool debuffs) => effects.Clear(buffs, debuffs);

    /// <summary>Ends the buffs and debuffs of one number.</summary>
    public void Clear(UnitStat stat) => effects.Find((int)stat)?.Clear(buffs: true, debuffs: true);

    /// <summary>Ends the effects that come from a record, whatever time they have left.</summary>
    public void End(SkillEffectData data) => effects.End(data);

    /// <summary>The factors are multiplied with each other first: each product is truncated. Of caps the lowest holds.</summary>
    FInt Combine(UnitStat stat, bool withEnded)
    {
        var baseValue = baseValues[(int)stat];
        if (effects.Find((int)stat) is not { } list) return baseValue;
        FInt factor = FInt.One, bonus = FInt.Zero, cap = baseValue;
        foreach (var item in list.Items)
        {
            if (item.Ended && !withEnded) continue;
            var effect = (ValueEffectInstance)item;
            bonus += effect.BonusValue;
            factor *= effect.Modifier;
            cap = FInt.Min(cap, effect.Modifier);
        }
        return stat == UnitStat.DamageCap ? cap : factor * baseValue + bonus;
    }
}
