using System.Collections;
using net.tamrel.vorsk.schema.inventory;
using net.tamrel.vorsk.schema.user;
using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.Client;

/// <summary>
/// Lets the gallery show pages of heroes: a player with some of everything, and a game without a server that answers them.
/// </summary>
[Needs(typeof(MainScreen))]
public sealed class HeroSamples : Component
{
    const float PressSeconds = 0.4f;

    IServer former = null!;

    /// <summary>
    /// The keys of the screens by way of which the player came there, and of the screen itself; none for a page without home.
    /// </summary>
    public string[] Path { get; set; } = [];

    /// <summary>
    /// Buttons and tabs that are pressed one after the other once the page is there; any other name answers a box.
    /// </summary>
    public string[] Presses { get; set; } = [];

    /// <summary>A page over the screen, by its key.</summary>
    public string Popup { get; set; } = "";

    /// <summary>Heroes whom the player has yet to recruit.</summary>
    public long[] Lacks { get; set; } = [];

    /// <summary>The player's, who has just reached it.</summary>
    public int Level { get; set; } = 27;

    protected override void Created()
    {
        OfflineHeroes.Lacking = Lacks;
        if (!ClientMstDataManager.Instance.IsLoaded) ClientMstDataManager.Instance.Load();
        former = NetworkManager.Instance.Server;
        var info = SamplePlayer.Create();
        info.Level = Level;
        var server = new OfflineServer();
        server.On<MyInfo>(_ => info);
        NetworkManager.Instance.Server = server;
        App.Player.UpdateMyInfo(new ResponseMyInfoT { Level = Level - 1, Energy = 23, EnergyCap = 84 });
        App.UserData.UpdateMyInfo(info);
        App.Player.UpdateInventory(new()
        {
            Items = [.. App.Tables.Of<ItemMaster>().Where(static item => item.Type is not 1)
                .Select(static (item, i) => new InventoryItemT { ItemId = item.Id, Num = 3 + i * 7 % 40 })],
        });
    }

    protected override void Started()
    {
        if (Path.Length > 0) Get<MainScreen>()!.Open(Path);
        Run(Press());
    }

    IEnumerator Press()
    {
        yield return null;
        if (Popup.Length > 0) CoreUI.Instance!.ShowPage(Popup, Core.UI.CoreUI.Layers.Overlay);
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
