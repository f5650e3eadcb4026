using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.Server;

/// <summary>
/// What players have paid for battles together: the host energy, and whoever gets up in one diamonds. It comes back from each
/// that isn't fought to its end.
/// </summary>
static class Fees
{
    /// <exception cref="Refusal">The player hasn't as much.</exception>
    public static void Pay(Turn turn, string match, long item, long num)
    {
        if (item == ItemIds.Energy) turn.Purse.Lend(num);
        else turn.Purse.Pay(item, num);
        turn.Database.Run($"""
            INSERT INTO fee (match, player, item, num) VALUES ({match}, {turn.Player}, {item}, {num})
            ON CONFLICT DO UPDATE SET num = num + excluded.num
            """);
    }

    /// <summary>The battle was fought to its end.</summary>
    public static void KeepEnergy(Turn host, string match, long energy)
    {
        if (host.Database.Run($"DELETE FROM fee WHERE match = {match} AND item = {ItemIds.Energy}") > 0)
            host.Counters.Raise(Metric.EnergyUsed, energy);
        // Another server that was started on the same data has given it back.
        else host.Purse.Pay(ItemIds.Energy, Math.Min(energy, host.Purse.Energy.Amount));
    }

    /// <summary>The battle was fought to its end, and all that was paid for getting up has been given back.</summary>
    /// <param name="used">How often the player did get up.</param>
    public static void TakeForRevivals(Turn turn, int used)
    {
        long price = turn.Tables.GetFixedPrice(FixedPrices.ContinueTogether)!.Value;
        // If it was another server that gave it back, the player may have spent it since.
        turn.Purse.Pay(ItemIds.Diamonds, Math.Min(used * price, turn.Purse.Count(ItemIds.Diamonds)));
    }

    public static void GiveBack(Turn turn, string match)
    {
        var fees = turn.Database.All($"DELETE FROM fee WHERE match = {match} RETURNING player, item, num",
            row => (Player: row.GetInt64(0), Paid: new Reward(row.GetInt64(1), row.GetInt64(2))));
        foreach (var (player, paid) in fees) turn.For(player).Purse.Give(paid);
    }

    /// <summary>A server that begins knows of no battle: all of them ended with the one before.</summary>
    /// <returns>How many.</returns>
    public static int GiveAllBack(Turn turn)
    {
        var matches = turn.Database.All($"SELECT DISTINCT match FROM fee", row => row.GetString(0));
        foreach (string match in matches) GiveBack(turn, match);
        return matches.Count;
    }
}
