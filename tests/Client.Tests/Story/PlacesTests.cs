using net.tamrel.vorsk.schema.user;

namespace Vorsk.Client.Tests;

/// <summary>Where an item can be had.</summary>
public sealed class PlacesTests : IDisposable
{
    const long Nails = 500011;

    readonly PageFixture player = new();

    public PlacesTests()
    {
        player.Server.Otherwise = new OfflineServer();
        player.Server.On<MyInfo>(_ => new ResponseMyInfoT { Level = 4, IsFinished = true });
        App.Player.UpdateMyInfo(new() { Level = 4 });
        player.ShowScreen<HomeUI>();
    }

    public void Dispose() => player.Dispose();

    [Fact]
    public void OnlyPlacesThatAreOpenLeadOn()
    {
        GetMore.ShowItemLocator(Nails);
        player.Wait(0.5f);
        var places = player.All<Label>("Location").Select((label, i) => (label.Text, player.CanPress("Btn", i))).ToList();
        Assert.Contains(("Shop", true), places);
        Assert.All(places, static place => Assert.Equal(place.Text == "Shop", place.Item2));
        player.Press("Btn", places.FindIndex(static place => place.Text == "Shop"));
        player.Wait(1);
        Assert.IsType<ShopUI>(MainUI.Instance!.CurrentScreen);
        Assert.False(player.Sees("LocationPopUpUI"));
    }

    [Fact]
    public void AnItemWithoutAPlaceStandsAlone()
    {
        GetMore.ShowItemLocator(-1);
        player.Wait(0.5f);
        Assert.Equal((true, false), (player.Sees("ItemName"), player.Sees("Location")));
    }
}
