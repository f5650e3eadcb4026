using System.Collections;
using KelGameLogic;

namespace Vorsk.Client.Tests;

/// <summary>A battle that a server has recorded comes over a bad line.</summary>
[Collection("Battles")]
public sealed class RelayTests : IDisposable
{
    const int Length = 360;
    const uint StepsBetweenProofs = 20;
    const float FrameSeconds = 1 / 60f, StepSeconds = 0.05f;

    readonly ClientFixture client = new();
    readonly ReplayClient manager;
    readonly List<StepBroadcast> recorded = [];
    readonly Dictionary<uint, string> proofs = [];
    readonly List<string?> notices = [];
    int mostStepsInAFrame;

    public RelayTests()
    {
        var data = BattleData.Load();
        var server = new GameLogicFacade(data, isServer: true);
        server.StartBattle(BattleData.Room(), 52);
        for (int i = 0; i < Length; i++)
        {
            if (i == 150) server.Inbox.Add(new(data, server.Heroes[0].Model.MoveActionId, server.Heroes[0].Id, 1, 0, new(3, 3), server.ServerStep - 8, server.ServerStep - 10, false));
            recorded.Add(StepBroadcast.FromJson(server.ProduceBroadcast(), data)!);
            if (server.CurrentStep % StepsBetweenProofs == 0) proofs.Add(server.CurrentStep, GameStateDigest.Of(server.Current).Md5Hex);
        }
        manager = new SceneObject("Client").Add<ReplayClient>();
        manager.NoticeChanged += notices.Add;
        manager.Run(manager.InitFlow());
        client.Frame(FrameSeconds);
    }

    public void Dispose() => client.Dispose();

    /// <param name="arrival">When a broadcast that was sent at a time arrives.</param>
    void Play(Func<float, float> arrival, float seconds)
    {
        int next = 0;
        for (float now = 0; now < seconds; now += FrameSeconds)
        {
            for (; next < Length && arrival(next * StepSeconds) <= now; next++) manager.ReceiveBroadcastData(recorded[next]);
            uint before = manager.ClientTag;
            client.Frame(FrameSeconds);
            mostStepsInAFrame = Math.Max(mostStepsInAFrame, (int)(manager.ClientTag - before));
        }
    }

    /// <summary>The client fights the server's battle, a few steps behind.</summary>
    void AssertFollows()
    {
        Assert.InRange(manager.ServerTag - manager.ClientTag, 3u, 7u);
        uint settled = (manager.ClientTag - 10) / StepsBetweenProofs * StepsBetweenProofs;
        Assert.Equal(proofs[settled], GameStateDigest.Of(manager.GameLogic!.FindState(settled)!).Md5Hex);
    }

    [Fact]
    public void FollowsAGoodLineAFewStepsBehind()
    {
        Play(static sent => sent, 15);
        AssertFollows();
        Assert.Empty(notices);
    }

    [Fact]
    public void WaitsThroughASilenceAndMakesUpForIt()
    {
        // Nothing for six seconds, then all of it at once.
        Play(static sent => sent is > 5 and < 11 ? 11 : sent, 18);
        Assert.Equal(["#CONNECTING", null], notices[..2]);
        AssertFollows();
    }

    [Fact]
    public void CatchesUpInGroupsWhenItComesLate()
    {
        // The first five seconds come in one bunch.
        Play(static sent => Math.Max(sent, 5), 12);
        Assert.Equal(["#CATCHING_UP", null], notices);
        AssertFollows();
        Assert.InRange(mostStepsInAFrame, manager.CatchupGroupCount, manager.CatchupGroupCount + 1);
    }

    [Theory]
    [InlineData(0.3f)]
    [InlineData(1f)]
    public void BunchesNeitherRaceNorFreeze(float bunch)
    {
        Play(sent => MathF.Ceiling(sent / bunch) * bunch, 15);
        Assert.Empty(notices);
        Assert.InRange(mostStepsInAFrame, 1, 2);
        Assert.InRange(manager.ClientTag, 270u, 300u);
    }

    /// <summary>Starts the battle without a server's word.</summary>
    sealed class ReplayClient : ClientManager
    {
        public override IEnumerator InitFlow()
        {
            yield return base.InitFlow();
            GameLogic!.StartBattle(BattleData.Room(), (uint)MaxTagForConnectionLost + 2);
        }
    }
}
