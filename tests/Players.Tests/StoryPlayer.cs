using Core;
using Core.UI;
using endpoint;
using net.tamrel.vorsk.schema.user;
using Tamrel.Vorsk.GameData.Model;
using Vorsk.Client;

namespace Vorsk.Players.Tests;

/// <summary>What players of the story do again and again.</summary>
static class StoryPlayer
{
    public const long First = 101010101, Main = 101010501;
    public const long Diamonds = 100001, Ticket = 900001;

    public static bool IsAt<T>(this PlayedGame game) where T : GameScreen =>
        MainUI.Instance is { IsNavigating: false, CurrentScreen: T } && game.CanTouch;

    /// <summary>Chooses a mission on the way that the map, the results and the item locator take.</summary>
    public static void Prepare(this PlayedGame game, long mission)
    {
        MissionChoice.Instance.ChooseMission(App.Tables.GetMissionMaster(mission)!, NavigateTo.WorldSelect,
            static () => CoreUI.Show<StoryPrepUI>(), skipsDialogue: true);
        game.Until(game.IsAt<StoryPrepUI>, "the preparation");
    }

    public static void WaitForBattle(this PlayedGame game) =>
        game.Until(static () => ClientManager.Instance is { ClientTag: > 30 }, "a battle");

    public static void Fight(this PlayedGame game, long mission = First)
    {
        game.Prepare(mission);
        game.Press("StoryPrepUI/StartButton");
        game.WaitForBattle();
    }

    /// <summary>How the player stands, by the server's own word.</summary>
    public static (long Energy, long Gold, long Diamonds, long Experience) Balance(this PlayedGame game)
    {
        ResponseMyInfoT? info = null;
        var message = new MyInfo();
        message.OnResponse += answer => info = answer;
        game.Ask(message);
        return (info!.Energy, info.Gold, info.Gem, info.Exp);
    }
}
