namespace Vorsk.Client.Tests;

public sealed class MissionPieceTests : IDisposable
{
    readonly PageFixture game = new();

    public MissionPieceTests()
    {
        var root = new SceneObject("Root");
        root.Add<EventSystem>();
        root.Add<RoutineManager>();
        root.Add<App>();
    }

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(3, 1103)]
    [InlineData(1104, 1104)]
    [InlineData(-1, 1107)]
    public void AMissionIsChosenByItsBattleOrItsPlace(int pressed, uint battle)
    {
        Panel().OnMissionSelectClick(pressed);
        Assert.Equal(battle, BattleRoomInfoDataManager.Instance.Data.MissionID);
    }

    [Fact]
    public void APanelOfMissionsUnfoldsAndFolds()
    {
        var panel = Panel();
        var missions = panel.Object.Find("Missions")!.Get<CanvasGroup>()!;
        List<float> seen = [missions.Alpha];
        for (int i = 0; i < 2; i++)
        {
            panel.OnMissionPanelClick();
            game.Wait(0.5f);
            seen.Add(missions.Alpha);
        }
        Assert.Equal([0, 1, 0], seen);
    }

    [Theory]
    [InlineData(4, false)]
    [InlineData(5, true)]
    public void SomeThingsWaitForAStepOfTheStory(int reached, bool isThere)
    {
        SingleInstances.Get<Preferences>().Set("ProgressionValue", reached);
        Assert.Equal(isThere,
            new SceneObject("Gate").Add<HackMissionUnlock>(static gate => gate.ProgressionValue = 5).Object.ActiveSelf);
    }

    MissionSelectUI Panel()
    {
        var page = game.Scene.Templates.Create("PieceMissions", CoreUI.Instance!.Object);
        game.Wait();
        return page.Get<MissionSelectUI>()!;
    }
}
