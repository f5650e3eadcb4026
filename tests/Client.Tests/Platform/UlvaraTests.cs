using AppStates;
using tamrel;

namespace Vorsk.Client.Tests;

public sealed class UlvaraTests : IDisposable
{
    readonly ClientFixture game = new();

    public UlvaraTests()
    {
        game.Scene.Templates.Create("CoreUI");
        Ulvara.Instance.SetDelegate(new UlvaraSingleton());
        game.Frame();
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void TheDevelopersMenuReportsAValueOfEveryKind()
    {
        var menu = CoreUI.ShowPage<UlvaraDebugMenu>();
        Press(menu, "Test tracking");
        Assert.Equal(3, game.Reports.Count);
        Assert.Equal("trackEvent(name=event2, category=TEST, value=123)", game.Reports[1]);
        Assert.Contains("\"ulong\":8,\"char\":\"[object System.Char]\",\"float\":10.1,\"double\":11.2,", game.Reports[2]);
        Assert.DoesNotContain("null", game.Reports[2]);

        Ulvara.Instance.Bridge!.SetGuid("77");
        Press(menu, "Menu");
        var platform = CoreUI.Instance!.GetCurrentPage(CoreUI.Layers.Debug)!;
        Assert.StartsWith("guid 77", platform.Object.Find("Panel/LogPanel/LogText")!.Get<Label>()!.Text);
        Press(platform, "Exit");
        Assert.Equal(["onMenuOpened()", "onMenuClosed()"], game.Reports.Skip(4));
    }

    [Theory]
    [InlineData("{}", "DEFAULT, -1")]
    [InlineData("no object", "DEFAULT, -1")]
    [InlineData("""{"rewardId": "gems", "rewardQuantity": 5}""", "gems, 5")]
    public void RewardsAreToldWithWhatIsKnownOfThem(string message, string told)
    {
        Ulvara.Instance.SendMessage("handleAdsCompletedWithReward", message);
        Assert.Equal([$"didCompleteRewardedAd({told})"], game.Reports);
    }

    [Fact]
    public void ReceiptsStayOutOfTheLog()
    {
        Ulvara.Instance.TrackPurchase("gems_1", "EUR", 0.99, "receipt", "signature");
        Assert.Equal(["trackPurchase(productId=gems_1)"], game.Reports);
    }

    [Fact]
    public void WithoutABridgeNothingHappens()
    {
        Ulvara.Instance.Bridge = null;
        Ulvara.Instance.TrackEvent("opened", "Shop");
        Assert.False(Ulvara.Instance.HasOffers());
        Assert.Empty(game.Reports);
    }

    static void Press(CoreUIPage page, string caption)
    {
        var buttons = new List<Button>();
        page.Object.GetAll(buttons);
        buttons.Single(button => button.GetInChildren<Label>()?.Text == caption).Click();
    }
}
