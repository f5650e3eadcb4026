using net.tamrel.vorsk.schema;
using net.tamrel.vorsk.schema.info;
using net.tamrel.vorsk.schema.user;

namespace Vorsk.Client.Tests;

public sealed class FriendsTests : IDisposable
{
    readonly PageFixture game = new();
    readonly ManualClock clock = new();
    readonly List<FriendStatusT> friends = [];
    readonly List<UserSummaryT> askers = [Player("Foxglove"), Player("Barnacle")];

    public FriendsTests()
    {
        ServerClock.Instance.Source = clock;
        var server = game.Server;
        server.On<GetServerTime>(_ => new ResponseTimeT { Server = clock.Millis });
        server.On<MyInfo>(_ => new ResponseMyInfoT());
        server.On<GetFriendList>(_ => new ResponseFriendListT { Friends = [.. friends] });
        server.On<GetFriendRequestList>(_ => new ResponseFriendRequestListT
        {
            FriendRequests = [.. askers.Select(asker => new FriendRequestT { Id = asker.UserId, UserSummary = asker })],
        });
        server.On<GetFriendRecommendedListMessage>(asked => new FriendRecommendedListResponseT
        {
            DataList = asked.Request.Name.Length > 0 ? [] : [Player("Five", 5), Player("Nine", 9), Player("Seven", 7)],
        });
        server.On<SendSocialPoints>(asked => friends.Exists(friend => friend.UserSummary.UserId == asked.Request.UserId)
            ? new ResponseSendSocialPointT() : NETWORKCONSTANTS.NOT_A_FRIEND);
        server.On<DeleteFriend>(asked => friends.RemoveAll(friend => friend.UserSummary.UserId == asked.Request.UserId) == 1
            ? new ResponseDeleteFriendT() : NETWORKCONSTANTS.NOT_A_FRIEND);
        server.On<ActOnFriendRequest>(asked => askers.RemoveAll(asker => asker.UserId == asked.Request.FriendRequestId) == 1
            ? new ActOnFriendRequestResponseT() : NETWORKCONSTANTS.OWN_FRIEND_LIMIT_REACHED);
    }

    public void Dispose() => game.Dispose();

    int Sent => game.Server.Asked.OfType<SendSocialPoints>().Count();

    static UserSummaryT Player(string name, long seen = 0) =>
        new() { UserId = name.GetHashCode(StringComparison.Ordinal), DisplayName = name, LastLoginAt = seen };

    /// <param name="hours">How long ago he was sent points.</param>
    void Befriend(string name, double hours) =>
        friends.Add(new()
        {
            UserSummary = Player(name),
            SocialPointsSentAt = clock.Millis - (long)(hours * 3_600_000),
            SocialPointsReceivedAt = clock.Millis,
        });

    void Open()
    {
        game.ShowScreen<SocialUI>();
        game.Wait(0.5f);
    }

    IEnumerable<string> Names => game.All<FriendPanelInfo>("FriendPanel").Select(static row => row.Entry.Name);

    [Fact]
    public void PointsGoOnceADayToWhoeverCanGetThem()
    {
        Befriend("Al", 24);
        Befriend("Bo", 23.99);
        Befriend("Cy", 50);
        Open();
        Assert.Equal(("3/50", true, false, false), (game.Text("FriendCount"), game.CanPress("SendButton", 0),
            game.CanPress("SendButton", 1), game.CanPress("ReceiveAllButton")));
        game.Server.Holds = true;
        for (int i = 0; i < 10; i++) game.Press("SendAllButton");
        Assert.Equal(2, Sent);
        game.Server.Holds = false;
        game.Server.LetGo();
        game.Wait(0.5f);
        Assert.Equal("All your friends have points from you.", game.BoxText);
        game.Answer(0);
        Assert.False(game.CanPress("SendAllButton"));
    }

    /// <summary>Whoever else was sent points is told of too.</summary>
    [Theory]
    [InlineData("SendAllButton", "All your friends have points from you.")]
    [InlineData("SendButton", null)]
    public void AFriendWhoHasGoneMeanwhileIsToldOf(string button, string? told)
    {
        Befriend("Al", 24);
        Befriend("Bo", 24);
        Befriend("Cy", 24);
        Open();
        friends.RemoveAt(0);
        game.Press(button);
        Assert.Contains(LocalizationManager.Text("#ERROR_META_NOT_A_FRIEND"), game.BoxText);
        game.Answer(0);
        Assert.Equal(told, game.BoxText);
        if (told is not null) game.Answer(0);
        Assert.Equal(["Al", "Bo", "Cy"], Names);
        Assert.True(game.CanTouch);
    }

    [Fact]
    public void TheNumberOfHundredsOfRequestsStaysOnOneLineInItsBadge()
    {
        for (int i = askers.Count; i < 400; i++) askers.Add(Player($"Asker {i}"));
        Open();
        var number = game.All<CountBadge>("RequestBadge")[0].GetInChildren<Label>()!;
        Assert.Equal("400", number.Text);
        Assert.InRange(number.TextSize.Height, 1, number.LineSize.Height);
        Assert.InRange(number.TextSize.Width, 1, number.Rect.Width);
    }

    [Fact]
    public void FiftyFriendsGetTheirPointsAtOnce()
    {
        for (int i = 0; i < 50; i++) Befriend($"Friend {i}", 24);
        Open();
        game.Press("SendAllButton");
        game.Wait(0.5f);
        Assert.Equal(("50/50", 50, "All your friends have points from you."), (game.Text("FriendCount"), Sent, game.BoxText));
    }

    [Fact]
    public void ADeletedFriendLeavesTheList()
    {
        Befriend("Al", 24);
        Open();
        game.Press("DeclineButton");
        game.Answer(0);
        Assert.Equal(("0/50", false), (game.Text("FriendCount"), game.CanPress("SendAllButton")));
        Assert.StartsWith("No friends here yet.", game.Text("MissingText"), StringComparison.Ordinal);
    }

    [Theory]
    [InlineData(false, "Your request is on its way.", "0/50")]
    [InlineData(true, "You are friends now.", "1/50")]
    public void WhoeverHadAskedThePlayerIsHisFriendAtOnce(bool hadAsked, string told, string count)
    {
        game.Server.On<SendFriendRequest>(_ =>
        {
            if (hadAsked) Befriend("Nine", 24);
            return new ResponseFriendRequestT();
        });
        Open();
        game.Press("RecommendedTab");
        game.Press("SendFriendButton");
        Assert.Equal((told, count), (game.BoxText, game.Text("FriendCount")));
        game.Answer(0);
        Assert.Equal((hadAsked ? 2 : 3, !hadAsked), (Names.Count(), game.Sees("Asked")));
    }

    [Fact]
    public void WhoeverWasNotAskedAfterAllStillCanBe()
    {
        game.Server.On<SendFriendRequest>(_ => NETWORKCONSTANTS.OWN_FRIEND_LIMIT_REACHED);
        Open();
        game.Press("RecommendedTab");
        game.Press("SendFriendButton");
        Assert.Contains("list of friends is full", game.BoxText);
        Assert.Equal((3, false), (game.All<Button>("SendFriendButton").Count, game.Sees("Asked")));
    }

    [Fact]
    public void RequestsAreAnsweredUntilNoneIsLeft()
    {
        Open();
        game.Press("RequestedTab");
        game.Press("AcceptFriendRequestButton");
        game.Answer(0);
        Assert.Equal(("1/50", "1"),
            (game.Text("FriendCount"), game.All<CountBadge>("RequestBadge").Single().Object.Find("Text")!.Get<Label>()!.Text));
        game.Press("RejectFriendRequestButton");
        game.Answer(0);
        Assert.Equal((0, false, false), (Names.Count(), game.Sees("RequestBadge"), game.Sees("SocialBadge")));
    }

    [Fact]
    public void ARefusedAnswerKeepsTheRequest()
    {
        Open();
        game.Press("RequestedTab");
        game.Server.On<ActOnFriendRequest>(_ => NETWORKCONSTANTS.OWN_FRIEND_LIMIT_REACHED);
        game.Press("AcceptFriendRequestButton");
        Assert.Contains("list of friends is full", game.BoxText);
        Assert.Equal(2, Names.Count());
    }

    [Fact]
    public void PlayersWhoWereThereLastComeFirstAndAnUnknownNameFindsNobody()
    {
        Open();
        game.Press("RecommendedTab");
        Assert.Equal(["Nine", "Seven", "Five"], Names);
        game.All<TextField>("SearchField").Single().Text = " Zed ";
        game.Press("SearchButton");
        Assert.Equal(" Zed ", game.Server.Asked.OfType<GetFriendRecommendedListMessage>().Last().Request.Name);
        Assert.Equal((0, ""), (Names.Count(), game.Text("MissingText")));
    }

    [Fact]
    public void ALateListDoesntFillAnotherTab()
    {
        Befriend("Al", 24);
        Open();
        game.Server.Holds = true;
        var page = (SocialUI)MainUI.Instance!.CurrentScreen!;
        page.OnInGameTab();
        page.OnRequestedTab();
        game.Server.LetGo(newestFirst: true);
        game.Wait();
        Assert.Equal(["Foxglove", "Barnacle"], Names);
    }

    [Theory]
    [InlineData(1_000_000, "11d 13h 46m 40s")]
    [InlineData(3725, "01h 02m 05s")]
    [InlineData(65, "01m 05s")]
    [InlineData(9, "09s")]
    public void TimesBeginWithTheirLargestPart(int seconds, string text) =>
        Assert.Equal(text, TimeText.Whole(TimeSpan.FromSeconds(seconds)));

    [Fact]
    public void FriendsOfTheSocialAccountAreFoundOnceThePlayerIsLoggedInThere()
    {
        SingleInstances.Set<ISocialNetwork>(
            new SampleSocialNetwork("new token", """{"data":[{"id":"12"},{"id":"x"},{},{"id":"9000000000"}]}"""));
        game.Server.On<GetFriendSocialListMessage>(asked =>
            new FriendFacebookListResponseT { DataList = [.. asked.Request.FbIdList.Select(static id => Player($"{id}"))] });
        Open();
        game.Press("SocialTab");
        Assert.Equal((0, "Your game isn’t linked to a social account.", false),
            (Names.Count(), game.Text("MissingText"), game.Sees("SendAllButton")));
        App.UserData.AccountLogin.SocialLoginID = "old token";
        game.Press("InGameTab");
        game.Press("SocialTab");
        Assert.Equal(["12", "9000000000"], Names);
        Assert.Equal("new token", App.UserData.AccountLogin.SocialLoginID);
    }
}
