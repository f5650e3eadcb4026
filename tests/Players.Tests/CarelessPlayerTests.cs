using AppStates;
using Core;
using Core.UI;
using endpoint;
using net.tamrel.vorsk.schema.debug;
using Vorsk.Client;
using Vorsk.Engine;
using Vorsk.Engine.Tests;

namespace Vorsk.Players.Tests;

/// <summary>Somebody who presses whatever he sees, twice if he feels like it, while answers get lost.</summary>
[Collection("Window")]
public sealed class CarelessPlayerTests(OffscreenWindow screen) : IDisposable
{
    const int Presses = 2000, PressesPerPage = 40;

    static readonly string[] Pages =
    [
        "ShopUI", "InventoryUI", "DailyMissionUI", "TeamSelectionUI", "InBoxUI", "AchievementUI", "CharacterEditUI", "ShopUI",
        "WeeklyLoginBonusUI",
    ];

    /// <summary>Where he presses: also on what those pages lead to, but not on the way into a battle.</summary>
    static readonly HashSet<Type> Known =
    [
        typeof(ShopUI), typeof(ShopFeatureDealUI), typeof(HeroCrateUI), typeof(HeroCrateDetailUI),
        typeof(GachaUI), typeof(HeroObtainedUI),
        typeof(InventoryUI), typeof(InventoryPopUp), typeof(DailyMissionUI), typeof(InBoxUI), typeof(AchievementUI),
        typeof(WeeklyLoginBonusUI),
        typeof(RewardObtainedUI), typeof(MessageBoxOverlayPage), typeof(TeamSelectionUI), typeof(HeroAcquirePanel),
        typeof(HeroAcquirePopUpUI),
        typeof(CharacterEditUI), typeof(CharacterEditExpUpUI), typeof(CharacterEditUIRankUpUI), typeof(GearUpgradePopUp),
        typeof(SkillUpgradePopUp),
        typeof(UnlockSkillModPopUp), typeof(HeroMoment),
    ];

    readonly string folder = Directory.CreateTempSubdirectory().FullName;
    readonly Random random = new(2026);

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void EverythingIsPaidAndGivenOnceAndWhatHeSeesIsWhatHeHas() => screen.Run(window =>
    {
        using var game = new PlayedGame(window, folder);
        SingleInstances.Set<IStore>(new TestStore());
        game.Press("Title/Start");
        game.Until(game.IsIn<HomeAppState>, "home");
        Give(game);
        int orders = 0;
        IAPManager.Instance.OnVerifyPaymentSuccess += (_, _) => orders++;
        game.Mischief.IsUnsteady = true;
        for (int i = 0; i < Presses; i++)
        {
            if (i % PressesPerPage == 0)
            {
                SeeAll(game);
                CoreUI.Instance!.HideAllPagesByLayer(CoreUI.Layers.Overlay);
                Open(game, Pages[i / PressesPerPage % Pages.Length]);
            }
            PressSomething(game);
        }
        game.Mischief.IsUnsteady = false;
        SeeAll(game);
        Assert.Equal(game.Read("SELECT 1 FROM payment").Count, orders);
        Assert.Equal("[]", File.Exists(Path.Join(folder, "orders.json"))
            ? File.ReadAllText(Path.Join(folder, "orders.json")) : "[]");
        Assert.All(Pages, page =>
        {
            CoreUI.Instance!.HideAllPagesByLayer(CoreUI.Layers.Overlay);
            Open(game, page);
            Settle(game);
            Assert.NotEmpty(Usable(game));
        });
    });

    static void Give(PlayedGame game)
    {
        bool done = false;
        var items = new RequestDebugAddItemT
        {
            ItemId1 = 100001,
            Quantity1 = 20_000,
            ItemId2 = 100003,
            Quantity2 = 500,
            ItemId3 = 800001,
            Quantity3 = 300,
        };
        new Questions().Ask(new Developer<RequestDebugAddGoldT>("debug-add-gold", new() { Quantity = 5_000_000 }), _ =>
            new Questions().Ask(new Developer<RequestDebugAddItemT>("debug-add-item", items), _ => done = true));
        game.Until(() => done, "wealth");
    }

    static void Open(PlayedGame game, string page)
    {
        CoreUI.Instance!.ShowPage(page, CoreUI.Layers.Overlay);
        game.Frames(10);
    }

    void PressSomething(PlayedGame game)
    {
        // Of a lost answer he asks again, since the other button begins the whole game anew.
        if (CoreUI.Instance!.TopmostPage?.Get<CoreUIPage>()?.Layer == CoreUI.Layers.Error) game.Answer(0);
        else if (random.Next(40) == 0) game.PressBack();
        else if (Usable(game) is { Count: > 0 } seen)
        {
            var place = seen[random.Next(seen.Count)].Rect.ScreenCentre();
            game.Tap(place);
            if (random.Next(6) == 0) game.Tap(place);
        }
        game.Frames(random.Next(1, 8));
    }

    static List<Control> Usable(PlayedGame game)
    {
        var controls = game.Pressable();
        controls.RemoveAll(static control => control.GetInParents<CoreUIPage>() is not { } page
            || !Known.Contains(page.GetType()));
        return controls;
    }

    /// <summary>Waits for all answers, with each box answered by its first button.</summary>
    static void Settle(PlayedGame game)
    {
        for (int quiet = 0; quiet < 20; quiet++)
        {
            game.Frames(1);
            if (!game.CanTouch) quiet = 0;
            else if (game.Box is not null)
            {
                game.Answer(0);
                quiet = 0;
            }
        }
    }

    /// <summary>
    /// What he took comes without his waiting for it, and only after some seconds if the first answer was lost.
    /// </summary>
    static void SeeAll(PlayedGame game)
    {
        Settle(game);
        for (int tries = 0; tries < 100 && InDatabase(game) != Shown(); tries++) Settle(game);
        Assert.Equal(InDatabase(game), Shown());
    }

    static string Shown() => Write(App.Player.Inventory.Select(static item => (item.Key, item.Value)));

    static string InDatabase(PlayedGame game) =>
        Write(game.Read("SELECT item, num FROM item", static row => (row.GetInt64(0), row.GetInt64(1))));

    static string Write(IEnumerable<(long Item, long Number)> items) =>
        string.Join(", ", items.Where(static item => item.Number > 0).OrderBy(static item => item.Item)
            .Select(static item => $"{item.Item}: {item.Number}"));

    sealed class Developer<T>(string path, T request) : Message<T, byte[]>(path, request) where T : class;
}
