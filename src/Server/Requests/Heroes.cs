using net.tamrel.vorsk.schema.hero;
using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.Server;

/// <summary>The heroes of a player, and how they grow.</summary>
static class Heroes
{
    public static ResponseGetCompactHeroListT CompactList(Turn turn) => new() { HeroList = turn.Heroes.All() };

    public static ResponseGetHeroListT List(Turn turn) => new() { HeroList = turn.Heroes.InFull(turn.Heroes.All()) };

    /// <summary>Also those of others in the same party.</summary>
    public static ResponseGetHeroDetailT Detail(Turn turn, RequestGetHeroDetailT asked)
    {
        bool isOwn = asked.UserId == 0 || asked.UserId == turn.Player;
        if (!isOwn && turn.Realm.Parties.Of(turn.Player)?.Find(asked.UserId) is null) Turn.Refuse(INVALID_INPUT);
        return new() { HeroDetail = InFull(isOwn ? turn : turn.For(asked.UserId), asked.HeroId) };
    }

    static UserHeroSummaryT Owned(Turn turn, long hero) => turn.Heroes.Find(hero) ?? throw new Refusal(HERO_NOT_ACQUIRED_YET);

    static UserHeroT InFull(Turn turn, long hero) => turn.Heroes.InFull([Owned(turn, hero)])[0];

    public static ResponseHeroAcquireT Acquire(Turn turn, RequestHeroAcquireT asked)
    {
        var hero = turn.Tables.GetHeroMaster(asked.Id) ?? throw new Refusal(UNKNOWN_HERO);
        if (!turn.Heroes.Add(hero.Id, rank: 1)) Turn.Refuse(HERO_IS_EXISTED);
        turn.Purse.Pay(HeroCosts.Recruit(turn.Tables, hero), heroLevel: 1);
        return new() { UserHero = InFull(turn, hero.Id) };
    }

    /// <summary>Food that a hero has no use for any more is not taken.</summary>
    public static ResponseHeroLevelT Feed(Turn turn, RequestHeroLevelT asked)
    {
        var hero = Owned(turn, asked.HeroId);
        var growth = new HeroGrowth(turn.Tables, turn.Tables.GetHeroMaster(hero.Id)!);
        if (hero.Level >= growth.MaxLevel((int)hero.Rank)) Turn.Refuse(HERO_MAX_LEVEL);
        long most = growth.MaxExp((int)hero.Rank), exp = hero.Exp;
        var used = new List<HeroMaterialT>();
        foreach (var material in asked.MaterialList ?? [])
        {
            var food = turn.Tables.GetItemMaster(material.ItemId);
            if (food is not { Param0Desc: ItemTypes.GivesExperience, Param0: > 0 and { } worth })
                throw new Refusal(UNKNOWN_ITEM);
            if (material.Num < 1) Turn.Refuse(INVALID_INPUT);
            if (material.Num > turn.Purse.Count(material.ItemId)) Turn.Refuse(NOT_ENOUGH_ITEM);
            long needed = Math.Min(material.Num, (most - exp + worth - 1) / worth);
            if (needed == 0) continue;
            turn.Purse.Pay(material.ItemId, needed);
            exp = Math.Min(most, exp + needed * worth);
            used.Add(new() { ItemId = material.ItemId, Num = needed });
        }
        turn.Heroes.Gain(hero.Id, exp - hero.Exp);
        turn.Counters.Raise(Metric.ExperienceFed, exp - hero.Exp);
        return new() { HeroId = hero.Id, Level = growth.LevelAt(exp), Exp = exp, UsedItems = used };
    }

    public static ResponseHeroRankUpT RankUp(Turn turn, RequestHeroRankUpT asked)
    {
        var hero = Owned(turn, asked.HeroId);
        var cost = HeroCosts.NextRank(turn.Tables, turn.Tables.GetHeroMaster(hero.Id)!, hero.Rank)
            ?? throw new Refusal(HERO_MAX_RANK);
        turn.Purse.Pay(cost, hero.Level);
        turn.Heroes.RaiseRank(hero.Id);
        turn.Counters.Raise(Metric.Ranks);
        return new() { HeroId = hero.Id, Level = hero.Level, Exp = hero.Exp, Rank = hero.Rank + 1 };
    }
}
