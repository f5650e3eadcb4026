using Core;
using Core.UI;
using endpoint;
using Vorsk.Client;
using Vorsk.Engine;
using Vorsk.Engine.Tests;

namespace Vorsk.Players.Tests;

/// <summary>
/// Somebody who plays the story without patience: he presses while pages move, goes back from everywhere and leaves battles.
/// </summary>
[Collection("Window")]
public sealed class RestlessPlayerTests(OffscreenWindow screen) : IDisposable
{
    const int Presses = 250;
    const long Energy = 1500001;

    static readonly HashSet<Type> Known =
    [
        typeof(WorldSelectUI), typeof(StoryPrepUI), typeof(ClearPopUpUI), typeof(ClearResultUI), typeof(DialogueController),
        typeof(BattleResultsMenuPage), typeof(SinglePlayerBattleContinuePage), typeof(BattleContinueShopPage),
        typeof(MessageBoxOverlayPage),
    ];

    readonly string folder = Directory.CreateTempSubdirectory().FullName;
    readonly Random random = new(2026);

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void ThereIsAlwaysAWayOnAndNothingIsPaidTwice() => screen.Run(window =>
    {
        using var game = new PlayedGame(window, folder);
        game.ComeHome();
        game.WaitForFriends();
        AutoPlayChoice.IsOn = true;
        game.Ask(new DebugAddDiamond());
        game.Ask(new DebugUnlockMission(StoryPlayer.Main));
        game.Ask(new DebugAddItem([(StoryPlayer.Ticket, 20), (Energy, 900)]));
        game.Mischief.IsUnsteady = true;
        for (int i = 0; i < Presses; i++) GoOn(game);
        game.Mischief.IsUnsteady = false;
        game.Until(() =>
        {
            if (game.Box is not null) game.Answer(0);
            LeaveBattles(game);
            GiveUp(game);
            LeaveResults(game);
            return game.CanTouch && game.Box is null && MainUI.Instance is { IsNavigating: false };
        }, "peace");
        // The answer to his last press may still be on its way.
        game.Until(() => KnowsBalance(game), "the game to know what the server knows");
    });

    static bool KnowsBalance(PlayedGame game)
    {
        var own = game.Balance();
        // The game hears late of what comes back by itself.
        return (App.Player.Gold, App.Player.Gem, App.Player.Exp) == (own.Gold, own.Diamonds, own.Experience)
            && own.Energy - App.Player.Energy is >= 0 and <= 2;
    }

    void GoOn(PlayedGame game)
    {
        List<Control> seen = [];
        game.Until(() =>
        {
            LeaveBattles(game);
            seen = Usable(game);
            if (seen.Count > 0) return true;
            // Elsewhere he has nothing to do.
            if (game.CanTouch && ClientManager.Instance is null) game.PressBack();
            return false;
        }, "something to press");
        // Of a lost answer he asks again, since the other button begins the whole game anew.
        if (CoreUI.Instance!.TopmostPage?.Get<CoreUIPage>()?.Layer == CoreUI.Layers.Error) game.Answer(0);
        else if (random.Next(8) == 0) game.PressBack();
        else
        {
            var place = seen[random.Next(seen.Count)].Rect.ScreenCentre();
            game.Tap(place);
            if (random.Next(3) == 0) game.Tap(place);
        }
        game.Frames(random.Next(1, 6));
    }

    /// <summary>He breaks most battles off, loses some and sees few to their end.</summary>
    void LeaveBattles(PlayedGame game)
    {
        if (ClientManager.Instance is not { ClientTag: > 20, PlayerState.HasNoMoreHero: false } battle) return;
        int choice = random.Next(200);
        if (choice == 0) battle.ForceStopGame();
        if (choice == 1) game.Fall();
    }

    /// <summary>A lost battle stands still until he says so.</summary>
    static void GiveUp(PlayedGame game)
    {
        var page = CoreUI.Instance?.TopmostPage;
        if (page?.Get<BattleContinueShopPage>() is not null) game.PressBack();
        else page?.Get<SinglePlayerBattleContinuePage>()?.OnReturnHomeClick();
    }

    /// <summary>They stay until he goes home.</summary>
    static void LeaveResults(PlayedGame game)
    {
        foreach (string button in new[] { "BattleResultsMenuPage/FastForwardButton", "BattleResultsMenuPage/HomeButton" })
            if (game.CanPress(button)) game.Press(button);
    }

    static List<Control> Usable(PlayedGame game)
    {
        var controls = game.Pressable();
        var story = ControlFinder.Find(game.Scene, "Story/Play");
        controls.RemoveAll(control => control.Object != story
            && (control.GetInParents<CoreUIPage>() is not { } page || !Known.Contains(page.GetType())));
        return controls;
    }
}
