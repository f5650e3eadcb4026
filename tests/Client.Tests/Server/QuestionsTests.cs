using AppStates;
using net.tamrel.vorsk.schema.user;
using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.Client.Tests;

public sealed class QuestionsTests : IDisposable
{
    readonly ClientFixture game = new();
    readonly AnsweringServer server = new();
    readonly Questions page = new();
    readonly List<string> heard = [];

    public QuestionsTests()
    {
        game.Scene.Templates.Create("CoreUI");
        DefaultCallback.Install();
    }

    public void Dispose() => game.Dispose();

    bool CanTouch => game.Stage.Interface.Pointers.Enabled;

    [Fact]
    public void NothingCanBeTouchedUntilTheAnswerIsThereAndOnlyALongWaitIsSeen()
    {
        server.On<ChangeName>(message => new ResponseChangeNameT { Name = message.Request.NewName });
        server.Holds = true;
        page.Ask(new ChangeName("Kim"), answer => heard.Add(answer.Name));
        game.Frames(2);
        Assert.False(CanTouch);
        Assert.Equal(0, CoreUI.Instance!.GetLayerPageCount(CoreUI.Layers.Overlay));
        game.Frames(3);
        Assert.Equal(1, CoreUI.Instance!.GetLayerPageCount(CoreUI.Layers.Overlay));
        server.LetGo();
        game.Frame();
        Assert.True(CanTouch);
        Assert.Equal(0, CoreUI.Instance!.GetLayerPageCount(CoreUI.Layers.Overlay));
        Assert.Equal(["Kim"], heard);
    }

    [Fact]
    public void RequestsThatFailTogetherShareOneBoxAndAreSentAgainTogether()
    {
        bool works = false;
        server.On<ChangeName>(message => works ? new ResponseChangeNameT { Name = message.Request.NewName } : null);
        page.Ask(new ChangeName("Kim"), answer => heard.Add(answer.Name));
        page.Ask(new ChangeName("Lou"), answer => heard.Add(answer.Name));
        game.Frame();
        Assert.Equal(1, CoreUI.Instance!.GetLayerPageCount(CoreUI.Layers.Error));
        Assert.True(CanTouch);
        works = true;
        CoreUI.Instance.GetCurrentPage(CoreUI.Layers.Error)!.GetInChildren<Button>()!.Click();
        Assert.Equal(["Kim", "Lou"], heard);
    }

    /// <summary>The server says it only once. Else the game would go on with old prices and missions.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void OfNewContentThePlayerHearsThoughNobodyElseIsTold(bool isClosed)
    {
        server.On<ChangeName>(static _ => NETWORKCONSTANTS.DATA_VERSION_MISSMATCH);
        server.Holds = true;
        page.AskQuietly(new ChangeName("Kim"), answer => heard.Add(answer.Name));
        if (isClosed) page.Close();
        server.LetGo();
        Assert.Equal(1, CoreUI.Instance!.GetLayerPageCount(CoreUI.Layers.Error));
    }

    /// <summary>As at midnight, when nobody else may have asked since the server began anew.</summary>
    [Fact]
    public void OfNewContentThePlayerHearsAlsoWhenMissionsAreRefreshed()
    {
        server.On<GetDailyMissions>(static _ => NETWORKCONSTANTS.DATA_VERSION_MISSMATCH);
        Missions.Instance.Refresh(new() { Type = MissionTypes.Daily });
        Assert.Equal(1, CoreUI.Instance!.GetLayerPageCount(CoreUI.Layers.Error));
    }

    [Fact]
    public void AnswersForAClosedPageAreDroppedAndNobodyWaitsForThem()
    {
        server.On<ChangeName>(_ => null);
        server.Holds = true;
        page.Ask(new ChangeName("Kim"), answer => heard.Add(answer.Name));
        page.Close();
        Assert.True(CanTouch);
        server.LetGo();
        Assert.Equal(0, CoreUI.Instance!.GetLayerPageCount(CoreUI.Layers.Error));
        Assert.Empty(heard);
    }
}
