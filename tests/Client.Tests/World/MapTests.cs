using net.tamrel.vorsk.schema.mission;
using net.tamrel.vorsk.schema.user;
using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.Client.Tests;

/// <summary>The map of the story, pressed as players do.</summary>
public sealed class MapTests : IDisposable
{
    readonly PageFixture player = new();

    public MapTests()
    {
        var root = new SceneObject("App");
        root.Add<EventSystem>();
        root.Add<RoutineManager>();
        player.Server.Otherwise = new OfflineServer();
        player.Server.On<MyInfo>(_ => new ResponseMyInfoT { Level = 5, Energy = 60, EnergyCap = 60, IsFinished = true });
        player.Server.On<GetStoryMissions>(asked => Won(asked.Request.Difficulty == 1 ? 5 : 0));
    }

    public void Dispose() => player.Dispose();

    /// <summary>So many missions are won, and the next one is open; a difficulty without any is closed.</summary>
    static ResponseGetStoryMissionsT Won(int won) => new()
    {
        ChapterList =
        [
            new()
            {
                MissionList = [.. App.Tables.Of<MissionMaster>()
                    .Where(static row => row is { Type: MissionTypes.Story, Difficulty: 1 })
                    .Take(won > 0 ? won + 1 : 0).Select((row, i) => new StoryMissionT { Id = row.Id, Eval = i < won ? 2 : 0 })],
            },
        ],
    };

    void Open()
    {
        player.ShowScreen<WorldSelectUI>();
        player.Wait(0.5f);
    }

    [Fact]
    public void APressOnAWayPreparesItsNextMission()
    {
        Open();
        Assert.Equal((true, false, false), (player.CanPress("Easy"), player.CanPress("Medium"), player.CanPress("Hard")));
        player.Press("Panel3");
        player.Until(static () => MainUI.Instance!.CurrentScreen is StoryPrepUI);
        Assert.Equal(6, BattleRoomInfoDataManager.Instance.Mission!.ZoneId);
    }

    /// <summary>The mission is prepared a moment later, in place of the map, and the talk would never have ended.</summary>
    [Fact]
    public void ATalkThatWasPressedRightAfterAMissionGoesWithTheMap()
    {
        Open();
        player.All<Button>("Panel3")[0].Click();
        player.All<Button>("Panel1")[0].Click();
        Assert.True(player.Sees(nameof(DialogueController)));
        player.Until(static () => MainUI.Instance!.CurrentScreen is StoryPrepUI { IsArriving: false });
        player.Wait(0.5f);
        Assert.False(player.Sees(nameof(DialogueController)));
        Assert.Empty(player.Errors);
    }

    [Fact]
    public void TheMapOpensInTheEasiestDifficulty()
    {
        player.Server.On<GetStoryMissions>(_ => Won(5));
        Open();
        player.Press("Hard");
        CoreUI.Instance!.HideAllPages();
        player.Wait(0.5f);
        Open();
        Assert.True(player.All<Toggle>("Easy")[0].IsOn);
    }

    [Fact]
    public void AListThatDoesNotComeCanBeAskedForAgain()
    {
        player.Server.On<GetStoryMissions>(_ => null);
        Open();
        Assert.NotNull(player.Box);
        Assert.False(player.Sees("Panel2"));
        player.Server.On<GetStoryMissions>(_ => Won(1));
        player.Answer(0);
        Assert.True(player.Sees("Panel2"));
    }

    [Fact]
    public void AnAnswerAfterTheScreenHasGoneChangesNothing()
    {
        (MainUI.Instance ?? CoreUI.ShowPage<MainUI>()).Open(nameof(HomeUI), nameof(WorldSelectUI));
        player.Wait(0.5f);
        player.Server.Holds = true;
        player.Press("Easy");
        CoreUI.Show<WorldSelectUI>();
        MainUI.Instance!.GoBack();
        player.Wait(1);
        player.Server.LetGo();
        player.Wait();
        Assert.IsType<HomeUI>(MainUI.Instance.CurrentScreen);
        Assert.Empty(player.Errors);
    }

    [Fact]
    public void InALyingWindowWaysLeadToTheChaptersAboveAndBelow()
    {
        Open();
        Assert.False(IsSeen("Below"));
        Interface.Current.Screen = new(1280, 720);
        player.Wait();
        string[] seen = [.. new[] { "Below", "Below", "Above" }.Select(way =>
        {
            player.Press(way, player.All<Control>(way).FindIndex(IsInWindow));
            player.Wait(0.5f);
            return player.All<Label>("ZoneTitle").Single(IsInWindow).Text;
        })];
        Assert.Equal(["Pine Terraces", "The Works", "Pine Terraces"], seen);

        bool IsSeen(string way) => player.All<Control>(way)[0].GetInParents<CanvasGroup>()!.Alpha > 0;

        static bool IsInWindow(InterfaceComponent part) => part.Rect.ScreenCentre().Y is > 0 and < 720;
    }

    [Fact]
    public void AMapThatIsLaidDownStandsAtOneChapter()
    {
        Open();
        var map = player.All<ScrollView>("WorldPage")[0];
        map.NormalizedPosition = new(0, 0.35f);
        player.Wait();
        Interface.Current.Screen = new(1280, 720);
        player.Wait();
        // At the second of three.
        Assert.Equal(0.5f, map.NormalizedPosition.Y, 0.01f);
    }

    /// <summary>Elsewhere the missions lie under what stands above the map.</summary>
    [Fact]
    public void AMapInALyingWindowRestsOnlyAtItsChapters()
    {
        Open();
        Interface.Current.Screen = new(1280, 720);
        player.Wait();
        var map = player.All<ScrollView>("WorldPage")[0];
        player.Drag("Panel2", new(0, 200));
        player.Wait(0.5f);
        Assert.Equal(0.5f, map.NormalizedPosition.Y, 0.01f);
        Interface.Current.Input.Hover(new(640, 360));
        Interface.Current.Input.Roll(new(0, 1));
        player.Wait(0.5f);
        Assert.Equal(1, map.NormalizedPosition.Y, 0.01f);
    }

    [Fact]
    public void WorldsAreTurnedOneByOneHoweverQuicklyTheyArePaged()
    {
        App.Tables.Set<WorldMaster>([.. App.Tables.Of<WorldMaster>(),
            new() { Id = 2, Name = "#world_name_1", MissionType = MissionTypes.Story }]);
        App.Tables.Set<MissionMaster>(
        [
            .. App.Tables.Of<MissionMaster>(),
            .. App.Tables.Of<MissionMaster>().Where(static row => row.Type == MissionTypes.Story)
                .Select(static row => row with
                {
                    Id = row.Id + 1_000_000,
                    WorldId = 2,
                    ChapterId = row.ChapterId + StoryProgress.ChaptersPerWorld,
                }),
        ]);
        Open();
        player.Press("RightButton");
        player.Press("RightButton");
        player.Wait(1);
        Assert.Equal("World 2", player.Text("Title"));
        Assert.Single(player.All<WorldProgressionPanel>("WorldPage"));
        player.Press("RightButton");
        player.Wait(1);
        Assert.Equal("World 1", player.Text("Title"));
        Assert.True(player.CanPress("Panel3"));
    }
}
