using System.Collections;
using net.tamrel.vorsk.schema.user;
using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.Client;

/// <summary>Lets the gallery show pages of heroes: a player with some of everything, and a game without a server that answers them.</summary>
public sealed class HeroSamples : Component
{
    const float PressSeconds = 0.4f;

    IServer former = null!;

    /// <summary>Buttons and tabs that are pressed one after the other once the page is there; any other name answers a box.</summary>
    public string[] Presses { get; set; } = [];

    /// <summary>Heroes whom the player has yet to recruit.</summary>
    public long[] Lacks { get; set; } = [];

    protected override void Created()
    {
        OfflineHeroes.Lacking = Lacks;
        if (!ClientMstDataManager.Instance.IsLoaded) ClientMstDataManager.Instance.Load();
        former = NetworkManager.Instance.Server;
        NetworkManager.Instance.Server = new OfflineServer();
        App.Player.UpdateMyInfo(new ResponseMyInfoT { Level = 27, Gold = 48_250, Gem = 1_320, Energy = 96, EnergyCap = 118 });
        App.Player.UpdateInventory(new()
        {
            Items = [.. App.Tables.Of<ItemMaster>().Where(static item => item.Type is not 1)
                .Select(static (item, i) => new net.tamrel.vorsk.schema.inventory.InventoryItemT { ItemId = item.Id, Num = 3 + i * 7 % 40 })],
        });
    }

    protected override void Started() => Run(Press());

    IEnumerator Press()
    {
        foreach (string name in Presses)
        {
            yield return Wait.Seconds(PressSeconds);
            var pressed = Scene.Find(name);
            if (pressed?.Get<Toggle>() is { } tab) tab.IsOn = true;
            else (pressed?.Get<Button>() ?? CoreUI.Instance?.TopmostPage?.GetInChildren<Button>())?.Click();
        }
    }

    protected override void Removed()
    {
        CoreUI.Instance?.HideAllPages();
        NetworkManager.Instance.Server = former;
    }
}
