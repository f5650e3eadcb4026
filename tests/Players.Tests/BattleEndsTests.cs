using Core;
using endpoint;
using Vorsk.Client;
using Vorsk.Engine;
using Vorsk.Engine.Tests;

namespace Vorsk.Players.Tests;

/// <summary>However a battle ends, the player goes on from where he expects to, and all is paid and given once.</summary>
[Collection("Window")]
public sealed class BattleEndsTests(OffscreenWindow screen) : IDisposable
{
    const int Energy = 66, Cost = 6, Gold = 300, Reward = 240, Diamonds = 50, Price = 20, Experience = 6;

    readonly string folder = Directory.CreateTempSubdirectory().FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    void Play(Action<PlayedGame> story) => screen.Run(window =>
    {
        using var game = new PlayedGame(window, folder);
        game.ComeHome();
        game.WaitForFriends();
        AutoPlayChoice.IsOn = true;
        game.Ask(new DebugAddDiamond(Diamonds));
        story(game);
    });

    /// <summary>What the server says of the player.</summary>
    static void Holds(PlayedGame game, long energy, long gold, long diamonds, long experience)
    {
        var own = game.Balance();
        Assert.Equal((gold, diamonds, experience), (own.Gold, own.Diamonds, own.Experience));
        // Some comes back while a busy machine plays.
        Assert.InRange(own.Energy, energy, energy + Cost - 1);
    }

    [Fact]
    public void ABattleThatWasLeftOrFailedLeadsHome() => Play(game =>
    {
        game.Fight();
        game.Follow(["Menu/SettingButton", "MainPage/ExitButton", "ConfirmPage/Confirm"]);
        game.Until(game.IsAt<HomeUI>, "home");
        Holds(game, Energy - Cost, Gold, Diamonds, 0);

        game.Prepare(StoryPlayer.First);
        // Nobody can fight in a room like this.
        EventCallback spoil = (_, _, _) => BattleRoomInfoDataManager.Instance.Data.PlayerInfoDataList = null!;
        App.EventSystem.Subscribe(ConstEvents.Home_BattlePressed, spoil);
        game.Press("StoryPrepUI/StartButton");
        game.Until(() => game.Box is not null, "a box");
        App.EventSystem.Unsubscribe(ConstEvents.Home_BattlePressed, spoil);
        game.Answer(0);
        game.Until(game.IsAt<HomeUI>, "home");
        Holds(game, Energy - 2 * Cost, Gold, Diamonds, 0);
    });

    [Fact]
    public void WhoGivesUpComesHomeOrPreparesOnceMore() => Play(game =>
    {
        game.Fight();
        game.Fall();
        game.Press("SPContPage/ReturnHomeButton");
        game.Until(game.IsAt<HomeUI>, "home");
        game.Fight();
        game.Fall();
        game.Press("SPContPage/ReturnBattlePrepButton");
        game.Until(game.IsAt<StoryPrepUI>, "the preparation");
        Assert.Equal(["HomeUI", "WorldSelectUI"], MainUI.Instance!.BackList);
        Holds(game, Energy - 2 * Cost, Gold, Diamonds, 0);
    });

    [Fact]
    public void WhoChangesHisTeamAfterAShowdownFindsTheSameVillain() => Play(game =>
    {
        game.Ask(new DebugAddPlayerLevel(20));
        foreach (string button in new[] { "HomeUI/ShowDown", "ShowDown/Play", "ShowDownVillainSelectionUI/NextButton",
            "ShowDownBattlePrepUI/BattleButton" }) game.Press(button);
        game.WaitForBattle();
        uint villain = ClientManager.Instance!.GameLogic!.Room.MissionID;
        game.Fall();
        game.Press("SPContPage/ReturnBattlePrepButton");
        game.Until(game.IsAt<ShowDownBattlePrepUI>, "the preparation");
        game.Press("ShowDownBattlePrepUI/BattleButton");
        game.WaitForBattle();
        Assert.Equal(villain, ClientManager.Instance!.GameLogic!.Room.MissionID);
    });

    [Fact]
    public void WhoGetsUpCanWinAndGoOnAlthoughEveryAnswerIsLostOnce() => Play(game =>
    {
        game.Prepare(StoryPlayer.First);
        game.Mischief.Lose("start-mission", "refused connection");
        game.Until(() => game.CanPress("StoryPrepUI/StartButton"), "the team");
        var start = ControlFinder.Find(game.Scene, "StoryPrepUI/StartButton")!.Get<Button>()!;
        for (int i = 0; i < 10; i++) start.Click();
        game.Answer(0);
        game.WaitForBattle();

        game.Mischief.Lose("battle-continue", "refused connection");
        game.Fall();
        game.Press("SPContPage/ContinueBattleButton");
        game.Answer(0);
        game.Answer(0);
        game.Until(() => game.Scene.Get<SinglePlayerBattleContinuePage>() is null, "the battle");
        Holds(game, Energy - Cost, Gold, Diamonds - Price, 0);

        game.Mischief.Lose("end-mission", "refused connection");
        game.Mischief.Cut();
        game.Until(() => game.Box is not null, "the end");
        game.Answer(0);
        game.Press("BattleResultsMenuPage/FastForwardButton");
        Holds(game, Energy - Cost, Gold + Reward, Diamonds - Price, Experience);
        game.Press("BattleResultsMenuPage/NextButton");
        game.Until(game.IsAt<StoryPrepUI>, "the next mission");
        Assert.Equal(2, BattleRoomInfoDataManager.Instance.Mission!.ZoneId);
        game.WaitForFriends();
    });

    [Fact]
    public void AGameThatEndsInABattleBeginsAtHome()
    {
        Play(game => game.Fight());
        Play(game =>
        {
            Holds(game, Energy - Cost, Gold, 2 * Diamonds, 0);
            game.Fight();
        });
    }

    [Fact]
    public void AQuickClearIsPaidOnceAndARefusalLeavesAllAsItWas() => Play(game =>
    {
        game.Ask(new DebugUnlockMission(StoryPlayer.Main));
        game.Ask(new DebugAddItem([(StoryPlayer.Ticket, 2)]));
        game.Ask(new StartMission(StoryPlayer.Main, 0));
        game.WaitLong();
        game.Ask(new UpdateMissionResult(StoryPlayer.Main, eval: 3, kill: 0, []));
        game.Ask(Refreshed());
        game.Prepare(StoryPlayer.Main);
        var before = game.Balance();

        game.Mischief.Lose("blitz-mission", "refused connection");
        Clear();
        game.Answer(0);
        game.Press("ClearResultUI/Button");
        Assert.Equal(1, QuickClear.Tickets);
        Assert.Equal(before.Experience + Cost, game.Balance().Experience);

        game.Mischief.Spoil("blitz-mission", "refusal");
        Clear();
        game.Answer(0);
        game.Until(() => game.CanPress("StoryPrepUI/StartButton"), "the preparation");

        void Clear()
        {
            game.Press("StoryPrepUI/ClearButton");
            game.Press("ClearPopUpUI/Button1");
            game.Answer(0);
        }
    });

    [Fact]
    public void AConnectionThatIsLostAtHomeComesBackWhenThePlayerWantsIt() => Play(game =>
    {
        game.Mischief.Cut();
        game.Until(() => game.Box is not null, "a box");
        Assert.False(ConnectorManager.Instance.IsReady);
        game.WaitForFriends();
    });

    /// <summary>The map asks for this whenever it opens.</summary>
    static GetStoryMissions Refreshed()
    {
        var message = new GetStoryMissions(1);
        message.OnResponse += static list => Missions.Instance.Take(list, 1);
        return message;
    }
}
