using net.tamrel.vorsk.schema;
using Tamrel.Network;

namespace Vorsk.Server;

/// <summary>
/// Clients that hear no answer ask again, under the same id. What they asked for has often been done, and must not be done twice:
/// they get the answer that was lost.
/// </summary>
sealed class Repeats(Turn turn, string path, string id)
{
    /// <summary>Whoever was away for a weekend may still press "Try again".</summary>
    const long Kept = 7 * Calendar.FullDay;

    readonly string request = $"{path} {id}";

    public BaseMessageResponseT? Find()
    {
        if (!IsKnown) return null;
        var answer = turn.Database.First(
            $"SELECT data FROM answer WHERE player = {turn.Player} AND request = {request}",
            row => PlainTable.Read<BaseMessageResponseT>(row.GetFieldValue<byte[]>(0), turn.Realm.Log));
        if (answer?.Diff is { } notes) turn.Purse.Renew(notes);
        return answer;
    }

    public void Keep(BaseMessageResponseT answer)
    {
        if (!IsKnown) return;
        turn.Database.Run($"""
            INSERT INTO answer (player, request, made_at, data)
            VALUES ({turn.Player}, {request}, {turn.Now}, {PlainTable.Write(answer)})
            """);
    }

    /// <summary>Whenever the game begins, and not more often, as looking through them takes time.</summary>
    public static void ForgetOld(Turn turn) =>
        turn.Database.Run($"DELETE FROM answer WHERE player = {turn.Player} AND made_at < {turn.Now - Kept}");

    bool IsKnown => id.Length is > 0 and <= 64;
}
