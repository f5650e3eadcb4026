/*
 * Keeps the counters of one hero id, which StatisticReport raises while it goes through the
 * battle's actions and hits. DamagePercent is the exception: it is set once all damage is summed.
 * ToFlatDictionary puts the hero's number behind each key, so that several heroes fit into one
 * flat table, and leaves DamagePercent out.
 */
using System.Globalization;
using System.Text.Json.Nodes;

namespace KelGameLogic;

/// <summary>What one hero did in a battle.</summary>
public sealed class HeroStatisticData : RoomRecord
{
    [StorageKey("hero_id")] public uint HeroId { get; init; }

    /// <summary>Share in the damage of all heroes.</summary>
    [StorageKey("damage_percent")] public float DamagePercent { get; internal set; }
    /// <summary>
    /// Rises with each killing hit on the hero, whoever dealt it.
    /// </summary>
    [StorageKey("death_count")] public int DeathCount { get; internal set; }
    /// <summary>
    /// Casts of actions among the first three active skills; later ones count in UltiCastCount.
    /// </summary>
    [StorageKey("skill_cast_count")] public int SkillCastCount { get; internal set; }
    [StorageKey("ulti_cast_count")] public int UltiCastCount { get; internal set; }
    [StorageKey("dodge_cast_count")] public int DodgeCastCount { get; internal set; }
    [StorageKey("auto_attack_count")] public int AutoAttackCount { get; internal set; }

    /// <summary>Creeps only.</summary>
    [StorageKey("kill_count")] public int KillCount { get; internal set; }
    /// <summary>
    /// Sums the hero's hits on any target, and is the base of DamagePercent.
    /// </summary>
    [StorageKey("total_damage_deal")] public uint TotalDamage { get; internal set; }

    /// <summary>The entries of the hero in the battle's report, where the heroes are numbered.</summary>
    public JsonObject ToFlatDictionary(int number) => new()
    {
        [$"heroid{number}"] = HeroId,
        [$"deaths{number}"] = DeathCount,
        [$"skillCast{number}"] = SkillCastCount,
        [$"ultiCast{number}"] = UltiCastCount,
        [$"dodges{number}"] = DodgeCastCount,
        [$"autoAttacks{number}"] = AutoAttackCount,
        [$"kill{number}"] = KillCount,
        [$"damage{number}"] = TotalDamage,
    };

    /// <summary>
    /// The invariant culture keeps the decimal point in DamagePercent the same on every system.
    /// </summary>
    public override string ToString() => string.Create(CultureInfo.InvariantCulture,
        $"[HeroStatisticData: HeroMstID={HeroId}, DamagePercent={DamagePercent}, "
        + $"DeathCount={DeathCount}, KillCount={KillCount}]");
}
