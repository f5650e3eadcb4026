namespace Vorsk.Server;

/// <summary>What waits in a player's inbox.</summary>
static class OwnGifts
{
    const long Lasts = 30 * Calendar.FullDay;

    public static void Send(Turn turn, Reward gift, bool expires) => turn.Database.Run($"""
        INSERT INTO gift (player, item, num, created_at, expires_at)
        VALUES ({turn.Player}, {gift.ItemId}, {gift.Num}, {turn.Now}, {(expires ? turn.Now + Lasts : null)})
        """);

    /// <summary>Marks a gift as claimed.</summary>
    /// <exception cref="Refusal">It isn't there for this player, or no longer.</exception>
    public static Reward Take(Turn turn, long id)
    {
        var gift = turn.Database.First(
            $"SELECT item, num, expires_at, claimed_at FROM gift WHERE id = {id} AND player = {turn.Player}",
            row => (Reward: new Reward(row.GetInt64(0), row.GetInt64(1)), ExpiresAt: row[2] as long?,
                ClaimedAt: row[3] as long?));
        if (gift.Reward.ItemId == 0) Turn.Refuse(GIFT_NOT_FOUND);
        if (gift.ClaimedAt is not null) Turn.Refuse(GIFT_CLAIMED);
        if (gift.ExpiresAt <= turn.Now) Turn.Refuse(GIFT_EXPIRED);
        turn.Database.Run($"UPDATE gift SET claimed_at = {turn.Now} WHERE id = {id}");
        return gift.Reward;
    }
}
