using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.Server;

/// <summary>The energy that hosts have paid for battles. It comes back from each that isn't fought to its end.</summary>
static class Fees
{
    /// <exception cref="Refusal">The host hasn't as much.</exception>
    public static void Pay(Turn host, string match, long energy)
    {
        host.Purse.Lend(energy);
        host.Database.Run($"INSERT INTO fee (match, player, energy) VALUES ({match}, {host.Player}, {energy})");
    }

    /// <summary>The battle was fought to its end.</summary>
    public static void Keep(Turn host, string match, long energy)
    {
        if (host.Database.Run($"DELETE FROM fee WHERE match = {match}") > 0) host.Counters.Raise(Metric.EnergyUsed, energy);
        // Another server that was started on the same data has given it back.
        else host.Purse.Pay(ItemIds.Energy, Math.Min(energy, host.Purse.Energy.Amount));
    }

    public static void GiveBack(Turn turn, string match)
    {
        var fee = turn.Database.First($"SELECT player, energy FROM fee WHERE match = {match}",
            row => (Player: row.GetInt64(0), Energy: row.GetInt64(1)));
        if (turn.Database.Run($"DELETE FROM fee WHERE match = {match}") > 0)
            turn.For(fee.Player).Purse.Give(new Reward(ItemIds.Energy, fee.Energy));
    }

    /// <summary>A server that begins knows of no battle: all of them ended with the one before.</summary>
    /// <returns>How many.</returns>
    public static int GiveAllBack(Turn turn)
    {
        var matches = turn.Database.All($"SELECT match FROM fee", row => row.GetString(0));
        foreach (string match in matches) GiveBack(turn, match);
        return matches.Count;
    }
}
