namespace Vorsk.Client.Tests;

public sealed class ShowdownTests : IDisposable
{
    readonly TogetherFixture game = new();

    public void Dispose() => game.Dispose();

    PageFixture Home => game.Home;

    void Prepare()
    {
        game.OpenVillains();
        Home.Press("NextButton");
        game.Until(() => MainUI.Instance!.CurrentScreen is ShowDownBattlePrepUI { IsArriving: false });
    }

    [Fact]
    public void EachVillainBeginsInTheEasiestWay()
    {
        var page = game.OpenVillains();
        page.OnDifficultyButtonClicked(3);
        Home.Press("VillainButton", 1);
        var kept = (ShowDownVillainSelectState)MainUI.Instance!.Manager.KeptOf(typeof(ShowDownVillainSelectionUI))!;
        Assert.Null(kept);
        MainUI.Instance.GoBack();
        Home.Wait(0.5f);
        kept = (ShowDownVillainSelectState)MainUI.Instance.Manager.KeptOf(typeof(ShowDownVillainSelectionUI))!;
        Assert.Equal((1, 1, TogetherFixture.Rows.Last().GroupId), (kept.SelectedGroupIndex, kept.Difficulty,
            App.Tables.Of<Tamrel.Vorsk.GameData.Model.MissionMaster>().Find(kept.MissionId)!.GroupId));
    }

    [Fact]
    public void AVillainWhoHasGoneLeavesHisPlaceToTheFirstOne()
    {
        game.OpenVillains();
        Home.Press("VillainButton", 1);
        game.Villains = 1;
        game.OpenVillains();
        Assert.Equal((true, "Kiln"),
            (Home.Sees("Highlight"), LocalizationManager.Instance.GetString(Home.All<Label>("VillainNameText").Single().Key)));
    }

    [Theory]
    [InlineData(10, true)]
    [InlineData(9, false)]
    public void WhoLacksEnergyCantGoOn(int energy, bool canGoOn)
    {
        game.Energy = energy;
        game.OpenVillains();
        game.Until(() => App.Player.Energy == energy);
        Assert.Equal(canGoOn, Home.CanPress("NextButton"));
    }

    [Fact]
    public void WithoutVillainsNothingCanBePressedButBack()
    {
        game.Villains = 0;
        game.OpenVillains();
        Assert.False(Home.CanPress("NextButton"));
        Assert.True(MainUI.Instance!.Back());
    }

    [Fact]
    public void WhoLooksForAPlaceForAHeroIsAskedInPlaceOfTheVillainsName()
    {
        Prepare();
        Home.Press("Hero102");
        Home.Press("UseButton");
        Assert.Equal((true, false), (Home.Sees("Question"), Home.Sees("VillainNameText")));
        Home.Escape();
        Assert.Equal((false, true), (Home.Sees("Question"), Home.Sees("VillainNameText")));
    }

    [Fact]
    public void GoingBackFirstClosesTheMenuOfAHeroOnTheStage()
    {
        Prepare();
        Home.Press("Tap", 2);
        Assert.True(Home.Sees("InfoBtn"));
        Home.Escape();
        Assert.False(Home.Sees("InfoBtn"));
        Assert.True(MainUI.Instance!.CurrentScreen is ShowDownBattlePrepUI { IsArriving: false });
    }

    /// <summary>As from the places where a hero's shards are found.</summary>
    static void ChooseStory() => MissionChoice.Instance.ChooseMission(
        App.Tables.Of<Tamrel.Vorsk.GameData.Model.MissionMaster>().First(static row => row.ZoneId == 1),
        NavigateTo.WorldSelect, static () => CoreUI.Show<StoryPrepUI>());

    [Fact]
    public void WhoLooksAtAnotherMissionPaysForNoVillainUntilHeIsBackThere()
    {
        Prepare();
        ChooseStory();
        Home.Press("BattleButton");
        game.Until(static () => MainUI.Instance!.CurrentScreen is StoryPrepUI { IsArriving: false });
        Assert.Empty(game.Server.Asked.OfType<StartMission>());
        MainUI.Instance!.GoBack();
        Home.Wait(1);
        Home.Press("BattleButton");
        game.AssertFightsAlone();
    }

    /// <summary>As from the places where things for a hero's gear are found.</summary>
    [Fact]
    public void WhoLooksAtAnotherVillainComesBackToHisOwn()
    {
        Prepare();
        CoreUI.Show<ShowDownVillainSelectionUI>();
        game.Until(static () => MainUI.Instance!.CurrentScreen is ShowDownVillainSelectionUI { IsArriving: false });
        game.Until(() => Home.Sees("VillainButton"));
        Home.Press("VillainButton", 1);
        Home.Press("NextButton");
        game.Until(static () => MainUI.Instance!.CurrentScreen is ShowDownBattlePrepUI { IsArriving: false });
        MainUI.Instance!.GoBack();
        game.Until(static () => MainUI.Instance!.CurrentScreen is ShowDownVillainSelectionUI { IsArriving: false });
        MainUI.Instance!.GoBack();
        game.Until(static () => MainUI.Instance!.CurrentScreen is ShowDownBattlePrepUI { IsArriving: false });
        Home.Press("BattleButton");
        game.Until(() => game.Battles.Count > 0);
        var paid = App.Tables.Of<Tamrel.Vorsk.GameData.Model.MissionMaster>()
            .Find(game.Server.Asked.OfType<StartMission>().Single().Request.MissionId);
        Assert.Equal((8501L, 8501u), ((long)paid!.ClientMissionId!, (uint)game.Battles.Single()[0]!));
    }

    /// <summary>He can press on while his team is asked for.</summary>
    [Fact]
    public void WhoChoosesAnotherMissionWhenTheBattleBeginsFightsTheVillainAllTheSame()
    {
        Prepare();
        game.Server.Holds = true;
        OwnTeams.Instance.Load();
        Home.Press("BattleButton");
        ChooseStory();
        game.Until(static () => !MissionChoice.Instance.IsUnderWay);
        game.Server.Holds = false;
        game.Server.LetGo();
        game.AssertFightsAlone();
        Assert.Equal(NavigateTo.ShowDown_Solo, BattleRoomInfoDataManager.Instance.Origin);
    }

    [Fact]
    public void ARefusedBattleAloneIsToldAndCanBeTriedAgain()
    {
        game.Server.On<StartMission>(_ => NETWORKCONSTANTS.ERROR);
        Prepare();
        Home.Press("BattleButton");
        game.Until(() => Home.Box is not null);
        Home.Answer(0);
        game.Server.On<StartMission>(_ => new net.tamrel.vorsk.schema.mission.ResponseStartMissionT());
        for (int i = 0; i < 10; i++) Home.Press("BattleButton");
        game.AssertFightsAlone();
        Assert.Equal(2, game.Server.Asked.OfType<StartMission>().Count());
    }
}
