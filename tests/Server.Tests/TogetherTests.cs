using KelGameLogic;
using net.tamrel.vorsk.schema.socket;
using Tamrel.Network;
using Tamrel.Vorsk.GameData.Model;
using static endpoint.NETWORKCONSTANTS;
using static net.tamrel.vorsk.schema.socket.HandlerId;

namespace Vorsk.Server.Tests;

/// <summary>Three players go all the way from an invitation to their rewards, over real sockets.</summary>
public sealed class TogetherTests
{
    const long Kiln = 301000001;

    static readonly uint[] Heroes = [101, 301, 401];
    static readonly BattleRecords Records = new(ContentFolder.Get("gdmstdata"));

    /// <param name="stay">How many keep their lines to the end.</param>
    [Theory]
    [InlineData(2), InlineData(0)]
    public async Task ThreePlayersBeatAVillainAndEachIsRewardedOnce(int stay)
    {
        const long Nails = 500011, Hammer = 10161;
        await using var world = new TestServer();
        var players = await JoinAll(world);
        await players[0].Get(Nails, 100);
        await players[0].Ask(new UpgradeGear(Hammer, 1));
        var (match, room) = await Gather(players);
        long energy = (await players[0].Ask(new MyInfo())).Energy;
        await players[0].Refused(MATCH_IS_NOT_STARTED, new ViewMatchResultMessage(match));
        await players[0].Refused(MATCH_NOT_EXISTED, new ViewMatchResultMessage("another"));
        var fighters = (await players[2].Ask(new GetMatchDataMessage(match))).PlayerList;
        // Their gear fights with them.
        Assert.Equal([1, 0, 0], fighters.Select(fighter => fighter.SelHeroes[0].PassiveList.Count));

        long diamonds = (await players[1].Ask(new MyInfo())).Gem;
        await players[1].Ask(new BattleContinueMessage(Kiln));

        long[] gold = [.. players.Select(player => player.Items[100002])];
        var results = await Task.WhenAll(players.Select((player, i) => Fight(player, room, match, i < stay ? uint.MaxValue : 200)));
        var seen = results.OfType<GameFinishedData>().ToList();
        Assert.Equal((stay, Math.Min(stay, 1)), (seen.Count, seen.DistinctBy(result => result.FinishTag).Count()));
        while ((await players[0].Send(new ViewMatchResultMessage(match))).Result == MATCH_IS_NOT_STARTED)
            await Task.Delay(50, TestContext.Current.CancellationToken);
        for (int i = 0; i < players.Length; i++)
        {
            var result = await players[i].Ask(new ViewMatchResultMessage(match));
            int foes = await FoesDefeatedToday(players[i]);
            Assert.All(seen, end => Assert.Equal(((int)end.Result, end.Heroes[i].KillCount), (result.Eval, foes)));
            Assert.Equal((true, 10, 480), (result.Eval > 0, result.PlayerExp, result.HeroExp));
            Assert.Equal(gold[i] + 510, players[i].Items[100002]);
            Assert.Equal(gold[i] + 510, (await players[i].Ask(new MyInfo())).Gold);
            Assert.Equal(2, (await players[i].Ask(new GetShowdownMissionMessage())).MissionList[0].EntryAvailable);
        }
        Assert.Equal((energy, 10), (players[0].Energy.Amount, await EnergyUsedToday(players[0])));
        // He has paid for getting up and didn't need it.
        Assert.Equal(diamonds, (await players[1].Ask(new MyInfo())).Gem);
        Assert.DoesNotContain("Exception", world.Log);
        foreach (var player in players) player.Dispose();
    }

    [Fact]
    public async Task ABattleThatSomebodyLeavesWhileItLoadsCostsNothing()
    {
        await using var world = new TestServer();
        var players = await JoinAll(world);
        long energy = (await players[0].Ask(new MyInfo())).Energy;
        var (match, room) = await Gather(players);
        Assert.Equal(energy - 10, (await players[0].Ask(new MyInfo())).Energy);
        long diamonds = (await players[1].Ask(new MyInfo())).Gem;
        int paid = await world.FillDisk(id => players[1].Ask(new BattleContinueMessage(Kiln), id));
        Assert.Equal(diamonds - paid * 20, (await players[1].Ask(new MyInfo())).Gem);

        var sockets = await Enter(players, room, match);
        sockets[2].Dispose();
        foreach (var socket in sockets[..2])
            Assert.Equal(GameCreationStatus.PLAYER_LOADING_TIME_OUT, await HearFailure(socket));
        Assert.Equal(energy, (await players[0].Ask(new MyInfo())).Energy);
        Assert.Equal(diamonds, (await players[1].Ask(new MyInfo())).Gem);
        sockets.ForEach(socket => socket.Dispose());
        foreach (var player in players) player.Dispose();
    }

    [Fact]
    public async Task ABattleThatEndsWithItsServerCostsNothing()
    {
        await using var world = new TestServer();
        var players = await JoinAll(world);
        long energy = (await players[0].Ask(new MyInfo())).Energy;
        await Gather(players);
        Assert.Equal((energy - 10, 0), ((await players[0].Ask(new MyInfo())).Energy, await EnergyUsedToday(players[0])));
        long diamonds = (await players[1].Ask(new MyInfo())).Gem;
        for (int i = 0; i < 2; i++) await players[1].Ask(new BattleContinueMessage(Kiln));
        Assert.Equal(diamonds - 40, (await players[1].Ask(new MyInfo())).Gem);
        await world.Start();
        Assert.Equal((energy, 0), ((await players[0].Ask(new MyInfo())).Energy, await EnergyUsedToday(players[0])));
        Assert.Equal(diamonds, (await players[1].Ask(new MyInfo())).Gem);
        foreach (var player in players) player.Dispose();
    }

    /// <summary>As when the host begins a game of his own: that one's server gives back what all battles have cost so far.</summary>
    [Fact]
    public async Task GettingUpCostsTheSameWhenAnotherServerBeginsMeanwhile()
    {
        const string Match = "match";
        await using var world = new TestServer();
        using var player = await world.JoinRich();
        long diamonds = (await player.Ask(new MyInfo())).Gem;
        using var database = Database.Open(Path.GetDirectoryName(world.Database)!, world.ProtocolLog);
        var realm = new Realm(
            new() { DataFolder = world.Folder, ContentFolder = ContentFolder.Roots[^1], Version = TestServer.Version }, database);
        var mission = realm.Tables.GetMissionMaster(Kiln)!;
        var seat = new Seat(new() { HeroList = [new() { HeroID = realm.Tables.GetHeroMstID(Heroes[0]) }] }, player.Id);
        Pay();
        Assert.True(seat.Revivals.Use(1));
        await world.Start();
        Assert.Equal(diamonds, (await player.Ask(new MyInfo())).Gem);
        Pay();
        MatchResults.Keep(realm, new() { MatchID = Match }, [seat], mission, new());
        Assert.Equal(diamonds - 20, (await player.Ask(new MyInfo())).Gem);

        void Pay()
        {
            realm.Change(player.Id, static turn =>
            {
                Fees.Pay(turn, Match, ItemIds.Diamonds, 20);
                return true;
            });
            seat.Revivals.Add();
        }
    }

    /// <summary>They would believe that their heroes fight on for them.</summary>
    [Fact]
    public async Task PlayersHearThatTheirBattleEndsWithTheServer()
    {
        await using var world = new TestServer();
        var server = await world.Start();
        var players = await JoinAll(world);
        var (match, room) = await Gather(players);
        var sockets = await Enter(players, room, match);
        var heard = Task.WhenAll(sockets.Select(HearFailure));
        await server.DisposeAsync();
        Assert.All(await heard, status => Assert.Equal(GameCreationStatus.END_GAME_FAILED, status));
        sockets.ForEach(socket => socket.Dispose());
        foreach (var player in players) player.Dispose();
    }

    static Task<int> FoesDefeatedToday(Player player) => Today(player, task: 2);

    static Task<int> EnergyUsedToday(Player player) => Today(player, task: 3);

    /// <summary>As one of the day's tasks tells it.</summary>
    static async Task<int> Today(Player player, long task) =>
        (await player.Ask(new GetTaskMessage())).DailyTaskList.Single(one => one.TaskId == task).Progress;

    /// <summary>All are in the room, and load the battle.</summary>
    static async Task<List<TestSocket>> Enter(Player[] players, string room, string match)
    {
        var sockets = new List<TestSocket>();
        foreach (var player in players)
        {
            sockets.Add(await TestSocket.Open(player, RoomAddress(player)));
            await sockets[^1].Send(RelayFrame.Write(RelayCode.Join, new RelayJoin(room, match).ToJson()));
            await sockets[^1].Send(RelayFrame.Write(RelayCode.JoinData, new PlayerJoinData().ToJson()));
        }
        await Hear(sockets[^1], "room_data");
        return sockets;
    }

    static async Task<GameCreationStatus> HearFailure(TestSocket socket) =>
        RoomRecord.FromJson<GameCreationFailure>(await Hear(socket, "game_creation_fail_name"))!.StatusCode;

    static async Task<string> Hear(TestSocket socket, string key)
    {
        string text;
        do text = RelayFrame.Read((await socket.ReceiveFrame())!).Text; while (!text.Contains(key));
        return text;
    }

    static async Task<Player[]> JoinAll(TestServer world)
    {
        Player[] players = [await world.JoinRich("ann"), await world.JoinRich("bob"), await world.JoinRich("cat")];
        for (int i = 0; i < players.Length; i++) await players[i].Raise(Heroes[i]);
        return players;
    }

    internal static string RoomAddress(Player player) => player.Address.ToString().Replace("http", "ws") + "relay";

    /// <summary>His client has closed the first socket, but the server may not have noticed.</summary>
    [Fact]
    public async Task WhoComesBackAtOnceCanGatherAnotherParty()
    {
        await using var world = new TestServer();
        using var player = await world.JoinRich();
        string address = (await player.Ask(new CreatePartyMessage(Kiln, Heroes[0]))).PartyServer;
        var create = new RequestCreatePartyT { MissionId = $"{Kiln}", HeroId = Heroes[0] };
        var sockets = new List<TestSocket>();
        for (int i = 0; i < 3; i++)
        {
            sockets.Add(await TestSocket.OpenRegistered(player, address));
            Assert.Equal(ResponseCode.SUCCESS, (await sockets[i].Ask(PARTY, Command.PARTY_CREATE, create)).Result);
        }
        foreach (var socket in sockets) socket.Dispose();
    }

    /// <summary>As when the network brings late what somebody pressed before he began anew.</summary>
    [Fact]
    public async Task WhatComesLateFromASocketThatWasLeftOpensNoParty()
    {
        await using var world = new TestServer();
        using var player = await world.JoinRich();
        string address = (await player.Ask(new CreatePartyMessage(Kiln, Heroes[0]))).PartyServer;
        var create = new RequestCreatePartyT { MissionId = $"{Kiln}", HeroId = Heroes[0] };
        using var left = await TestSocket.OpenRegistered(player, address);
        using (var newer = await TestSocket.OpenRegistered(player, address)) await newer.Close();
        await left.Send(SocketFrame.GenerateBaseMessage(PARTY, Command.PARTY_CREATE, PlainTable.Write(create)));
        await left.Close();
        using var last = await TestSocket.OpenRegistered(player, address);
        Assert.Equal(ResponseCode.SUCCESS, (await last.Ask(PARTY, Command.PARTY_CREATE, create)).Result);
    }

    [Fact]
    public async Task AHostNeedsTheEnergyOfTheBattleAndNoMore()
    {
        const long First = 101010101;
        await using var world = new TestServer();
        using var host = await world.JoinRich();
        while (host.Energy.Amount > 10) await host.Ask(new StartMission(First, 0));
        Assert.Equal(10, host.Energy.Amount);
        await host.Ask(new CreatePartyMessage(Kiln, Heroes[0]));
        await host.Ask(new StartMission(First, 0));
        await host.Refused(NOT_ENOUGH_ENERGY, new CreatePartyMessage(Kiln, Heroes[0]));
    }

    [Fact]
    public async Task WhoMayNotFightThereYetIsToldSo()
    {
        await using var world = new TestServer();
        using var host = await world.JoinRich("ann");
        using var beginner = await world.Join("bob");
        string address = (await host.Ask(new CreatePartyMessage(Kiln, Heroes[0]))).PartyServer;
        using var party = await TestSocket.OpenRegistered(host, address);
        var create = new RequestCreatePartyT { MissionId = $"{Kiln}", HeroId = Heroes[0] };
        string id = Read<ResponseCreatePartyT>(await party.Ask(PARTY, Command.PARTY_CREATE, create)).PartyId;
        using var guest = await TestSocket.OpenRegistered(beginner, address);
        var join = new RequestJoinPartyT { PartyId = id, HeroId = Heroes[0] };
        Assert.Equal((ResponseCode)FEATURE_IS_NOT_UNLOCK, (await guest.Ask(PARTY, Command.PARTY_JOIN, join)).Result);
    }

    /// <summary>A player may choose all his friends and press once.</summary>
    [Fact]
    public async Task AllCallsArriveThatAreMadeAtOnce()
    {
        const int Calls = 50;
        await using var world = new TestServer();
        Player[] players = [await world.JoinRich("ann"), await world.Join("bob")];
        var homes = await GoHome(players);
        using var party = await TestSocket.OpenRegistered(
            players[0], (await players[0].Ask(new CreatePartyMessage(Kiln, Heroes[0]))).PartyServer);
        var create = new RequestCreatePartyT { MissionId = $"{Kiln}", HeroId = Heroes[0] };
        string id = Read<ResponseCreatePartyT>(await party.Ask(PARTY, Command.PARTY_CREATE, create)).PartyId;

        byte[] call = Frame(Command.PARTY_INVITE, new RequestInvitePartyT { PartyId = id, PlayerId = $"{players[1].Id}" });
        for (int i = 0; i < Calls; i++) await homes[0].Send(call);
        for (int i = 0; i < Calls; i++) Assert.Equal(id, Read<ResponseInvitePartyT>((await homes[1].Receive())!).PartyId);
        homes.ForEach(home => home.Dispose());
        foreach (var player in players) player.Dispose();
    }

    static byte[] Frame<T>(Command command, T table) where T : class =>
        SocketFrame.GenerateBaseMessage(PARTY_CONNECTOR, command, PlainTable.Write(table));

    /// <summary>The first two are friends.</summary>
    static async Task<List<TestSocket>> GoHome(Player[] players)
    {
        await players[0].Ask(new SendFriendRequest(players[1].Id));
        await players[1].Ask(new SendFriendRequest(players[0].Id));
        var homes = new List<TestSocket>();
        foreach (var player in players)
            homes.Add(await TestSocket.OpenRegistered(player, (await player.Ask(new HomeInfoMessage())).ConnectorServer));
        return homes;
    }

    /// <summary>One opens a party, one is invited as a friend, one types its code.</summary>
    static async Task<(string Match, string Room)> Gather(Player[] players)
    {
        var homes = await GoHome(players);
        await players[0].Refused(UNKNOWN_MISSION, new CreatePartyMessage(101010101, Heroes[0]));
        await players[0].Refused(HERO_NOT_ACQUIRED_YET, new CreatePartyMessage(Kiln, 201));
        string address = (await players[0].Ask(new CreatePartyMessage(Kiln, Heroes[0]))).PartyServer;

        using var host = await TestSocket.OpenRegistered(players[0], address);
        var create = new RequestCreatePartyT { MissionId = $"{Kiln}", HeroId = Heroes[0] };
        string id = Read<ResponseCreatePartyT>(await host.Ask(PARTY, Command.PARTY_CREATE, create)).PartyId;
        var invite = new RequestInvitePartyT { PartyId = id, PlayerId = $"{players[2].Id}" };
        Assert.Equal(ResponseCode.USER_OFFLINE, (await homes[0].Ask(PARTY_CONNECTOR, Command.PARTY_INVITE, invite)).Result);
        invite.PlayerId = $"{players[1].Id}";
        await homes[0].Send(Frame(Command.PARTY_INVITE, invite));
        var invitation = Read<ResponseInvitePartyT>((await homes[1].Receive())!);
        var find = new RequestFindPartyT { PartyId = id.ToLowerInvariant() };
        var found = Read<ResponseFindPartyT>(await homes[2].Ask(PARTY_CONNECTOR, Command.PARTY_FIND, find));

        using var second = await Join(players[1], invitation.PartyHost, invitation.PartyId, Heroes[1]);
        Assert.Equal(ResponseCode.USER_IN_PARTY, (await homes[0].Ask(PARTY_CONNECTOR, Command.PARTY_INVITE, invite)).Result);
        using var third = await Join(players[2], found.PartyHost, found.PartyId, Heroes[2]);
        Assert.Equal(ResponseCode.PARTY_FULL, (await homes[2].Ask(PARTY_CONNECTOR, Command.PARTY_FIND, find)).Result);
        await second.Receive();
        await second.Ask(PARTY, Command.PARTY_READY, new RequestReadyPartyT { PartyId = id, Ready = true });
        await third.Receive();
        await third.Ask(PARTY, Command.PARTY_READY, new RequestReadyPartyT { PartyId = id, Ready = true });
        for (int heard = 0; heard < 4; heard++) await host.Receive();
        var start = Read<ResponseStartPartyT>(await host.Ask(PARTY, Command.PARTY_START,
            new RequestStartPartyT { PartyId = id }));
        Assert.Contains(start.RelayServer, address);
        Assert.Equal(ResponseCode.PARTY_STARTED, (await homes[2].Ask(PARTY_CONNECTOR, Command.PARTY_FIND, find)).Result);
        foreach (var home in homes) home.Dispose();
        return (start.MatchId, id);
    }

    static async Task<TestSocket> Join(Player player, string address, string party, uint hero)
    {
        var socket = await TestSocket.OpenRegistered(player, address);
        var join = new RequestJoinPartyT { PartyId = party, HeroId = hero };
        var joined = Read<ResponseJoinPartyT>(await socket.Ask(PARTY, Command.PARTY_JOIN, join));
        Assert.Equal(hero, joined.Players[^1].HeroInfo.HeroId);
        return socket;
    }

    static T Read<T>(BaseMessageT message) where T : class
    {
        Assert.Equal(ResponseCode.SUCCESS, message.Result);
        return PlainTable.Read<T>([.. message.Data], new(_ => { }, _ => { }))!;
    }

    /// <summary>Lets the hero fight by himself.</summary>
    /// <returns>Null if the player leaves before the end.</returns>
    static async Task<GameFinishedData?> Fight(Player player, string room, string match, uint leavesAt = uint.MaxValue)
    {
        using var socket = await TestSocket.Open(player, RoomAddress(player));
        await Send(RelayCode.Join, new RelayJoin(room, match).ToJson());
        var (code, text) = RelayFrame.Read((await socket.ReceiveFrame())!);
        Assert.Equal(RelayCode.Joined, code);
        uint number = uint.Parse(text);
        await Send(RelayCode.JoinData, new PlayerJoinData().ToJson());
        uint ordered = 0;
        while (await socket.ReceiveFrame() is { } frame)
        {
            text = RelayFrame.Read(frame).Text;
            if (text.Contains("game_finished_data_name")) return RoomRecord.FromJson<GameFinishedData>(text);
            if (text.Contains("room_data"))
                await Send(RelayCode.LoadingProgress, new LoadingProgressData { Progress = 1, Total = 1 }.ToJson());
            if (text.Contains("loading_broadcast_message") || text.Contains("room_data")) continue;
            Assert.DoesNotContain("game_creation_fail_name", text);
            uint step = StepBroadcast.FromJson(text, Records)!.ServerTag;
            if (step >= leavesAt) return null;
            if (step < ordered + 20) continue;
            ordered = step;
            uint auto = Records.GetData<GameMstData>(1)!.AutoPlayOnActionId;
            var order = new PlayerActionData(Records, auto, number, number, 0, default, step + 25, step, false);
            await Send(RelayCode.PlayerAction, order.ToJson());
        }
        return null;

        Task Send(RelayCode code, string text) => socket.Send(RelayFrame.Write(code, text));
    }
}
