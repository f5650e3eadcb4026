using KelGameLogic;
using Tamrel.Network;
using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.Server.Tests;

/// <summary>A room without sockets and clock.</summary>
public sealed class RoomTests
{
    const uint Villain = 8501;

    static readonly BattleRecords Records = new(ContentFolder.Get("gdmstdata"));
    static readonly MasterTables Tables = MasterTables.Load(ContentFolder.Get(MasterTables.Folder));

    readonly List<(uint To, string Text)> told = [];
    readonly List<GameFinishedData?> ended = [];
    readonly BattleRoom room;
    long now;

    public RoomTests()
    {
        List<PlayerInfoData> players = [.. new[] { 101L, 301, 401 }.Select(Player)];
        var info = new BattleRoomInfoData { RoomID = "room", MissionID = Villain, RandomSeed = 1, PlayerInfoDataList = players };
        Seat[] seats = [.. info.PlayerInfoDataList.Select(player => new Seat(player, player.PlayerID * 10))];
        room = new(info, seats, Records, 0, (to, text) => told.Add((to, text)), ended.Add) { SendsHashes = true };
    }

    static PlayerInfoData Player(long hero, int index)
    {
        List<ActionInfoData> skills = [.. OwnHeroes.SkillsOf(Tables.GetHeroMaster(hero)!).Select(Skill)];
        return new()
        {
            PlayerID = (uint)index + 1,
            HeroList = [new() { HeroID = Tables.GetHeroMstID(hero), HeroLevel = 12, SkillList = skills }],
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
    }

    [Fact]
    public void Only_its_players_come_in_and_each_once()
    {
        Enter(2);
        Assert.Null(room.Enter(10, now));
        Assert.Null(room.Enter(99, now));
    }

    [Theory]
    [InlineData(2, true, GameCreationStatus.PLAYER_JOIN_ROOM_TIME_OUT)]
    [InlineData(3, false, GameCreationStatus.PLAYER_JOIN_ROOM_DATA_TIME_OUT)]
    [InlineData(3, true, GameCreationStatus.PLAYER_LOADING_TIME_OUT)]
    public void Nobody_waits_for_ever(int players, bool withJoinData, GameCreationStatus status)
    {
        Enter(players, withJoinData);
        Wait(100_000);
        Assert.Equal(status, RoomRecord.FromJson<GameCreationFailure>(told[^1].Text)!.StatusCode);
        Assert.Null(Assert.Single(ended));
        Assert.True(room.IsClosed);
    }

    [Fact]
    public void What_a_player_may_not_order_changes_nothing()
    {
        Load();
        Wait(5000);
        uint step = room.Battle.ServerStep, move = room.Battle.Heroes[0].Model.MoveActionId;
        uint revive = room.Battle.GameData.ContinueActionId;
        string[] refused =
        [
            Order(move, owner: 6, player: 1, step), Order(move, owner: 6, player: 2, step),
            Order(move, owner: 5, player: 1, step - 26),
            Order(move, owner: 5, player: 1, step, sent: step - 26),
            Order(revive, owner: 1, player: 1, step), "no JSON", "{}", "[]",
        ];
        foreach (string order in refused) room.Take(room.Seats[0], RelayCode.PlayerAction, order, now);
        Assert.Equal(0u, room.Battle.Inbox.EarliestPendingTag);
        room.Take(room.Seats[0], RelayCode.PlayerAction, Order(move, owner: 5, player: 1, step), now);
        Assert.Equal(step, room.Battle.Inbox.EarliestPendingTag);
    }

    /// <summary>Only the room sees it, and its battle must stay that of the players.</summary>
    [Fact]
    public void An_order_that_the_battle_refuses_leaves_no_trace()
    {
        Load();
        Wait(5000);
        uint step = room.Battle.ServerStep, foe = 0;
        string before = room.Battle.DigestOf(step - 1)!.Json;
        foreach (var item in room.Battle.Current.Objects) if (item is CreepState { IsDead: false }) foe = item.Id;
        var hero = room.Battle.Heroes[0];
        var order = new PlayerActionData(Records, hero.Model.AutoAttackHandle!.AttackActionIds[0], hero.Id, 1, foe, default, step - 1,
            sendTag: step, isQuickCast: false);
        room.Take(room.Seats[0], RelayCode.PlayerAction, order.ToJson(), now);
        Assert.Equal(step - 1, room.Battle.Inbox.EarliestPendingTag);
        Wait(50);
        Assert.Equal(before, room.Battle.DigestOf(step - 1)!.Json);
    }

    static string Order(uint action, uint owner, uint player, uint step, uint? sent = null) =>
        new PlayerActionData(Records, action, owner, player, 0, new(FInt.One, FInt.One), step, sent ?? step, false).ToJson();

    [Fact]
    public void A_room_that_all_have_left_ends_as_a_defeat()
    {
        Load();
        foreach (var seat in room.Seats) room.Leave(seat);
        Wait(20_000);
        Assert.Equal(LogicResult.LOGIC_RESULT_FAILED, Assert.Single(ended)!.Result);
        Assert.True(room.IsClosed);
    }

    /// <summary>
    /// An order looks back at what its sender saw: room and clients must have seen the same, however late it comes.
    /// </summary>
    [Fact]
    public void Late_orders_lead_to_the_same_battle_everywhere()
    {
        var random = new Random(1);
        Load();
        var client = new GameLogicFacade(Records) { HashLogging = true };
        client.StartBattle(room.Info, 52);
        var hashes = new Dictionary<uint, string>();
        int read = told.Count;
        for (int i = 0; i < 400 && !room.IsOver; i++)
        {
            uint step = room.Battle.ServerStep;
            if (step > 60)
                foreach (var hero in room.Battle.Heroes.Where(_ => random.Next(5) == 0))
                    room.Take(room.Seats[(int)hero.PlayerId - 1], RelayCode.PlayerAction, RandomOrder(random, hero, step), now);
            Wait(50);
            for (; read < told.Count && !room.IsOver; read++)
            {
                if (!told[read].Text.Contains("ServerTag")) continue;
                var broadcast = StepBroadcast.FromJson(told[read].Text, Records)!;
                foreach (var (tag, hash) in broadcast.Hashes!) hashes[tag] = hash;
                client.ReceiveBroadcast(broadcast);
                client.ServerStep = broadcast.ServerTag;
                client.StepTo(broadcast.ServerTag);
            }
        }
        Assert.True(hashes.Count > 300);
        foreach (var (tag, hash) in hashes)
            if (client.DigestOf(tag) is { } digest) Assert.Equal((tag, hash), (tag, digest.Md5Hex));
    }

    /// <summary>
    /// A client's line stands still for three seconds. It fights on for 46 steps, as ClientManager lets it, and then hears all at once.
    /// </summary>
    [Theory]
    [InlineData(102, 1), InlineData(102, 2), InlineData(102, 3), InlineData(102, 4), InlineData(102, 8)]
    public void A_line_that_stands_still_for_three_seconds_changes_nothing(int worlds, int ping)
    {
        const uint Lead = 46;
        var random = new Random(1);
        Load();
        var client = new GameLogicFacade(Records) { HashLogging = true };
        client.StartBattle(room.Info, (uint)worlds);
        var hashes = new Dictionary<uint, string>();
        var own = new Dictionary<uint, string>();
        int read = told.Count;
        uint heard = 0, at = 0;
        for (int i = 0; i < 500 && !room.IsOver; i++)
        {
            uint step = room.Battle.ServerStep;
            if (step > 60)
                foreach (var hero in room.Battle.Heroes.Where(_ => random.Next(5) == 0))
                {
                    uint sent = step - 5 - (uint)ping, execute = sent + (uint)ping + 2;
                    uint[] actions = [hero.Model.MoveActionId, hero.Model.DodgeActionId, .. hero.Model.ActiveSkillIds];
                    var target = new FVector(FInt.FromRaw(random.Next(-20_000, 20_000)), FInt.FromRaw(random.Next(-20_000, 20_000)));
                    room.Take(room.Seats[(int)hero.PlayerId - 1], RelayCode.PlayerAction,
                        new PlayerActionData(Records, actions[random.Next(actions.Length)], hero.Id, hero.PlayerId, 0, target, execute, sent, false).ToJson(), now);
                }
            Wait(50);
            bool holds = i % 160 >= 100;
            for (; !holds && read < told.Count; read++)
            {
                if (!told[read].Text.Contains("ServerTag")) continue;
                var broadcast = StepBroadcast.FromJson(told[read].Text, Records)!;
                foreach (var (tag, hash) in broadcast.Hashes!) hashes[tag] = hash;
                client.ReceiveBroadcast(broadcast);
                heard = broadcast.ServerTag;
            }
            uint goal = holds ? Math.Min(at + 1, heard + Lead) : Math.Max(at, heard > 5 ? heard - 5 : 0);
            while (at < goal)
            {
                client.ServerStep = ++at;
                client.StepTo(at);
            }
            for (uint tag = Math.Max(at, 41) - 40; tag + 30 < heard && tag <= at; tag++)
                if (client.DigestOf(tag) is { } digest) own[tag] = digest.Md5Hex;
        }
        var wrong = own.Where(step => hashes.TryGetValue(step.Key, out string? hash) && hash != step.Value).Select(step => step.Key).Order().ToList();
        Assert.True(own.Count > 200, $"{own.Count}");
        Assert.True(wrong.Count == 0, $"{worlds} worlds, {ping} steps on the way: {wrong.Count} of {own.Count} steps differ, the first is {wrong.FirstOrDefault()}");
    }

    /// <summary>As late as it may be.</summary>
    static string RandomOrder(Random random, HeroEntity hero, uint step)
    {
        uint execute = step + 2 - (uint)random.Next(27), sent = execute - (uint)random.Next(26);
        uint[] actions = [hero.Model.MoveActionId, hero.Model.DodgeActionId, .. hero.Model.ActiveSkillIds];
        uint action = actions[random.Next(actions.Length)];
        var target = new FVector(FInt.FromRaw(random.Next(-20_000, 20_000)), FInt.FromRaw(random.Next(-20_000, 20_000)));
        return new PlayerActionData(Records, action, hero.Id, hero.PlayerId, 0, target, execute, sent, false).ToJson();
    }
}
