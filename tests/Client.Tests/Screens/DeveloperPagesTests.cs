using net.tamrel.vorsk.schema.inventory;

namespace Vorsk.Client.Tests;

public sealed class DeveloperPagesTests : IDisposable
{
    readonly PageFixture player = new();

    public void Dispose() => player.Dispose();

    [Fact]
    public void ItemsAreGivenByTheirIdsOrNames()
    {
        player.Server.On<DebugAddItem>(_ => Array.Empty<byte>());
        player.Server.On<GetInventory>(_ => new ResponseGetInventoryT { Items = [] });
        var page = CoreUI.ShowPage<GetItemOverlayPage>();
        player.Wait(0.4f);
        var fields = new List<TextField>();
        page.Object.GetAll(fields);
        (fields[0].Text, fields[1].Text, fields[2].Text) = ("100001", "5", "gol");
        Assert.Equal("Gold", player.Text("Found", 1));
        page.OnGetItem();
        var asked = ((DebugAddItem)player.Server.Asked[0]).Request;
        Assert.Equal((100001, 5, 100002, 0), (asked.ItemId1, asked.Quantity1, asked.ItemId2, asked.Quantity2));
        Assert.False(page.IsShown);
    }

    [Fact]
    public void ARefusalIsToldBeforeThePageThatAsked()
    {
        player.Server.On<DebugAddItem>(_ => NETWORKCONSTANTS.UNKNOWN_ITEM);
        CoreUI.Show<GetItemOverlayPage>();
        player.Wait(0.4f);
        player.Press("Get");
        player.Wait(0.4f);
        Assert.NotNull(player.Box);
        player.Press("Ok");
        Assert.Null(player.Box);
    }

    [Fact]
    public void TheListOfBundlesFollowsWhatIsLoaded()
    {
        AssetBundleManager.Instance.Init(new() { IsFromStreamingAssets = true });
        AssetBundleManager.Instance.SyncLoad<SpriteSheetData>("commonui");
        CoreUI.Show<AssetBundleDebugPopupHandler>();
        player.Wait(0.4f);
        Assert.Equal("Bundle Name: commonui", player.Text("BundleName"));
        AssetBundleManager.Instance.Unload("commonui");
        player.Wait();
        Assert.False(player.Sees("BundleName"));
    }
}
