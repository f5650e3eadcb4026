using endpoint;
using net.tamrel.vorsk.schema.hero;

namespace Vorsk.Server;

/// <summary>The heroes of a player, and how they grow.</summary>
static class Heroes
{
    public static ResponseGetCompactHeroListT CompactList(Turn turn) => new() { HeroList = turn.Heroes.All() };

    public static ResponseGetHeroListT List(Turn turn) => new() { HeroList = turn.Heroes.InFull(turn.Heroes.All()) };

    public static ResponseGetHeroDetailT Detail(Turn turn, RequestGetHeroDetailT asked)
    {
        if (asked.UserId != 0 && asked.UserId != turn.Player) Turn.Refuse(NETWORKCONSTANTS.INVALID_INPUT);
        return new() { HeroDetail = turn.Heroes.InFull([Owned(turn, asked.HeroId)])[0] };
    }

    static UserHeroSummaryT Owned(Turn turn, long hero) => turn.Heroes.Find(hero) ?? throw new Refusal(NETWORKCONSTANTS.HERO_NOT_ACQUIRED_YET);
}
