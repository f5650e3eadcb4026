using System.Text.RegularExpressions;

namespace KelGameLogic.Tests;

/// <summary>What a server and its clients tell each other.</summary>
public class BroadcastTests
{
    const uint SnapshotCount = 24;

    readonly TestBattle battle = new();
    GameLogicFacade Logic => battle.Logic;

    PlayerActionData Command(uint exeTag, uint target = 0) =>
        new(battle.Data, 7, 5, 1, target, new(FInt.Half, -2), exeTag, sendTag: 3, isQuickCast: true);

    [Theory]
    [InlineData(0, """{"action_id":7,"owner_id":5,"exe_tag":9,"player_id":1,"send_tag":3,"is_quick_cast":true"""
        + ""","target_pos":{"x":2048,"y":-8192}}""")]
    [InlineData(8, """{"action_id":7,"owner_id":5,"exe_tag":9,"player_id":1,"send_tag":3,"is_quick_cast":true,"target_id":8}""")]
    public void ACommandTravelsWithItsTargetOrItsPosition(uint target, string json)
    {
        var command = Command(9, target);
        Assert.Equal(json, command.ToJson());
        var read = PlayerActionData.FromJson(json, battle.Data)!;
        Assert.Equal(json, read.ToJson());
        Assert.True(read.IsCreatedByPlayer);
        Assert.Equal(target == 0, read.SameAs(command));
    }

    [Fact]
    public void ABroadcastTravelsWithCommandsAndHashes()
    {
        string json = new StepBroadcast(12, [Command(9, 8)], new Dictionary<uint, string> { [11] = "ab" }).ToJson();
        Assert.Equal($$"""{"Data":[{{Command(9, 8).ToJson()}}],"ServerTag":12,"Hashes":[{"Tag":11,"Hash":"ab"}]}""", json);
        Assert.Equal(json, StepBroadcast.FromJson(json, battle.Data)!.ToJson());
        Assert.Equal("""{"Data":[],"ServerTag":0}""", StepBroadcast.FromJson("{}", battle.Data)!.ToJson());
    }

    [Fact]
    public void ANumberMayBeWrittenWithAFractionOfNothing()
    {
        string json = new StepBroadcast(12, [Command(9), Command(9, 8)], new Dictionary<uint, string> { [11] = "ab" }).ToJson();
        string longer = Regex.Replace(json, @"(?<=:)-?\d+", "$0.0");
        Assert.NotEqual(json, longer);
        Assert.Equal(json, StepBroadcast.FromJson(longer, battle.Data)!.ToJson());
    }

    [Fact]
    public void ACommandCanBeTakenBack()
    {
        PlayerActionData kept = Command(6), taken = Command(6);
        foreach (var command in (PlayerActionData[])[kept, taken]) Logic.Inbox.Add(command);
        Logic.Inbox.Remove(taken);
        Logic.Inbox.Remove(Command(7));
        Assert.Equal([kept], Logic.Inbox.ActionsAt(6));
        Assert.Equal(6u, Logic.Inbox.EarliestPendingTag);
        Assert.Equal("action id 7 owner 5 player 1 target 8 target pos 0.5,-2", Command(6, 8).ToString());
    }

    [Fact]
    public void AClientKeepsExactlyWhatTheServerExecuted()
    {
        var inbox = Logic.Inbox;
        foreach (uint tag in (uint[])[4, 6, 8]) inbox.Add(Command(tag));
        Assert.Empty(Logic.ReceiveBroadcast(new(9, [])));
        Assert.Equal([6u, 8u], Logic.ReceiveBroadcast(new(9, [Command(5), Command(8)])).Select(command => command.ExeTag));
        Assert.Equal((1, 1, 0, 1, 4u), (inbox.ActionsAt(4).Count, inbox.ActionsAt(5).Count, inbox.ActionsAt(6).Count,
            inbox.ActionsAt(8).Count, inbox.EarliestPendingTag));
        inbox.AdvancePast(5);
        Assert.Equal(8u, inbox.EarliestPendingTag);
        inbox.AdvancePast(8);
        Assert.Equal(0u, inbox.EarliestPendingTag);
    }

    /// <summary>The server had an order by then that the client knew nothing of.</summary>
    [Fact]
    public void AnEndThatOnlyTheClientHasSeenIsTakenBack()
    {
        battle.Start();
        battle.Step(5);
        Logic.EndBattle(LogicResult.LOGIC_RESULT_FAILED);
        Logic.ReceiveBroadcast(new(battle.Tag + 1, [Command(battle.Tag + 1)]));
        Assert.False(Logic.IsRunning);
        Logic.ReceiveBroadcast(new(battle.Tag + 2, [Command(battle.Tag)]));
        Assert.True(Logic.IsRunning);
    }

    [Theory]
    [InlineData("""{"exe_tag":6}""", true)]
    [InlineData("""{"exe_tag":5}""", false)]
    [InlineData("""{"exe_tag":4294967295}""", false)]
    [InlineData("""{"exe_tag":-1}""", false)]
    [InlineData("""{"is_quick_cast":1}""", false)]
    [InlineData("""{"exe_tag":""", false)]
    [InlineData("[]", false)]
    [InlineData("", false)]
    public void AServerRefusesWhatItCanNotExecuteWithOneLine(string json, bool isTaken)
    {
        using var log = TestLog.Expect();
        Assert.True(Logic.StartBattle(new() { MissionID = 1, PlayerInfoDataList = [new()] }, SnapshotCount));
        Logic.ServerStep = 30;
        Assert.Equal(isTaken, Logic.ReceiveCommandJson(json));
        Assert.Equal(isTaken ? 0 : 1, log.Lines.Count);
    }

    [Fact]
    public void AServerAnswersAClientThatDiffers()
    {
        Logic.HashLogging = true;
        battle.Start();
        string hash = StepBroadcast.FromJson(Logic.ProduceBroadcast(), battle.Data)!.Hashes![2];
        Assert.Equal(hash, GameStateDigest.Of(battle.State).Md5Hex);
        Assert.Equal((2u, GameStateDigest.Of(battle.State).Json, false),
            Logic.GetDesyncInfo("2") is { } answer ? (answer.Tag, answer.Text, answer.IsSplit) : default);

        using var log = TestLog.Expect();
        Assert.Null(Logic.GetDesyncInfo("3"));
        Assert.Contains("can not find log for tag 3", log.Lines);
    }

    /// <summary>Only the basic move may be aimed outside the field, and anybody can write any number there.</summary>
    [Theory]
    [InlineData(50 * 4096, 0, true)]
    [InlineData(long.MaxValue, long.MaxValue)]
    [InlineData(long.MinValue, long.MaxValue)]
    [InlineData(long.MinValue, 0)]
    [InlineData(3_037_000_500, -3_037_000_500)]
    [InlineData(1L << 40, 1)]
    public void AWalkToAnImpossiblePlaceHarmsNobody(long x, long y, bool isTaken = false)
    {
        battle.Put(new HeroMstData { Id = 101, MoveActionId = 7, HpGrowth = new() { BaseValue = 9 } });
        var walking = new MoveWithSpeedStateData { StateType = ObjectStateType.MOVING, Speed = 3 };
        battle.Put(new ActionData { ActionId = 7, TargetGrid = walking });
        uint hero = battle.AddHero(FVector.Zero);
        battle.Start();
        var walk = new PlayerActionData(battle.Data, 7, hero, 1, 0, new(FInt.FromRaw(x), FInt.FromRaw(y)), exeTag: 3,
            sendTag: 2, isQuickCast: false);
        Assert.True(Logic.ReceiveCommandJson(walk.ToJson()));
        battle.Step(20);
        Assert.Equal(isTaken, battle.State.Find(hero)!.Running is DirectedSpeedMoveState);
    }
}
