using net.tamrel.vorsk.schema.user;
using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.Server;

/// <summary>Who fights together.</summary>
static class Teams
{
    /// <summary>What the places beyond the first three cost.</summary>
    static readonly long[] Prices = [FixedPrices.FourthTeam, FixedPrices.FifthTeam];

    const int Most = 5;

    public static ResponseGetTeamListT List(Turn turn)
    {
        var teams = OwnTeams.All(turn);
        int price = PriceAfter(turn, teams.Count) ?? 0;
        return new() { TeamList = OwnTeams.InFull(turn, teams), MaxTeam = Most, NextPurchaseTeamPrice = price };
    }

    static int? PriceAfter(Turn turn, int owned) =>
        owned < Most ? turn.Tables.GetFixedPrice(Prices[owned - OwnTeams.Given]) : null;

    public static void Update(Turn turn, RequestUpdateTeamT asked)
    {
        long[] heroes = [.. new[] { asked.HeroId1, asked.HeroId2, asked.HeroId3 }.Where(hero => hero != 0)];
        int index = OwnTeams.All(turn).FindIndex(team => OwnTeams.Id(turn, team.Index) == asked.TeamId);
        if (index < 0 || heroes.Length == 0) Turn.Refuse(INVALID_INPUT);
        if (!heroes.All(turn.Heroes.Has)) Turn.Refuse(HERO_NOT_ACQUIRED_YET);
        if (heroes.Distinct().Count() < heroes.Length) Turn.Refuse(DUPLICATE_HERO_ID_IN_TEAM);
        OwnTeams.Set(turn, new(index, asked.HeroId1, asked.HeroId2, asked.HeroId3));
    }

    /// <summary>It begins as the first one, so that it is never empty.</summary>
    public static ResponsePurchaseTeamSlotT Purchase(Turn turn)
    {
        var teams = OwnTeams.All(turn);
        turn.Purse.Pay(ItemIds.Diamonds, PriceAfter(turn, teams.Count) ?? throw new Refusal(MAX_USER_TEAM));
        var team = teams[0] with { Index = teams.Count };
        OwnTeams.Set(turn, team);
        return new() { NewTeam = OwnTeams.InFull(turn, [team])[0] };
    }
}
