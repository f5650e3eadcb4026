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
        Assert.False(game.CanPress("ClaimButton"));
        game.Wait(0.6f);
        Assert.Equal(["Plum", "Clear ticket"], game.All<Label>("ItemName").Select(name => name.Text));
        game.Press("ClaimAllButton");
        game.Wait(0.6f);
        Assert.Equal((true, false, false),
            (game.Sees("GiftTabEmptyText"), game.CanPress("ClaimAllButton"), game.Sees("GiftBadge")));
        Assert.Empty(gifts);
    }

    /// <summary>They came back for a moment, and could be taken again.</summary>
    [Fact]
    public void WhoTakesAllWhileOneStillLeavesSeesNoneAgain()
    {
        Open();
        game.Press("ClaimButton");
        game.Wait(0.2f);
        game.Press("ClaimAllButton");
        for (int i = 0; i < 10; i++)
        {
            game.Wait(0.05f);
            Assert.DoesNotContain(game.All<Control>("ClaimButton"), static button => button.Usable);
        }
    }

    [Fact]
    public void MoreGiftsThanTheServerTellsOfAtOnceFollowTheFirst()
    {
        gifts.AddRange(Enumerable.Range(0, 48).Select(i => Gift($"{i}", 800001)));
        Open();
        game.Press("ClaimAllButton");
        game.Wait(0.6f);
        Assert.Single(game.All<Label>("ItemName"));
    }

    [Fact]
    public void AGiftThatExpiredMeanwhileIsToldAndGone()
    {
        Open();
        gifts.RemoveAt(0);
        game.Press("ClaimButton");
        Assert.Contains("too late", game.BoxText);
        game.Answer(0);
        Assert.Equal(2, game.All<Label>("ItemName").Count);
    }

    [Fact]
    public void AListThatComesWhileAGiftLeavesIsShown()
    {
        Open();
        game.Press("ClaimButton");
        game.Wait(0.2f);
        game.Server.On<ClaimAllGift>(static _ => NETWORKCONSTANTS.GIFT_EXPIRED);
        gifts.RemoveAt(0);
        game.Press("ClaimAllButton");
        game.Answer(0);
        game.Wait(0.6f);
        Assert.Single(game.All<Label>("ItemName"));
    }

    [Fact]
    public void AnInboxThatCouldntBeReadLeavesHomesMark()
    {
        game.Server.Otherwise = new OfflineServer();
        game.ShowScreen<HomeUI>();
        ((HomeUI)MainUI.Instance!.CurrentScreen!).SetInBoxNotification(true);
        game.Server.On<GetGiftList>(_ => NETWORKCONSTANTS.ERROR);
        Open();
        game.Answer(0);
        game.Escape();
        Assert.False(game.Sees("GiftContent"));
        Assert.NotNull(ControlFinder.Find(game.Scene, "Inbox/Badge"));
    }

    [Fact]
    public void WhoLeavesBeforeTheNextGiftsComeKeepsHomesMark()
    {
        game.Server.Otherwise = new OfflineServer();
        game.ShowScreen<HomeUI>();
        gifts.AddRange(Enumerable.Range(0, 48).Select(i => Gift($"{i}", 800001)));
        Open();
        game.Press("ClaimAllButton");
        game.Escape();
        Assert.False(game.Sees("GiftContent"));
        Assert.NotNull(ControlFinder.Find(game.Scene, "Inbox/Badge"));
    }

    [Fact]
    public void NothingStaysBlockedWhenThePageIsClosedInAMotion()
    {
        Open();
        game.Press("ClaimButton");
        game.Escape();
        Assert.Equal((false, true), (game.Sees("GiftContent"), game.CanTouch));
        Open();
        Assert.True(game.CanPress("ClaimButton"));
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
