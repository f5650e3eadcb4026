namespace KelGameLogic;

/// <summary>The numbers of a fighter that effects can change, in the order in which their effects have their turns.</summary>
public enum UnitStat
{
    PhysicAtk,
    MagicAtk,
    PhysicDef,
    MagicDef,

    /// <summary>Percent.</summary>
    CriticalChance,

    /// <summary>Percent of the normal damage.</summary>
    CriticalDamage,

    MaxHP,
    ActionSpeedModifier,
    MoveSpeedModifier,
    PhysicalDamageReduction,
    MagicalDamageReduction,

    /// <summary>The most that one hit can take.</summary>
    DamageCap,

    /// <summary>A share: 1 hits always.</summary>
    HitChance,

    /// <summary>Percent.</summary>
    DodgeChance,

    ConsecutiveStack,

    /// <summary>Percent of the damage that goes back to the attacker.</summary>
    DamageReflection,
    Count,
}
