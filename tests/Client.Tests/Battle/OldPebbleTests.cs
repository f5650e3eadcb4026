using KelGameLogic;

namespace Vorsk.Client.Tests;

public sealed class OldPebbleTests
{
    public OldPebbleTests() => SingleInstances.Isolate();

    /// <summary>He is told to guard him.</summary>
    [Theory]
    [InlineData(4208)]
    [InlineData(6208)]
    public void WhoOnlyWaitsLosesHim(uint mission)
    {
        var data = BattleData.Load();
        Assert.All<uint[]>([[101, 201, 301], [202, 102, 303], [403, 302, 401]], team =>
        {
            var battle = new GameLogicFacade(data);
            battle.StartBattle(TrialRoom.Create(data, mission, team, autoPlay: false), snapshotCount: 4);
            while (battle.IsRunning) battle.StepTo(battle.ServerStep++);
            Assert.Equal(LogicResult.LOGIC_RESULT_FAILED, battle.Result);
        });
    }
}
