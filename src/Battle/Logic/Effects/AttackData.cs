namespace KelGameLogic;

/// <summary>An attacker's numbers at the moment of the hit.</summary>
public partial struct AttackData
{
    [Dump] public FInt PhysicAttack;
    [Dump] public FInt MagicAttack;
    [Dump] public ModelType AttackType;

    /// <summary>Percent.</summary>
    [Dump] public uint CriticalChance;

    /// <summary>Percent of the normal damage.</summary>
    [Dump] public uint CriticalDamage;

    [Dump] public uint HitChance;
}
