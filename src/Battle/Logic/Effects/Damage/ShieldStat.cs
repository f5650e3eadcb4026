namespace KelGameLogic;

/// <summary>A unit's shields and what they do besides taking damage. The one added first takes damage first.</summary>
public sealed partial class ShieldStat : EffectList
{
    /// <summary>Percent of incoming damage that heals the unit.</summary>
    public FInt HealPercent { get; set; }

    /// <summary>Percent of incoming attacks that go back, and how far.</summary>
    public FInt ReflectionPercent { get; set; }
    public FInt ReflectionRange { get; set; }

    /// <summary>What the shields can still take together.</summary>
    [Dump("shieldValue")]
    public uint Total
    {
        get
        {
            uint sum = 0;
            foreach (var shield in Items) sum += ((ShieldEffect)shield).Value;
            return sum;
        }
    }

    void StopSideEffects() => HealPercent = ReflectionPercent = ReflectionRange = FInt.Zero;

    /// <summary>Each shield that goes on says anew what it does besides.</summary>
    public override void Advance(GameState state)
    {
        StopSideEffects();
        base.Advance(state);
    }

    public override void Clear(bool buffs, bool debuffs)
    {
        if (buffs && debuffs) StopSideEffects();
        base.Clear(buffs, debuffs);
    }

    /// <returns>The damage that is left for the unit.</returns>
    public FInt AbsorbPhysical(UnitState unit, FInt damage)
    {
        HealBack(unit, damage);
        for (int i = 0; i < Items.Count && damage > 0; i++) damage = ((ShieldEffect)Items[i]).AbsorbPhysical(damage);
        return damage;
    }

    /// <inheritdoc cref="AbsorbPhysical"/>
    public FInt AbsorbMagic(UnitState unit, FInt damage)
    {
        HealBack(unit, damage);
        for (int i = 0; i < Items.Count && damage > 0; i++) damage = ((ShieldEffect)Items[i]).AbsorbMagic(damage);
        return damage;
    }

    void HealBack(UnitState unit, FInt damage)
    {
        if (HealPercent > 0) unit.Heal((HealPercent * damage).ToUInt() / 100);
    }
}
