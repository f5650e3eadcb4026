using KelGameLogic;
using Microsoft.Data.Sqlite;
using Tamrel.Network;
using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.Server.Tests;

/// <summary>A room without sockets and clock.</summary>
public sealed class RoomTests
{
    const uint Villain = 8501;

    /// <summary>Steps after which no late order changes a world any more.</summary>
    const uint Settled = 30;

    static readonly BattleRecords Records = new(ContentFolder.Get("gdmstdata"));
    static readonly MasterTables Tables = MasterTables.Load(ContentFolder.Get(MasterTables.Folder));

    readonly List<(uint To, string Text)> told = [];
    readonly List<GameFinishedData?> ended = [];
    readonly BattleRoom room;
    long now;
    bool isDiskFull;

    public RoomTests()
    {
        List<PlayerInfoData> players = [.. new[] { 101L, 301, 401 }.Select(Player)];
        var info = new BattleRoomInfoData { RoomID = "room", MissionID = Villain, RandomSeed = 1, PlayerInfoDataList = players };
        Seat[] seats = [.. info.PlayerInfoDataList.Select(player => new Seat(player, player.PlayerID * 10))];
        room = new(info, seats, Records, 0, (to, text) => told.Add((to, text)), Keep) { SendsHashes = true };
    }

    void Keep(GameFinishedData? end)
    {
        if (isDiskFull) throw new SqliteException("The disk is full.", 13);
        ended.Add(end);
    }

    static PlayerInfoData Player(long hero, int index)
    {
        List<ActionInfoData> skills = [.. OwnHeroes.SkillsOf(Tables.GetHeroMaster(hero)!).Select(Skill)];
        return new()
        {
            PlayerID = (uint)index + 1,
            HeroList = [new() { HeroID = Tables.GetHeroMstID(hero), HeroLevel = 20, SkillList = skills }],
        };
    }

    static ActionInfoData Skill(long skill) => new((uint)Tables.Of<HeroSkillMaster>().Group(skill).First().ActionId!, 1);

    void Wait(long milliseconds)
    {
        for (long end = now + milliseconds; now < end; now += 50)
        {
            foreach (var seat in room.Seats) room.Take(seat, RelayCode.Ping, "", now);
            room.Beat(now);
        }
    }

    void Enter(int players, bool withJoinData = true)
    {
        foreach (var seat in room.Seats.Take(players))
        {
            Assert.Same(seat, room.Enter(seat.Account, now));
            if (withJoinData) room.Take(seat, RelayCode.JoinData, "{}", now);
        }
    }

    void Load()
    {
        Enter(3);
        Wait(50);
        string loaded = new LoadingProgressData { Progress = 1, Total = 1 }.ToJson();
        foreach (var seat in room.Seats) room.Take(seat, RelayCode.LoadingProgress, loaded, now);
        Wait(200);
        while (!room.Battle.Current.Mission.IsLevelRunning) Wait(50);
    }

    [Fact]
    public void OnlyItsPlayersComeInAndEachOnce()
    {
        Enter(2);
        Assert.Null(room.Enter(10, now));
        Assert.Null(room.Enter(99, now));
    }

    [Theory]
    [InlineData(2, true, GameCreationStatus.PLAYER_JOIN_ROOM_TIME_OUT)]
    [InlineData(3, false, GameCreationStatus.PLAYER_JOIN_ROOM_DATA_TIME_OUT)]
    [InlineData(3, true, GameCreationStatus.PLAYER_LOADING_TIME_OUT)]
    public void NobodyWaitsForEver(int players, bool withJoinData, GameCreationStatus status)
    {
        Enter(players, withJoinData);
        Wait(100_000);
        Assert.Equal(status, RoomRecord.FromJson<GameCreationFailure>(told[^1].Text)!.StatusCode);
        Assert.Null(Assert.Single(ended));
        Assert.True(room.IsClosed);
    }

    [Theory]
    [InlineData(2, GameCreationStatus.PLAYER_JOIN_ROOM_TIME_OUT)]
    [InlineData(3, GameCreationStatus.PLAYER_LOADING_TIME_OUT)]
    public void NobodyWaitsForWhoHasLeftBeforeTheBattle(int players, GameCreationStatus status)
    {
        Enter(players);
        Wait(50);
        room.Leave(room.Seats[0]);
        Wait(50);
        Assert.Equal(status, RoomRecord.FromJson<GameCreationFailure>(told[^1].Text)!.StatusCode);
        Assert.Null(Assert.Single(ended));
    }

    [Fact]
    public void WhatAPlayerMayNotOrderChangesNothing()
    {
        Load();
        Wait(5000);
        uint step = room.Battle.ServerStep, move = room.Battle.Heroes[0].Model.MoveActionId;
        uint revive = room.Battle.GameData.ContinueActionId;
        string[] refused =
        [
            Order(move, owner: 6, player: 1, step), Order(move, owner: 6, player: 2, step),
            Order(move, owner: 5, player: 1, step - OrderDelay.Latest - 1),
            Order(move, owner: 5, player: 1, step, sent: step - OrderDelay.Farthest - 1),
            Order(revive, owner: 1, player: 1, step), Order(move, owner: 1, player: 1, step),
            Order(move, owner: 5, player: 1, step)[..^1] + ""","target_id":6}""", "no JSON", "{}", "[]",
        ];
        foreach (string order in refused) room.Take(room.Seats[0], RelayCode.PlayerAction, order, now);
        Assert.Equal(0u, room.Battle.Inbox.EarliestPendingTag);
        room.Take(room.Seats[0], RelayCode.PlayerAction, Order(move, owner: 5, player: 1, step), now);
        Assert.Equal(step, room.Battle.Inbox.EarliestPendingTag);
    }

    /// <summary>All hear of each order, and hear of it again whenever one for a step before comes late.</summary>
    [Fact]
    public void NobodyCanFillTheLinesOfTheOthersWithHisOrders()
    {
        Load();
        uint step = room.Battle.ServerStep + 20, move = room.Battle.Heroes[0].Model.MoveActionId;
        for (int i = 0; i < 1000; i++)
            room.Take(room.Seats[0], RelayCode.PlayerAction, Order(move, owner: 5, player: 1, step), now);
        int taken = room.Battle.Inbox.ActionsAt(step).Count;
        Assert.InRange(taken, 100, 300);
        room.Take(room.Seats[1], RelayCode.PlayerAction, Order(move, owner: 6, player: 2, step), now);
        Assert.Equal(taken + 1, room.Battle.Inbox.ActionsAt(step).Count);
    }

    /// <summary>Only the room sees it, and its battle must stay that of the players.</summary>
    [Fact]
    public void AnOrderThatTheBattleRefusesLeavesNoTrace()
    {
        Load();
        Wait(5000);
        uint step = room.Battle.ServerStep, last = step - 1;
        string before = room.Battle.DigestOf(last)!.Json;
        var hero = room.Battle.Heroes[0];
        uint foe = room.Battle.Current.Objects.ToArray().OfType<CreepState>().Last(static creep => !creep.IsDead).Id;
        var order = new PlayerActionData(Records, hero.Model.AutoAttackHandle!.AttackActionIds[0], hero.Id, hero.PlayerId, foe,
            default, last, step, isQuickCast: false);
        room.Take(room.Seats[0], RelayCode.PlayerAction, order.ToJson(), now);
        Assert.Equal(last, room.Battle.Inbox.EarliestPendingTag);
        Wait(50);
        Assert.Equal(before, room.Battle.DigestOf(last)!.Json);
    }

    /// <param name="steps">Until he would get up by himself, seen from the step for which he has paid.</param>
    [Theory]
    [InlineData(2, true)]
    [InlineData(1, false)]
    public void NobodyPaysForGettingUpWhenHeDoesSoByHimself(uint steps, bool isUsed)
    {
        const uint Ahead = 3;
        Load();
        Wait(5000);
        var seat = room.Seats[0];
        uint fallen = room.Battle.CurrentStep, up = fallen + room.Battle.GameData.CoopContinueSteps;
        Hero().Hp.CurrentHP = 0;
        Hero().Die(room.Battle.Current);
        while (room.Battle.ServerStep + Ahead + steps < up) Wait(50);
        seat.Revivals.Add();
        uint revive = room.Battle.GameData.ContinueActionId;
        room.Take(seat, RelayCode.PlayerAction, Order(revive, owner: 1, player: 1, up - steps), now);
        Assert.Equal(isUsed ? 1 : 0, seat.Revivals.End());
        Assert.True(Hero().IsDead);
        while (room.Battle.CurrentStep < up) Wait(50);
        Assert.False(Hero().IsDead);

        HeroState Hero() => room.Battle.Current.Find<HeroState>(room.Battle.Heroes[0].Id)!;
    }

    /// <summary>After a stalled line both orders can name the same step.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhoHasPaidGetsUpThoughAutoIsSwitchedInTheSameStep(bool autoFirst)
    {
        Load();
        Wait(5000);
        var (seat, data, hero) = (room.Seats[0], room.Battle.GameData, room.Battle.Heroes[0].Id);
        Fallen().Hp.CurrentHP = 0;
        Fallen().Die(room.Battle.Current);
        Wait(1000);
        seat.Revivals.Add();
        uint step = room.Battle.ServerStep + 3;
        uint[] actions = [data.ContinueActionId, data.AutoPlayOnActionId];
        foreach (uint action in autoFirst ? actions.Reverse() : actions)
            room.Take(seat, RelayCode.PlayerAction, Order(action, owner: 1, player: 1, step), now);
        while (room.Battle.CurrentStep < step + 3) Wait(50);
        Assert.False(Fallen().IsDead);

        HeroState Fallen() => room.Battle.Current.Find<HeroState>(hero)!;
    }

    [Fact]
    public void WhoIsToGetUpWhenTheBattleIsDecidedCouldStillDoSo()
    {
        Load();
        // So all of them fall before the first one has got up by himself.
        foreach (var hero in room.Battle.Heroes) room.Battle.Current.Find<HeroState>(hero.Id)!.Hp.CurrentHP = 1;
        while (room.Battle.Current.Mission.Running is not MissionLevelFinishState) Wait(50);
        var seat = room.Seats[0];
        Assert.True(seat.Revivals.Add());
        uint revive = room.Battle.GameData.ContinueActionId;
        room.Take(seat, RelayCode.PlayerAction, Order(revive, owner: 1, player: 1, room.Battle.ServerStep), now);
        Assert.False(seat.Revivals.Use(room.Battle.ServerStep));
        while (!room.IsOver) Wait(50);
        Assert.Equal(0, seat.Revivals.End());
        Assert.False(seat.Revivals.Add());
    }

    [Fact]
    public async Task ABattleThatBreaksDownCountsAsNone()
    {
        // Nobody knows the number of a place without a player.
        var task = new RoomTask(tell => new(new(), [new(null!, account: 1)], Records, 0, tell, ended.Add), TimeProvider.System,
            new(_ => { }, _ => { }));
        task.Enter(1, new(null!, new(LargestFrame: 1, FramesInSecond: 1, Waiting: 1)));
        await task.Run(TestContext.Current.CancellationToken);
        Assert.Null(Assert.Single(ended));
    }

    [Fact]
    public async Task NobodyIsLateBecauseTheServerHung()
    {
        var clock = new HangingClock();
        using var end = CancellationTokenSource.CreateLinkedTokenSource(TestContext.Current.CancellationToken);
        var task = new RoomTask(_ => room, clock, new(_ => { }, _ => { }));
        var running = task.Run(end.Token);
        await Task.WhenAny(clock.HasGoneOn, running);
        Assert.False(room.IsOver);
        await end.CancelAsync();
        await running;
    }

    /// <summary>Between two looks at it an hour passes.</summary>
    sealed class HangingClock : TimeProvider
    {
        readonly TaskCompletionSource hasGoneOn = new(TaskCreationOptions.RunContinuationsAsynchronously);
        int looks;

        public Task HasGoneOn => hasGoneOn.Task;

        public override long GetTimestamp()
        {
            if (++looks > 5) hasGoneOn.TrySetResult();
            return looks < 3 ? 0 : TimestampFrequency * 3600;
        }
    }

    [Fact]
    public void PlayersHearThatTheirBattleIsOverAlthoughItsEndCannotBeKept()
    {
        var full = new BattleRoom(new(), room.Seats, Records, now, (seat, text) => told.Add((seat, text)),
            _ => throw new IOException("The disk is full."));
        Assert.Throws<IOException>(() => full.Fail(GameCreationStatus.END_GAME_FAILED, now));
        Assert.Equal(GameCreationStatus.END_GAME_FAILED,
            RoomRecord.FromJson<GameCreationFailure>(told[^1].Text)!.StatusCode);
    }

    [Fact]
    public void WhatABattleHasBroughtIsKeptOnceTheDiskHasRoomForIt()
    {
        Load();
        foreach (var seat in room.Seats) room.Leave(seat);
        isDiskFull = true;
        for (; !room.IsOver; now += 50) room.Beat(now);
        Wait(60_000);
        Assert.Equal((true, false), (room.Trouble is not null, room.IsClosed));
        isDiskFull = false;
        Wait(2000);
        Assert.True(Assert.Single(ended)!.Result > LogicResult.LOGIC_RESULT_FAILED);
        Assert.Equal((true, true), (room.Trouble is null, room.IsClosed));
    }

    static string Order(uint action, uint owner, uint player, uint step, uint? sent = null) =>
        new PlayerActionData(Records, action, owner, player, 0, new(FInt.One, FInt.One), step, sent ?? step, false).ToJson();

    /// <summary>The server hears at once of some lines that break, and of others only by their silence.</summary>
    [Theory]
    [InlineData(true, 0), InlineData(false, 10_000)]
    public void HeroesWinForPlayersWhoHaveAllLostTheirLines(bool isHeardOf, long silence)
    {
        Load();
        long begun = now;
        if (isHeardOf) foreach (var seat in room.Seats) room.Leave(seat);
        for (; !room.IsOver; now += 50) room.Beat(now);
        Assert.InRange(now - begun, silence, silence + 5000);
        Assert.True(Assert.Single(ended)!.Result > LogicResult.LOGIC_RESULT_FAILED);
        room.Beat(now);
        Assert.True(room.IsClosed);
    }

    [Fact]
    public void AHeroFightsOnByHimselfWhileHisPlayerIsNotHeard()
    {
        Load();
        foreach (int silence in new[] { 1000, 2000 })
        {
            for (long end = now + silence; now < end; now += 50)
            {
                foreach (var seat in room.Seats.Skip(1)) room.Take(seat, RelayCode.Ping, "", now);
                room.Beat(now);
            }
            bool[] areOnAuto = [.. room.Seats.Select(seat => room.Battle.Current.Find<PlayerState>(seat.Number)!.IsAutoBattle)];
            Assert.Equal([silence > 1000, false, false], areOnAuto);
        }
    }

    /// <summary>
    /// An order looks back at what its sender saw: room and clients must have seen the same, however late it comes.
    /// </summary>
    /// <param name="silence">Steps for which a client hears nothing, again and again. It fights on alone as far as it may.</param>
    /// <param name="every">Of so many steps the room lets its clients compare one.</param>
    [Theory]
    [InlineData(0, 1), InlineData(60, 1), InlineData(0, 100)]
    public void LateOrdersLeadToTheSameBattleEverywhere(int silence, int every)
    {
        const int Steps = 500, Between = 100;
        var rules = new ClientManager();
        uint delay = (uint)rules.ClientDelayInTag, lead = (uint)rules.MaxTagForConnectionLost - delay;
        var random = new Random(1);
        room.Battle.HashLogging = every == 1;
        Load();
        var client = new GameLogicFacade(Records) { HashLogging = every == 1 };
        client.StartBattle(room.Info, rules.Worlds);
        var hashes = new Dictionary<uint, string>();
        uint heard = 0, shown = 0, compared = 0;
        for (int i = 0; i < Steps; i++)
        {
            OrderSomething(random);
            Wait(50);
            bool isSilent = i % (Between + silence) >= Between;
            if (!isSilent) heard = Hear(client, hashes);
            for (uint goal = isSilent ? Math.Min(shown + 1, heard + lead) : heard - Math.Min(heard, delay); shown < goal;)
            {
                client.ServerStep = ++shown;
                client.StepTo(shown);
            }
            for (; !isSilent && compared + Settled < heard; compared++)
                if ((compared + 1) % every == 0)
                    Assert.Equal((compared + 1, hashes[compared + 1]), (compared + 1, client.DigestOf(compared + 1)!.Md5Hex));
        }
        Assert.True(compared > Steps * 3 / 4);
    }

    [Fact]
    public void AWholeWorldIsSentToAPlayerOnce()
    {
        Load();
        Wait(100);
        told.Clear();
        for (int i = 0; i < 2; i++) room.Take(room.Seats[1], RelayCode.Snapshot, "1", now);
        Assert.Equal([room.Seats[1].Number], told.Select(static answer => answer.To));
    }

    /// <summary>Gives all broadcasts that have come since the last time to a client.</summary>
    /// <returns>The last step that they have closed.</returns>
    uint Hear(GameLogicFacade client, Dictionary<uint, string> hashes)
    {
        uint heard = 0;
        foreach (var (_, text) in told)
        {
            if (!text.Contains("ServerTag")) continue;
            var broadcast = StepBroadcast.FromJson(text, Records)!;
            foreach (var (tag, hash) in broadcast.Hashes ?? new Dictionary<uint, string>()) hashes[tag] = hash;
            client.ReceiveBroadcast(broadcast);
            heard = broadcast.ServerTag;
        }
        told.Clear();
        return heard;
    }

    /// <summary>Some of the players give an order that comes as late as it may.</summary>
    void OrderSomething(Random random)
    {
        uint step = room.Battle.ServerStep;
        foreach (var hero in room.Battle.Heroes.Where(_ => step > OrderDelay.Worlds && random.Next(5) == 0))
        {
            uint execute = step + 2 - (uint)random.Next(27), sent = execute - (uint)random.Next((int)OrderDelay.Farthest + 1);
            uint[] actions = [hero.Model.MoveActionId, hero.Model.DodgeActionId, .. hero.Model.ActiveSkillIds];
            var target = new FVector(FInt.FromRaw(random.Next(-20_000, 20_000)), FInt.FromRaw(random.Next(-20_000, 20_000)));
            var order = new PlayerActionData(Records, actions[random.Next(actions.Length)], hero.Id, hero.PlayerId, 0, target,
                execute, sent, isQuickCast: false);
            room.Take(room.Seats[(int)hero.PlayerId - 1], RelayCode.PlayerAction, order.ToJson(), now);
        }
    }
}
