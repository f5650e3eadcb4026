using net.tamrel.vorsk.schema;

namespace Vorsk.Client;

/// <summary>Friends, people who may become some, and people who want to.</summary>
public sealed class FriendSamples : SampleServer
{
    public FriendSamples()
    {
        On<GetFriendList>(static _ => new ResponseFriendListT
        {
            Friends =
            [
                Friend("Driftwood", 31, 0.1, 30, 30), Friend("Copperpot", 28, 2.2, 3, 30), Friend("Saltmarsh", 26, 7.7, 30, 3),
                Friend("Larkspur", 24, 27.2, 30, 3), Friend("Oakum", 22, 43, 3, 30), Friend("Nettle", 17, 102.4, 3, 3),
            ],
        });
        On<GetFriendRequestList>(static _ => new ResponseFriendRequestListT
        {
            FriendRequests =
                [new() { UserSummary = Player("Foxglove", 21, 0.4) }, new() { UserSummary = Player("Barnacle", 33, 2.9) }],
        });
        On<GetFriendRecommendedListMessage>(static _ => new FriendRecommendedListResponseT
        {
            DataList = [Player("Tinderbox", 27, 0.02), Player("Willowherb", 29, 0.2, isAsked: true), Player("Gullwing", 25, 0.8),
                Player("Marlinspike", 26, 1.5), Player("Hazelnut", 23, 3.1), Player("Cutwater", 28, 5.8)],
        });
    }

    static FriendStatusT Friend(string name, int level, double hours, double sent, double received) => new()
    {
        UserSummary = Player(name, level, hours),
        SocialPointsSentAt = Ago(sent),
        SocialPointsReceivedAt = Ago(received),
    };

    static UserSummaryT Player(string name, int level, double hours, bool isAsked = false) => new()
    {
        UserId = name.Length * 100 + level,
        DisplayName = name,
        Level = level,
        LastLoginAt = Ago(hours),
        IsOnline = hours < 8,
        IsSentRequest = isAsked,
    };

    static long Ago(double hours) => (long)(ServerClock.Now.AddHours(-hours) - TimeUtil.Epoch).TotalMilliseconds;
}
