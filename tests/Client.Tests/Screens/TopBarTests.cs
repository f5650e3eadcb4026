using net.tamrel.vorsk.schema.user;

namespace Vorsk.Client.Tests;

public sealed class TopBarTests
{
    [Fact]
    public void AnAnswerFromBeforeAPurchaseDoesntGiveTheDiamondsBack()
    {
        using var player = new PageFixture();
        Queue<long> diamonds = new([20, 20, 5]);
        player.Server.Otherwise = new OfflineServer();
        player.Server.On<MyInfo>(_ => new ResponseMyInfoT { Level = 5, Gem = diamonds.Dequeue() });
        player.ShowScreen<HomeUI>();
        player.Server.Holds = true;
        player.Scene.Get<TopBarUI>()!.UpdateInfo();
        NetworkManager.Instance.DiffResponse(new() { Item = [new() { ItemId = 100001, Number = 5 }] });
        player.Server.Holds = false;
        player.Server.LetGo();
        Assert.Equal(5, App.Player.Gem);
        Assert.Empty(diamonds);
    }

    [Fact]
    public void ANameThatTheServerTellsIsShownAtOnce()
    {
        using var player = new PageFixture();
        player.Server.Otherwise = new OfflineServer();
        player.Server.On<MyInfo>(static _ => new ResponseMyInfoT { Name = "Saltmarsh", Level = 5 });
        player.ShowScreen<HomeUI>();
        Assert.Contains("Saltmarsh", player.All<Label>("Name").Select(static label => label.Text));
    }
}
