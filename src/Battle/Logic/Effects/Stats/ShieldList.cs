namespace KelGameLogic;

/// <summary>An effect that takes damage in place of the unit's HP.</summary>
public interface IShield
{
    uint RemainingValue { get; }

    /// <summary>Takes its part of the damage and gives back the rest.</summary>
    FInt AbsorbPhysical(FInt damage, int levelIndex);

    /// <inheritdoc cref="AbsorbPhysical"/>
    FInt AbsorbMagic(FInt damage, int levelIndex);
}

/// <summary>A unit's shields. The one added first takes damage first.</summary>
public sealed partial class ShieldList : EffectList
{
    /// <summary>What the shields can still take together, as last summed up.</summary>
    [Fresh, Dump("shieldValue")] uint shieldValue;

    public FInt AbsorbPhysical(FInt damage, int levelIndex)
    {
        for (int i = 0; i < Items.Count && damage > 0; i++) damage = ((IShield)Items[i]).AbsorbPhysical(damage, levelIndex);
        return damage;
    }

    public FInt AbsorbMagic(FInt damage, int levelIndex)
    {
        for (int i = 0; i < Items.Count && damage > 0; i++) damage = ((IShield)Items[i]).AbsorbMagic(damage, levelIndex);
        return damage;
    }

    public uint SumShields()
    {
        shieldValue = 0;
        foreach (var shield in Items) shieldValue += ((IShield)shield).RemainingValue;
        return shieldValue;
    }
}
