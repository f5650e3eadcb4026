using net.tamrel.vorsk.schema.user;

namespace Vorsk.Server;

/// <summary>A team: its place in the player's list, and its heroes; 0 for an empty position.</summary>
readonly record struct Team(int Index, long Hero1, long Hero2, long Hero3)
{
    public long[] Heroes => [.. new[] { Hero1, Hero2, Hero3 }.Where(hero => hero != 0)];
}

/// <summary>The teams of a player.</summary>
static class OwnTeams
{
    /// <summary>Everyone begins with so many; more are bought.</summary>
    public const int Given = 3;

    public static List<Team> All(Turn turn) => turn.Database.All(
        $"SELECT idx, hero1, hero2, hero3 FROM team WHERE player = {turn.Player} ORDER BY idx",
        row => new Team(row.GetInt32(0), row.GetInt64(1), row.GetInt64(2), row.GetInt64(3)));

    /// <exception cref="Refusal">The player has no such team.</exception>
    public static Team Find(Turn turn, int index)
    {
        var teams = All(turn);
        return index >= 0 && index < teams.Count ? teams[index] : throw new Refusal(INVALID_INPUT);
    }

    public static void Set(Turn turn, Team team) => turn.Database.Run($"""
        INSERT OR REPLACE INTO team (player, idx, hero1, hero2, hero3)
        VALUES ({turn.Player}, {team.Index}, {team.Hero1}, {team.Hero2}, {team.Hero3})
        """);

    public static List<UserTeamT> InFull(Turn turn, IEnumerable<Team> teams)
    {
        var heroes = turn.Heroes.InFull(turn.Heroes.All()).ToDictionary(hero => hero.Id);
        return
        [
            .. teams.Select(team => new UserTeamT
            {
                TeamId = Id(turn, team.Index), TeamIndex = team.Index,
                UserHero1 = heroes.GetValueOrDefault(team.Hero1),
                UserHero2 = heroes.GetValueOrDefault(team.Hero2),
                UserHero3 = heroes.GetValueOrDefault(team.Hero3),
            }),
        ];
    }

    /// <summary>Teams are known by their player too, so that nobody changes those of others.</summary>
    public static string Id(Turn turn, int index) => $"{turn.Player}-{index}";
}
