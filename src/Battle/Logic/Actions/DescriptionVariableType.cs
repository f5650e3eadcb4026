namespace KelGameLogic;

/// <summary>The values of an action's records that its description can name.</summary>
public enum DescriptionVariableType
{
    DamageMod,
    StunDuration,
    Range,
    BonusDamage,
    PhysicalDamageType,
    DigitalDamageType,
    Width,
    Height,
    Radius,
    Speed,
    HealAmount,
    Duration,
    ShieldHP,
    ShieldPhyDef,
    ShieldDigitalDef,
    Distance,
    DescRed,
    DescCyan,
    DescWhite,
    DescYellow,
    DescMagenta,
    DescGreen,
    Percent,
    BonusValue,
}
