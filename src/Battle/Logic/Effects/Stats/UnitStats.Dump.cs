namespace KelGameLogic;

public sealed partial class UnitStats
{
    /// <summary>In the order of <see cref="UnitStat"/>. Two are spelled as they always were.</summary>
    static readonly string[] dumpKeys =
    [
        "PhysicAtk", "MagicAtk", "PhysicDef", "MagicDef", "CriticalChance", "CriticalDamage", "MaxHP", "ActionSpeedModifier",
        "MoveSpeedModifier", "PhysicalDamageReductionModifer", "MagicalDamageReductionModifer", "DamageCap", "HitChance",
        "DodgeChance", "ConsecutiveStack", "DamageReflection",
    ];

    static readonly EffectList noEffects = new();

    partial void OnDumped(DumpWriter writer)
    {
        for (int i = 0; i < dumpKeys.Length; i++) writer.Write(dumpKeys[i], new HeldItem(new DumpedStat(this, (UnitStat)i)));
    }

    readonly struct DumpedStat(UnitStats stats, UnitStat stat) : IDumped
    {
        public void Dump(DumpWriter writer)
        {
            var baseValue = stats.baseValues[(int)stat];
            (stats.effects.Find((int)stat) ?? noEffects).Dump(writer);
            writer.Write("caclulated", (stats.isRead & 1u << (int)stat) != 0);
            if (stat is UnitStat.CriticalChance or UnitStat.CriticalDamage or UnitStat.MaxHP)
            {
                writer.Write("baseValue", baseValue.ToUInt());
                writer.Write("nonZero", stat == UnitStat.MaxHP);
                writer.Write("floorValue", true);
            }
            else writer.Write("baseValue", baseValue);
        }
    }
}
