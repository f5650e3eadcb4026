using System.Numerics;
using KelGameLogic;

namespace Vorsk.Client.Tests;

/// <summary>A battle of three players that a server has recorded comes over a bad line to the second of them.</summary>
public sealed class RelayTests : IDisposable
{
    const float FrameSeconds = 1 / 30f, StepSeconds = 0.05f;

    readonly ClientFixture game = new();
    readonly RecordedBattle recorded;
    readonly ClientManager client;
    readonly List<string?> notices = [];
    uint[] teams = [];
    float now;
    int next, mostStepsInAFrame;

    public RelayTests()
    {
        var data = BattleData.Load();
        recorded = RecordedBattle.Get();
        BattleRoomInfoDataManager.Instance.SetBattleRoomInfoData(RecordedBattle.Room());
        game.Scene.Load("BattleScene");
        while (ClientManager.Instance?.GameLogic == null) game.Frame(FrameSeconds);
        client = ClientManager.Instance;
        client.PlayerId = 2;
        client.NoticeChanged += notices.Add;
    }

    public void Dispose() => game.Dispose();

    /// <param name="arrival">When a broadcast that was sent at a time arrives.</param>
    void Play(Func<float, float> arrival, float until)
    {
        if (now == 0) client.GameLogic!.StartBattle(RecordedBattle.Room(teams), client.Worlds);
        for (; now < until; now += FrameSeconds)
        {
            for (; next < RecordedBattle.Length && arrival(next * StepSeconds) <= now; next++)
                client.ReceiveBroadcastData(StepBroadcast.FromJson(recorded.Broadcasts[next], ClientMstDataManager.Instance));
            // Digests take long, and a battle that has gone its own way doesn't come back.
            client.GameLogic!.HashLogging = until - now < 1;
            uint before = client.ClientTag;
            game.Frame(FrameSeconds);
            mostStepsInAFrame = Math.Max(mostStepsInAFrame, (int)(client.ClientTag - before));
        }
    }

    /// <summary>The client fights the server's battle, a few steps behind, and shows everybody where they are.</summary>
    void AssertFollows()
    {
        Assert.InRange(client.ServerTag - client.ClientTag, 3u, 7u);
        for (uint tag = client.ClientTag - 10; tag <= client.ClientTag; tag++)
            Assert.Equal(client.ServerHashes[tag], client.GameLogic!.DigestOf(tag)!.Md5Hex);

        var actors = game.Scene.Get<BattleActors>()!;
        foreach (var unit in client.CurrentGameState!.Objects.ToArray().OfType<UnitState>().Where(unit => !unit.IsDead))
            Assert.InRange(Vector3.Distance(unit.Position.End.OnGround(), actors.Find(unit.Id)!.Transform.LocalPosition), 0, 1);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void FollowsAGoodLineAFewStepsBehind()
    {
        Play(static sent => sent, 15);
        AssertFollows();
        Assert.Empty(notices);
        Assert.False(client.IsInputPaused);
    }

    [Fact]
    public void WaitsThroughASilenceAndMakesUpForItAtOnce()
    {
        // Nothing for six seconds, then all of it at once.
        Play(static sent => sent is > 5 and < 11 ? 11 : sent, 10);
        Assert.Equal("#CONNECTING", client.Notice);
        Assert.True(client.IsInputPaused);
        Play(static sent => sent is > 5 and < 11 ? 11 : sent, 11.5f);
        AssertFollows();
        Assert.False(client.IsInputPaused);
    }

    [Fact]
    public void ALayoutThatAppearsDuringASilenceIsFilledAtOnce()
    {
        Play(static sent => sent > 5 ? float.MaxValue : sent, 10);
        Assert.Equal("#CONNECTING", client.Notice);
        Interface.Current.Screen = new(1280, 720);
        game.Frame(FrameSeconds);
        Assert.Equal(client.Hud!.BattleUILandscape, client.Hud.Current);
        Assert.False(client.Hud.Current.LevelUI.BossHP.Object.ActiveSelf);
    }

    /// <summary>The server has given the battle up and is silent. What is shown last is seen until home stands.</summary>
    [Fact]
    public void WhoLeavesABrokenBattleIsToldNoMoreOfTheLine()
    {
        Play(static sent => sent, 5);
        client.PlayBattleEndAnimation(LogicResult.LOGIC_RESULT_ERROR);
        Play(static _ => float.MaxValue, 10);
        var message = game.Scene.Get<BattleMessages>()!.Object.Find("Message")!;
        Assert.True(message.ActiveSelf);
        client.ClearResources();
        Assert.False(message.ActiveSelf);
    }

    [Fact]
    public void ALateOrderTakesUpABattleThatHasEndedHereAlone()
    {
        Play(static sent => sent is > 9.9f and < 10.5f ? 10.5f : sent, 10.4f);
        client.GameLogic!.EndBattle(LogicResult.LOGIC_RESULT_FAILED);
        Play(static sent => sent is > 9.9f and < 10.5f ? 10.5f : sent, 13);
        AssertFollows();
    }

    [Fact]
    public void CatchesUpInGroupsWhenItComesLate()
    {
        // The first eight seconds come in one bunch.
        Play(static sent => Math.Max(sent, 8), 15);
        Assert.Equal(["#CATCHING_UP", null], notices);
        AssertFollows();
        Assert.InRange(mostStepsInAFrame, client.CatchupGroupCount, client.CatchupGroupCount + 1);
    }

    [Theory]
    [InlineData(1.5f)]
    [InlineData(2.7f)]
    public void OrdersAreInTimeWhileTheClientHurriesAfterTheOthers(float pause)
    {
        Play(sent => Math.Max(sent, pause), pause + 0.1f);
        var order = new PlayerActionData(ClientMstDataManager.Instance, 0, 0, 0, 0, default, client.GetExeTag(client.ClientTag),
            client.ClientTag, isQuickCast: false);
        Assert.True(client.ServerTag > client.ClientTag + 20 && client.Notice == null);
        Assert.True(OrderDelay.IsInTime(order, client.ServerTag));
    }

    [Theory]
    [InlineData(0.3f)]
    [InlineData(1f)]
    public void BunchesNeitherRaceNorFreeze(float bunch)
    {
        Play(sent => MathF.Ceiling(sent / bunch) * bunch, 15);
        Assert.Empty(notices);
        Assert.InRange(mostStepsInAFrame, 1, 2);
        Assert.InRange(client.ClientTag, 270u, 300u);
    }

    [Fact]
    public void TheServersWordEndsTheBattleForTheWholeTeam()
    {
        Play(static sent => sent, 8);
        client.PlayBattleEndAnimation(LogicResult.LOGIC_RESULT_2_STAR);
        Play(static _ => float.MaxValue, 11);
        var end = game.Scene.Get<BattleEndHandler>()!.End;
        Assert.Equal((true, 2), (end.IsVictory, end.Stars));
        Assert.Equal(["figures/kite", "figures/anvil", "figures/lantern"], end.Heroes.Select(hero => hero.Figure.Name));
        Assert.Empty(game.Errors);
    }

    [Theory]
    [InlineData(LogicResult.LOGIC_RESULT_FAILED, 2)]
    [InlineData(LogicResult.LOGIC_RESULT_3_STAR, 0)]
    public void TheSecondTeamSeesTheOppositeEnd(LogicResult result, int stars)
    {
        teams = [1, 2, 2];
        Play(static sent => sent, 2);
        client.PlayBattleEndAnimation(result);
        Play(static _ => float.MaxValue, 5);
        Assert.Equal(stars, game.Scene.Get<BattleEndHandler>()!.End.Stars);
    }

    [Fact]
    public void EachPlayerSeesHowFarTheOthersHaveLoadedUntilThereIsABattleToSee()
    {
        LocalizationManager.Instance.Initialize(SystemLanguage.English);
        var loading = client.LoadingHandler!;
        loading.OnReceiveLoadingData(new() { Entries = [Loaded(1, 199), Loaded(2, 200), Loaded(3, 50)] });
        var cards = loading.GetInChildren<MultiplayerLoadingHandler>()!.PlayerHandlerList;
        Assert.Equal(["Player 1", "Player 2", "Player 3"],
            cards.Select(card => Find(card, "HeroFrame/PlayerNameText").Get<Label>()!.Text));
        Assert.Equal(["LOADING...99%", "LOADING...25%"], cards.Select(card => Find(card, "ProgressBar"))
            .Where(bar => bar.ActiveSelf).Select(bar => bar.Find("ProgressText")!.Get<Label>()!.Text));
        Assert.Equal([false, true, false], cards.Select(card => Find(card, "ReadyText").ActiveSelf));

        loading.OnMultiplayerLoadingFinished();
        Play(static sent => sent, 0.2f);
        Assert.True(loading.Object.ActiveSelf);
        Play(static sent => sent, 0.5f);
        Assert.False(loading.Object.ActiveSelf);

        static LoadingProgressData Loaded(uint player, int parts) => new() { PlayerId = player, Progress = parts, Total = 200 };
        static SceneObject Find(PlayerLoadingIconHandler card, string path) => card.Object.Find(path)!;
    }
}
