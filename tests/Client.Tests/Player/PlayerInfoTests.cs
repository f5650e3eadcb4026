using net.tamrel.vorsk.schema;
using net.tamrel.vorsk.schema.inventory;
using net.tamrel.vorsk.schema.user;
using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.Client.Tests;

public sealed class PlayerInfoTests : IDisposable
{
    readonly ClientFixture game = new();
    readonly List<string> heard = [];

    public PlayerInfoTests()
    {
        App.UserData.Game.InitPlayerInfo();
        App.Player.ProcessInfoChange += () => heard.Add("info");
        App.Player.ProcessInventoryChange += () => heard.Add("inventory");
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void AChangeOfGoldIsAChangeOfBoth()
    {
        NetworkManager.Instance.DiffResponse(new() { Item = [new() { ItemId = 100002, Number = 750 }] });
        Assert.Equal((750, 750), (App.Player.Gold, App.Player.GetInventoryNum(100002)));
        Assert.Equal(["info", "inventory"], heard);
    }

    [Fact]
    public void ANewLevelBringsItsEnergyCapAndKeepsWhatWasThereForTheNotice()
    {
        App.Tables.Set<PlayerLevelMaster>([new() { Level = 1, MaxEnergy = 60 }, new() { Level = 2, MaxEnergy = 62 }]);
        App.Player.UpdateMyInfo(new ResponseMyInfoT { Level = 1, Energy = 20, EnergyCap = 60, FlowVersion = -1 });
        Assert.Equal(-1, App.Player.FlowVersion);
        NetworkManager.Instance.DiffResponse(new()
        {
            Level = [new SimpleDiffMessageT { Current = 2 }],
            Energy = [new EnergyDiffMessageT { CurValue = 82 }],
        });
        Assert.Equal((82, 62, 20, 60),
            (App.Player.Energy, App.Player.EnergyCap, App.Player.LastEnergy, App.Player.LastEnergyCap));
    }

    [Fact]
    public void TheFirstLevelThatIsHeardOfHasGrownFromNothing()
    {
        App.Player.UpdateMyInfo(new ResponseMyInfoT { Level = 9, Energy = 30, EnergyCap = 82 });
        Assert.Equal((30, 82), (App.Player.LastEnergy, App.Player.LastEnergyCap));
    }

    [Fact]
    public void OfAnItemThatIsListedTwiceTheLastEntryHolds()
    {
        App.Player.UpdateInventory(new ResponseGetInventoryT
        {
            Items = [new() { ItemId = 7, Num = 1 }, new() { ItemId = 7, Num = 3 }],
        });
        Assert.Equal((3, 0), (App.Player.GetInventoryNum(7), App.Player.GetInventoryNum(8)));
    }
}
