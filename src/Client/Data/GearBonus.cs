using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.Client;

/// <summary>Something that a piece of gear adds at a level.</summary>
/// <param name="Name">A key.</param>
public readonly record struct GearBonus(string Name, double Value)
{
    /// <summary>All that a piece adds, in the order in which pages show it.</summary>
    public static IEnumerable<GearBonus> Of(long gearId, int level)
    {
        if (HeroCosts.Gear(App.Tables, gearId, level) is not { } row) yield break;
        (string Name, double? Value)[] all =
        [
            ("#PHYSICALATTACK", row.PhysicalAttack), ("#PHYSICALDEFENCE", row.PhysicalDefense),
            ("#DIGITALATTACK", row.DigitalAttack), ("#DIGITALDEFENCE", row.DigitalDefense),
            ("#CRITICALCHANCE", row.CriticalChance),
            ("#CRITICALDAMAGE", row.CriticalDamage), ("#HP", row.Hp),
        ];
        foreach (var (name, value) in all)
            if (value is { } bonus) yield return new(name, bonus);
    }
}
