namespace KelGameLogic;

/// <summary>A unit's shields and what they do besides taking damage.</summary>
public sealed partial class ShieldStat : StateItem
{
    [Dump("State")] public ShieldList Shields { get; private set; } = new();

    /// <summary>Percent of incoming damage that heals the unit.</summary>
    public FInt HealBackPercent { get; set; }

    /// <summary>Percent of incoming damage that goes back, and how far.</summary>
    public FInt ReflectionPercent { get; set; }
    public FInt ReflectionRange { get; set; }

    public uint Total => Shields.SumShields();

    public void Add(GameState state, EffectInstance shield) => Shields.Add(state, shield);

    public void Advance(GameState state) => Shields.Advance(state);

    public void Clear(bool buffs, bool debuffs)
    {
        if (buffs && debuffs) HealBackPercent = ReflectionPercent = ReflectionRange = FInt.Zero;
        Shields.Clear(buffs, debuffs);
    }

    /// <returns>The damage that is left for the unit.</returns>
    public FInt AbsorbPhysical(UnitState unit, FInt damage, int levelIndex)
    {
        HealBack(unit, damage);
        return Shields.AbsorbPhysical(damage, levelIndex);
    }

    /// <inheritdoc cref="AbsorbPhysical"/>
    public FInt AbsorbMagic(UnitState unit, FInt damage, int levelIndex)
    {
        HealBack(unit, damage);
        return Shields.AbsorbMagic(damage, levelIndex);
    }

    void HealBack(UnitState unit, FInt damage)
    {
        if (HealBackPercent > 0) unit.Heal((HealBackPercent * damage).ToUInt() / 100);
    }
}
