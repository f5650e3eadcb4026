using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.Client.Tests;

/// <summary>The map of a game without a server, for those who try things out.</summary>
public sealed class OfflineMapTests : IDisposable
{
    readonly PageFixture home = new();

    public void Dispose() => home.Dispose();

    [Fact]
    public void EachTryOpensTheNextMissionOfTheStory()
    {
        home.Server.Otherwise = new OfflineServer();
        home.ShowScreen<WorldSelectUI>();
        long[] story = [.. App.Tables.Of<MissionMaster>().Where(static row => row is { Type: MissionTypes.Story, Difficulty: 1 })
            .Select(static row => row.Id).Order()];
        for (int opened = 1; opened < 4; opened++)
        {
            home.Wait(0.5f);
            Assert.Equal(story[..opened], story.Where(static id => Missions.Instance.FindStory(id) is not null));
            home.Scene.Get<WorldSelectUI>()!.TestProgression();
        }
        Assert.Empty(home.Errors);
    }
}
