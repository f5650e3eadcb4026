using endpoint;
using Microsoft.Data.Sqlite;
using net.tamrel.vorsk.schema;
using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.Server;

/// <summary>Who knows whom. Both sides of a friendship have a row of their own.</summary>
static class Friends
{
    const int MostFound = 20, LongestName = 32;

    public static ResponseFriendListT List(Turn turn) => new()
    {
        Friends = turn.Database.All(
            $"""
            SELECT player.id, name, exp, seen_at, sent_at, waiting, taken_at FROM friend JOIN player ON player.id = other
            WHERE player = {turn.Player} ORDER BY seen_at DESC
            """,
            row => new FriendStatusT
            {
                UserSummary = Summary(turn, row),
                SocialPointsSentAt = row.GetInt64(4),
                SocialPointsReceived = row.GetInt32(5),
                // Clients offer to take points a day after this, whether there are any or not.
                SocialPointsReceivedAt = row.GetInt32(5) > 0 ? row.GetInt64(6) : turn.Now,
            }),
    };

    /// <summary>Of a row that begins with id, name, experience and when the player was there last.</summary>
    static UserSummaryT Summary(Turn turn, SqliteDataReader row) => new()
    {
        UserId = row.GetInt64(0),
        DisplayName = row.GetString(1),
        Level = Purse.LevelAt(turn.Tables, row.GetInt64(2)).Level,
        LastLoginAt = row.GetInt64(3),
        IsOnline = turn.Realm.Connector.IsOnline(row.GetInt64(0)),
    };

    public static ResponseFriendRequestListT Requests(Turn turn) => new()
    {
        FriendRequests = turn.Database.All(
            $"""
            SELECT player.id, name, exp, seen_at, made_at FROM friend_request JOIN player ON player.id = asker
            WHERE asked = {turn.Player} ORDER BY made_at DESC
            """,
            row => new FriendRequestT { Id = row.GetInt64(0), UserSummary = Summary(turn, row), CreatedAt = row.GetInt64(4) }),
    };

    public static FriendRecommendedListResponseT Recommended(Turn turn, FriendRecommendedListRequestT asked)
    {
        string name = asked.Name?.Trim() ?? "";
        if (name.Length > LongestName) Turn.Refuse(INVALID_INPUT);
        return new()
        {
            DataList = turn.Database.All(
                $"""
                SELECT id, name, exp, seen_at, EXISTS (SELECT 1 FROM friend_request WHERE asker = {turn.Player} AND asked = id)
                FROM player WHERE id <> {turn.Player} AND instr(name_key, {Account.NameKey(name)}) > 0
                  AND NOT EXISTS (SELECT 1 FROM friend WHERE player = {turn.Player} AND other = id)
                ORDER BY seen_at DESC LIMIT {MostFound}
                """,
                row =>
                {
                    var found = Summary(turn, row);
                    found.IsSentRequest = row.GetBoolean(4);
                    return found;
                }),
        };
    }

    /// <summary>No social network is connected.</summary>
    public static FriendFacebookListResponseT OfSocialNetwork(Turn turn, FriendFacebookListRequestT asked) =>
        new() { DataList = [] };

    /// <summary>Two players who ask each other are friends at once.</summary>
    public static ResponseFriendRequestT Ask(Turn turn, RequestFriendRequestT asked)
    {
        if (asked.UserId == turn.Player || turn.Database.Number($"SELECT id FROM player WHERE id = {asked.UserId}") is null)
            Turn.Refuse(UNKNOWN_USER);
        if (AreFriends(turn, asked.UserId)) Turn.Refuse(INVALID_INPUT);
        RequireRoom(turn, turn.Player, OWN_FRIEND_LIMIT_REACHED);
        if (TakeRequest(turn, asked.UserId)) Befriend(turn, asked.UserId);
        else SendRequest(turn, asked.UserId);
        return new();
    }

    static void SendRequest(Turn turn, long other) => turn.Database.Run(
        $"INSERT OR IGNORE INTO friend_request (asker, asked, made_at) VALUES ({turn.Player}, {other}, {turn.Now})");

    public static ActOnFriendRequestResponseT Act(Turn turn, ActOnFriendRequestRequestT asked)
    {
        if (!TakeRequest(turn, asked.FriendRequestId)) Turn.Refuse(INVALID_FRIEND_ID);
        if (asked.Accept) Befriend(turn, asked.FriendRequestId);
        return new();
    }

    /// <returns>False if that player hasn't asked.</returns>
    static bool TakeRequest(Turn turn, long asker) =>
        turn.Database.Run($"DELETE FROM friend_request WHERE asker = {asker} AND asked = {turn.Player}") > 0;

    static void Befriend(Turn turn, long other)
    {
        RequireRoom(turn, turn.Player, OWN_FRIEND_LIMIT_REACHED);
        RequireRoom(turn, other, OTHER_FRIEND_LIMIT_REACHED);
        turn.Database.Run($"DELETE FROM friend_request WHERE asker = {turn.Player} AND asked = {other}");
        var (own, others) = (SentAt(turn, other), SentAt(turn.For(other), turn.Player));
        turn.Database.Run($"""
            INSERT INTO friend (player, other, sent_at) VALUES ({turn.Player}, {other}, {own}), ({other}, {turn.Player}, {others})
            """);
    }

    /// <summary>Also in a friendship that has ended: a new one brings no new points on the same day.</summary>
    static long SentAt(Turn turn, long other) => turn.Counters.RaisedAt(Limits.Points(other), Calendar.Ever);

    static void RequireRoom(Turn turn, long player, NETWORKCONSTANTS refusal)
    {
        if (turn.Database.Number($"SELECT count(*) FROM friend WHERE player = {player}") >= turn.Rules.FriendsMost)
            Turn.Refuse(refusal);
    }

    public static bool AreFriends(Turn turn, long other) =>
        turn.Database.Number($"SELECT 1 FROM friend WHERE player = {turn.Player} AND other = {other}") is not null;

    public static ResponseDeleteFriendT Delete(Turn turn, RequestDeleteFriendT asked)
    {
        if (!AreFriends(turn, asked.UserId)) Turn.Refuse(NOT_A_FRIEND);
        turn.Database.Run($"""
            DELETE FROM friend WHERE (player = {turn.Player} AND other = {asked.UserId})
              OR (player = {asked.UserId} AND other = {turn.Player})
            """);
        return new();
    }

    public static ResponseSendSocialPointT SendPoints(Turn turn, RequestSendSocialPointT asked)
    {
        var (_, sentAt, _) = Friendship(turn, asked.UserId);
        if (turn.Now < sentAt + Calendar.FullDay) Turn.Refuse(ALREADY_CLAIMED);
        int points = turn.Rules.FriendPoints;
        turn.Database.Run($"UPDATE friend SET sent_at = {turn.Now} WHERE player = {turn.Player} AND other = {asked.UserId}");
        turn.Database.Run(
            $"UPDATE friend SET waiting = waiting + {points} WHERE player = {asked.UserId} AND other = {turn.Player}");
        turn.Counters.Raise(Limits.Points(asked.UserId), Calendar.Ever, points);
        turn.Counters.Raise(Metric.PointsSent, points);
        return new() { SocialPointsSent = points };
    }

    public static ReceiveSocialPointsResponseT ReceivePoints(Turn turn, ReceiveSocialPointsRequestT asked)
    {
        var (waiting, _, takenAt) = Friendship(turn, asked.UserId);
        if (waiting == 0 || turn.Now < takenAt + Calendar.FullDay) Turn.Refuse(ALREADY_CLAIMED);
        turn.Database.Run(
            $"UPDATE friend SET waiting = 0, taken_at = {turn.Now} WHERE player = {turn.Player} AND other = {asked.UserId}");
        turn.Purse.Give(new Reward(ItemIds.FriendPoints, waiting));
        return new() { SocialPointsReceived = (int)waiting, SocialPointsBalance = (int)turn.Purse.Count(ItemIds.FriendPoints) };
    }

    /// <exception cref="Refusal">They aren't friends.</exception>
    static (long Waiting, long SentAt, long TakenAt) Friendship(Turn turn, long other) => AreFriends(turn, other)
        ? turn.Database.First(
            $"SELECT waiting, sent_at, taken_at FROM friend WHERE player = {turn.Player} AND other = {other}",
            row => (row.GetInt64(0), row.GetInt64(1), row.GetInt64(2)))
        : throw new Refusal(NOT_A_FRIEND);
}
