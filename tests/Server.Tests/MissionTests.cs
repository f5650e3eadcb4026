namespace Vorsk.Server.Tests;

public sealed class MissionTests
{
    const long First = 101010101, Second = 101010201;

    [Fact]
    public async Task A_won_mission_pays_and_opens_the_next()
    {
        await using var world = new TestServer();
        using var player = await world.Join();
        await player.Ask(new StartMission(First, 0));
        Assert.Equal(60, (await player.Ask(new MyInfo()))!.Energy);
        world.Clock.Wait(TimeSpan.FromMinutes(1));
        var result = (await player.Ask(new UpdateMissionResult(First, eval: 3, kill: 12, [101, 301, 401])))!;
        Assert.Equal([Second], result.OpenedMisssionList);
        Assert.Equal(240, result.Gold);
        Assert.Equal(540, (await player.Ask(new MyInfo()))!.Gold);
        Assert.All((await player.Ask(new GetCompactHeroList()))!.HeroList, hero => Assert.Equal(40, hero.Exp));
        var chapters = (await player.Ask(new GetStoryMissions(1)))!.ChapterList;
        Assert.Equal([First, Second], chapters[0].MissionList.Select(mission => mission.Id));
        Assert.Equal(3, chapters.Count);
    }
}
