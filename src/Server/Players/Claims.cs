namespace Vorsk.Server;

/// <summary>What a player has been given and gets only once: for ever, or in a day or a week.</summary>
sealed class Claims(Turn turn)
{
    public const string Task = "task", Challenge = "challenge", Code = "code", Subscription = "subscription";

    public bool Has(string kind, long id, string period) => turn.Database.Number(
        $"SELECT 1 FROM claim WHERE player = {turn.Player} AND kind = {kind} AND id = {id} AND period = {period}") is not null;

    /// <returns>False if it was made before.</returns>
    public bool Make(string kind, long id, string period) => turn.Database.Run(
        $"INSERT OR IGNORE INTO claim (player, kind, id, period) VALUES ({turn.Player}, {kind}, {id}, {period})") > 0;
}
