using net.tamrel.vorsk.schema.user;

namespace Vorsk.Client.Tests;

public sealed class InboxTests : IDisposable
{
    readonly PageFixture game = new();
    readonly List<ResponseUserGiftT> gifts = [Gift("a", 800001), Gift("b", 800002), Gift("c", 900001)];

    public InboxTests()
    {
        game.Server.On<GetGiftList>(list =>
            new GetGiftListResponseT { DataList = [.. gifts.Take(list.Request.Limit)], TotalElement = gifts.Count });
        game.Server.On<ClaimGift>(claim => gifts.RemoveAll(gift => gift.Id == claim.Request.GiftId) == 1
            ? new ResponseClaimGiftT { ClaimedId = claim.Request.GiftId } : NETWORKCONSTANTS.GIFT_EXPIRED);
        game.Server.On<ClaimAllGift>(claim => new ResponseClaimAllGiftT
        {
            ClaimedIds = [.. claim.Request.GiftIdList.Where(id => gifts.RemoveAll(gift => gift.Id == id) > 0)],
        });
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void TakenGiftsLeaveOneByOneOrAllAtOnce()
    {
        Open();
        game.Press("ClaimButton", 1);
        game.Wait(0.9f);
        Assert.False(game.CanTouch);
        game.Wait(0.2f);
        Assert.Equal(["Plum", "Clear ticket"], game.All<Label>("ItemName").Select(name => name.Text));
        game.Press("ClaimAllButton");
        game.Wait(0.8f);
        Assert.Equal((true, false, false),
            (game.Sees("GiftTabEmptyText"), game.CanPress("ClaimAllButton"), game.Sees("GiftBadge")));
        Assert.Empty(gifts);
    }

    [Fact]
    public void WhoTakesAllOfAFullListSeesTheRest()
    {
        gifts.AddRange(Enumerable.Range(0, 48).Select(static i => Gift($"{i}", 800001)));
        game.Server.Otherwise = new OfflineServer();
        game.ShowScreen<HomeUI>();
        Open();
        game.Press("ClaimAllButton");
        game.Wait(0.9f);
        Assert.Equal((1, true, false),
            (game.All<Label>("ItemName").Count, game.CanPress("ClaimAllButton"), game.Sees("GiftTabEmptyText")));
        Assert.NotNull(ControlFinder.Find(game.Scene, "Inbox/Badge"));
    }

    [Fact]
    public void AGiftThatExpiredMeanwhileIsTold()
    {
        Open();
        gifts.RemoveAt(0);
        game.Press("ClaimButton");
        Assert.Contains("too late", game.BoxText);
        game.Answer(0);
        Assert.Equal(3, game.All<Label>("ItemName").Count);
    }

    [Fact]
    public void HomesMarkGoesWithTheLastGift()
    {
        game.Server.Otherwise = new OfflineServer();
        game.ShowScreen<HomeUI>();
        ((HomeUI)MainUI.Instance!.CurrentScreen!).SetInBoxNotification(true);
        Open();
        for (int i = 3; i > 0; i--)
        {
            Assert.NotNull(ControlFinder.Find(game.Scene, "Inbox/Badge"));
            game.Press("ClaimButton");
            if (i > 1) game.Wait(1.1f);
        }
        // He needn't watch it leave.
        game.Escape();
        Assert.False(game.Sees("GiftContent"));
        Assert.Null(ControlFinder.Find(game.Scene, "Inbox/Badge"));
    }

    [Theory]
    [InlineData(30, "Expiring in: 1 days")]
    [InlineData(5.2, "Expiring in: 5 hours")]
    [InlineData(0.99, "Expiring in: 59 minutes")]
    [InlineData(0.01, "Expired!")]
    [InlineData(-40, "Expired!")]
    public void AGiftTellsHowLongItKeeps(double hours, string text)
    {
        var now = new DateTime(2030, 1, 1, 0, 0, 0, DateTimeKind.Utc);
        Assert.Equal(text, InboxRewardItem.ExpiryText((long)(now.AddHours(hours) - TimeUtil.Epoch).TotalMilliseconds, now));
    }

    static ResponseUserGiftT Gift(string id, long item) => new() { Id = id, RewardId = item, Quantity = 2 };

    void Open()
    {
        CoreUI.Show<InBoxUI>();
        game.Wait(0.4f);
    }
}
