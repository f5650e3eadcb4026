namespace KelGameLogic;

/// <summary>The stats that a record can choose to change.</summary>
public enum ModifiedAttribute
{
    ATTACK_SPEED = 0,
    MOVE_SPEED = 1,
    PHY_DAMAGE_REDUCTION = 2,
    MAG_DAMAGE_REDUCTION = 3,
    PHY_DEF_MOD = 4,
    MAG_DEF_MOD = 5,
    PHY_ATK_MOD = 6,
    MAG_ATK_MOD = 7,
    NA = 8,
}

public static class ModifiedAttributeExtensions
{
    /// <summary>Null for a value that names no stat.</summary>
    public static UnitStat? ToStat(this ModifiedAttribute attribute) => attribute switch
    {
        ModifiedAttribute.ATTACK_SPEED => UnitStat.ActionSpeedModifier,
        ModifiedAttribute.MOVE_SPEED => UnitStat.MoveSpeedModifier,
        ModifiedAttribute.PHY_DAMAGE_REDUCTION => UnitStat.PhysicalDamageReduction,
        ModifiedAttribute.MAG_DAMAGE_REDUCTION => UnitStat.MagicalDamageReduction,
        ModifiedAttribute.PHY_DEF_MOD => UnitStat.PhysicDef,
        ModifiedAttribute.MAG_DEF_MOD => UnitStat.MagicDef,
        ModifiedAttribute.PHY_ATK_MOD => UnitStat.PhysicAtk,
        ModifiedAttribute.MAG_ATK_MOD => UnitStat.MagicAtk,
        _ => null,
    };
}
