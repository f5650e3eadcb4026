using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.Server;

/// <summary>What a battle has brought.</summary>
/// <param name="HeroExp">What each hero of the team has learnt.</param>
/// <param name="Loot">Each item once.</param>
/// <param name="Opened">Missions that it has opened.</param>
sealed record Victory(int Eval, long PlayerExp, long HeroExp, List<Reward> Loot, List<long> Opened)
{
    /// <summary>What a defeat brings.</summary>
    public static Victory None => new(0, 0, 0, [], []);

    public long Gold => Loot.Where(reward => reward.ItemId == ItemIds.Gold).Sum(reward => reward.Num);

    /// <param name="eval">0 for a defeat, of which only the foes count.</param>
    public static Victory Fought(Turn turn, MissionMaster mission, int eval, int foes, IEnumerable<long> heroes)
    {
        if (eval == 0)
        {
            turn.Counters.Raise(Metric.Foes, foes);
            return None;
        }
        foreach (long hero in heroes) turn.Heroes.Gain(hero, mission.HeroExp ?? 0);
        if (eval == 3) turn.Counters.Raise(Metric.ThreeStars);
        var opened = turn.Missions.Win(mission, eval, foes);
        return Won(turn, mission, foes) with { Eval = eval, HeroExp = mission.HeroExp ?? 0, Opened = opened };
    }

    /// <summary>Without a fight no hero learns anything; as many foes count as in the last one that was fought.</summary>
    public static Victory Cleared(Turn turn, MissionMaster mission) => Won(turn, mission, turn.Missions.Foes(mission.Id));

    static Victory Won(Turn turn, MissionMaster mission, int foes)
    {
        turn.Counters.Raise(Metric.Wins);
        turn.Counters.Raise(Metric.Foes, foes);
        if (mission.Type == MissionTypes.Daily) turn.Counters.Raise(Metric.DailyWins);
        if (mission.Type == MissionTypes.Showdown) turn.Counters.Raise(Metric.Showdowns);
        long experience = mission.PlayerExp ?? 0;
        turn.Purse.Gain(experience);
        var loot = IsRewarded(turn, mission) ? turn.Purse.Give(Draw.Loot(turn, mission)) : [];
        return new(3, experience, 0, Together(loot), []);
    }

    /// <summary>Each villain can be beaten for loot some times a day, and then for experience.</summary>
    static bool IsRewarded(Turn turn, MissionMaster mission)
    {
        if (mission.Type != MissionTypes.Showdown) return true;
        if (MissionLists.ShowdownRewardsLeft(turn, mission.GroupId) == 0) return false;
        turn.Counters.Raise(Limits.Villain(mission.GroupId), turn.Calendar.Today);
        return true;
    }

    static List<Reward> Together(IEnumerable<Reward> loot) =>
        [.. loot.GroupBy(reward => reward.ItemId).Select(same => new Reward(same.Key, same.Sum(reward => reward.Num)))];
}
