namespace Vorsk.Server;

/// <summary>What waits in a player's inbox.</summary>
static class OwnGifts
{
    const long Lasts = 30L * 24 * 60 * 60 * 1000;

    public static void Send(Turn turn, Reward gift, bool expires) => turn.Database.Run($"""
        INSERT INTO gift (player, item, num, created_at, expires_at)
        VALUES ({turn.Player}, {gift.ItemId}, {gift.Num}, {turn.Now}, {(expires ? turn.Now + Lasts : null)})
        """);
}
