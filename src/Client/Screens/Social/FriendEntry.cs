using net.tamrel.vorsk.schema;

namespace Vorsk.Client;

/// <summary>What can be done with a player of a list.</summary>
public enum FriendInfoFormat { FriendList, Send, AcceptReject }

/// <summary>A player of a list, and what can be done with him at present.</summary>
public sealed class FriendEntry
{
    readonly UserSummaryT user;

    /// <summary>One to whom a request can be sent, or who has sent one.</summary>
    public FriendEntry(UserSummaryT user, FriendInfoFormat format)
    {
        (this.user, Format) = (user, format);
        CanAsk = !user.IsSentRequest;
    }

    /// <summary>A friend. Points can be sent and taken once a day.</summary>
    /// <param name="now">The server's time.</param>
    public FriendEntry(FriendStatusT friend, DateTime now) : this(friend.UserSummary, FriendInfoFormat.FriendList)
    {
        CanSend = IsDayAgo(friend.SocialPointsSentAt);
        CanReceive = IsDayAgo(friend.SocialPointsReceivedAt);

        bool IsDayAgo(long millis) => now - TimeUtil.FromEpochMillis(millis) >= TimeSpan.FromDays(1);
    }

    public FriendInfoFormat Format { get; }
    public long UserId => user.UserId;
    public string Name => user.DisplayName ?? "";
    public int Level => user.Level;

    /// <summary>When he was there last, in the server's milliseconds.</summary>
    public long Time => user.LastLoginAt;

    public bool CanSend { get; set; }
    public bool CanReceive { get; set; }
    public bool CanAsk { get; set; }
}
