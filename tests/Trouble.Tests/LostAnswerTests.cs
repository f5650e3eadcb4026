using System.Collections;
using AppStates;
using Core;
using Core.UI;
using endpoint;
using Tamrel.Vorsk.GameData.Model;
using Vorsk.Client;
using Vorsk.Engine;
using Vorsk.Engine.Tests;

namespace Vorsk.Trouble.Tests;

/// <summary>
/// The first two answers to each request are lost on their way, and the player has it sent again every time. In the end he has
/// what others have, and has paid as much.
/// </summary>
[Collection("Window")]
public sealed class LostAnswerTests(OffscreenWindow screen) : IDisposable
{
    const int Losses = 2;

    readonly string folder = Directory.CreateTempSubdirectory().FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void TheDailyGiftANameTheInboxAndACode() =>
        Compare(static game => game.Follow(File.ReadLines(Path.Join(AppContext.BaseDirectory, "settings.txt"))));

    [Fact]
    public void MissionsThatAreWonForTickets() => Compare(static game =>
    {
        game.Follow(["StoryPrepUI/ClearButton", "ClearPopUpUI/Button1", "MessageBox/Yes", "ClearResultUI/Clear10Button",
            "MessageBox/Yes"]);
    }, static game =>
    {
        const long Ticket = 900001, Energy = 1500001, Anvil = 101;
        game.ComeHome();
        var mission = App.Tables.Of<MissionMaster>()
            .First(static row => row is { Type: MissionTypes.Story, NodeType: MissionTypes.MainNode });
        game.Ask(new DebugAddItem([(Ticket, 50), (Energy, 300)]));
        game.Ask(new DebugUnlockMission(mission.Id));
        game.Ask(new StartMission(mission.Id, 0));
        game.WaitLong();
        game.Ask(new UpdateMissionResult(mission.Id, eval: 3, kill: 1, [Anvil]));
        Missions.Instance.Refresh(mission);
        game.Until(() => Missions.Instance.FindStory(mission.Id) is not null
            && MainUI.Instance is { CurrentScreen: not null, IsNavigating: false }, "the missions");
        MissionChoice.Instance.ChooseMission(mission, NavigateTo.WorldSelect, static () => CoreUI.Show<StoryPrepUI>());
    });

    /// <summary>On a busy machine answers are given up at any time.</summary>
    [Fact]
    public void APressThatABoxHasTakenIsMadeAgain() => screen.Run(window =>
    {
        using var game = new PlayedGame(window, folder);
        App.RoutineManager.StartRoutine(Interrupt());
        game.Follow(["Title/Start", "HomeUI/Inbox"]);

        IEnumerator Interrupt()
        {
            while (game.Input.Touches.Count == 0) yield return null;
            DefaultCallback.OfferRetry("", "", static () => { });
        }
    });

    void Compare(Action<PlayedGame> deeds, Action<PlayedGame>? before = null) => screen.Run(window =>
        Assert.Equal(Play(window, deeds, before, losses: 0), Play(window, deeds, before, Losses)));

    /// <returns>What the player has then, by the server's word.</returns>
    string Play(GameWindow window, Action<PlayedGame> deeds, Action<PlayedGame>? before, int losses)
    {
        using var game = new PlayedGame(window, Path.Join(folder, $"{losses}"));
        before?.Invoke(game);
        game.Mischief.Losses = losses;
        deeds(game);
        // Nothing can be touched while the last answer is on its way.
        game.Until(() => game.CanTouch, "the last answer");
        var items = game.Read("SELECT item, num FROM item ORDER BY item", static row => $"{row.GetInt64(0)}: {row.GetInt64(1)}");
        return $"energy: {game.Read("SELECT energy FROM player").Single()}, {string.Join(", ", items)}";
    }
}
