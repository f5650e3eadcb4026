namespace KelGameLogic;

/// <summary>An attacker's numbers at the moment of the hit.</summary>
public struct AttackData
{
    public FInt PhysicAttack;
    public FInt MagicAttack;
    public ModelType AttackType;

    /// <summary>Percent.</summary>
    public uint CriticalChance;

    /// <summary>Percent of the normal damage.</summary>
    public uint CriticalDamage;

    public uint HitChance;
}
