/*
 * Sums up a battle per hero and flattens the result for sending. Build first creates an entry for
 * each hero in the room, then Add counts actions and hits into these entries, and ShareDamage
 * turns the totals into percentages. The order matters: Add skips heroes without an entry, and the
 * shares need complete totals. ToDictionary can be called later, after the screen switches and the
 * result were set from outside.
 */
using System.Text.Json.Nodes;

namespace KelGameLogic;

/// <summary>The report of a finished battle.</summary>
public sealed class StatisticReport
{
    readonly Dictionary<uint, HeroStatisticData> heroes = [];

    public string FriendId { get; set; } = "";
    public string StartTime { get; init; } = "";

    /// <summary>The client changes it when the player gives up.</summary>
    public BattleOutcome Result { get; set; }
    public uint MissionId { get; init; }

    /// <summary>In seconds.</summary>
    public float Duration { get; init; }

    /// <summary>How often the player turned the screen.</summary>
    public int LandscapeSwitches { get; set; }
    public int PortraitSwitches { get; set; }
    public int AutoPlaySwitches { get; private set; }

    /// <summary>By hero id. Players with the same hero share an entry.</summary>
    public IReadOnlyDictionary<uint, HeroStatisticData> Heroes => heroes;

    public static StatisticReport Build(GameLogicFacade battle)
    {
        // The cast to long keeps the product from overflowing 32 bits. With steps of 50 ms, 1200
        // steps would give 60000 / 1000 = 60 seconds.
        var report = new StatisticReport
        {
            StartTime = battle.StartTime,
            Result = battle.Outcome,
            MissionId = battle.Room.MissionID,
            Duration = (long)battle.ServerStep * GameLogicFacade.StepMilliseconds / 1000f,
        };
        // TryAdd lets a second player bring the same hero without an exception.
        foreach (var hero in battle.Room.PlayerInfoDataList.SelectMany(player => player.HeroList))
            report.heroes.TryAdd(hero.HeroID, new HeroStatisticData { HeroId = hero.HeroID });
        report.Add(battle.Statistics, new ActionKinds(battle), battle);
        report.ShareDamage();
        return report;
    }

    /// <summary>The flat table that is sent to the analysis service.</summary>
    public JsonObject ToDictionary()
    {
        var table = new JsonObject
        {
            ["result"] = (int)Result,
            ["missionid"] = MissionId,
            ["duration"] = Duration,
            ["landscapeSwitches"] = LandscapeSwitches,
            ["portraitSwitches"] = PortraitSwitches,
            ["autoPlaySwitches"] = AutoPlaySwitches,
        };
        // Numbers start at 1, so the first hero's keys end in 1, as in "heroid1".
        int number = 1;
        foreach (var hero in heroes.Values) MstDataMapper.MergeMissing(table, hero.ToFlatDictionary(number++));
        return table;
    }

    void Add(StatisticData statistics, ActionKinds kinds, GameLogicFacade battle)
    {
        AutoPlaySwitches = statistics.AutoPlaySwitches;
        // Actions whose owner is not one of the room's heroes are passed over.
        foreach (var action in statistics.Actions)
            if (HeroOf(action.OwnerId) is { } hero) kinds.Count(action.ActionId, hero);
        foreach (var hit in statistics.Damage)
        {
            if (HeroOf(hit.OwnerId) is { } attacker)
            {
                attacker.TotalDamage += hit.Damage;
                // Only creeps count as kills; a killed hero shows up as a death instead.
                if (hit.IsKill && battle.GetCreepId(hit.TargetId) != 0) attacker.KillCount++;
            }
            // Stands outside the attacker's branch, so that a hero killed by a creep still counts
            // as dead.
            if (hit.IsKill && HeroOf(hit.TargetId) is { } victim) victim.DeathCount++;
        }

        HeroStatisticData? HeroOf(uint objectId) => heroes.GetValueOrDefault(battle.GetHeroId(objectId));
    }

    void ShareDamage()
    {
        // Summed as long, since the uint totals together may exceed 32 bits.
        long total = heroes.Values.Sum(hero => (long)hero.TotalDamage);
        // Without damage the division would give NaN; the shares stay 0. Otherwise totals of 300
        // and 100 become 75 and 25.
        if (total == 0) return;
        foreach (var hero in heroes.Values) hero.DamagePercent = hero.TotalDamage * 100L / (float)total;
    }

    /// <summary>What the heroes' actions count as. One action may count as several things.</summary>
    sealed class ActionKinds(GameLogicFacade battle)
    {
        const int PlainSkills = 3;

        /// <summary>
        /// Collected once for the report, as following all references of the room for each action
        /// would repeat the same work.
        /// </summary>
        readonly HeroMstData[] heroes =
            [.. battle.Room.CollectReferences(battle.Data).RefsOf<HeroMstData>()
                .Select(hero => battle.Data.GetData<HeroMstData>(hero.Id)!)];

        /// <summary>
        /// Compares with the skills of all collected heroes, not just the user's. With active
        /// skills 11, 12, 13 and 14, action 12 is a plain skill and 14 an ultimate.
        /// </summary>
        public void Count(uint actionId, HeroStatisticData user)
        {
            if (heroes.Any(hero => hero.DodgeActionId == actionId)) user.DodgeCastCount++;
            if (heroes.Any(hero => hero.ActiveSkillIds.Take(PlainSkills).Contains(actionId))) user.SkillCastCount++;
            if (heroes.Any(hero => hero.ActiveSkillIds.Skip(PlainSkills).Contains(actionId))) user.UltiCastCount++;
            if (heroes.Any(hero => hero.IsAutoAttackAction(actionId))) user.AutoAttackCount++;
        }
    }
}
