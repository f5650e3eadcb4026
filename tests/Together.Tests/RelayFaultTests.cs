using KelGameLogic;

namespace Vorsk.Together.Tests;

/// <summary>Whatever goes wrong on the way into a room, or in it, ends the battle with one reason.</summary>
public sealed class RelayFaultTests : IAsyncLifetime
{
    readonly CommonTime time = new();
    CommonServer common = null!;

    GameServer Server => common.Server;

    public async ValueTask InitializeAsync() => common = await CommonServer.Start(time);

    public ValueTask DisposeAsync() => common.DisposeAsync();

    static List<GameCreationStatus> Listen()
    {
        var reasons = new List<GameCreationStatus>();
        var events = new SceneObject("Events") { SurvivesLoads = true }.Add<EventSystem>();
        events.Subscribe(nameof(ConstEvents.Battle_Room_Error),
            (_, _, param) => reasons.Add(((GameCreationFailure)param[0]!).StatusCode));
        return reasons;
    }

    [Theory]
    [InlineData("a match of others", true, GameCreationStatus.PLAYER_JOIN_ROOM_FAILED)]
    [InlineData("", false, GameCreationStatus.CONNECTION_FAILED)]
    public Task WhoDoesntGetInReadsWhyOnce(
        string match, bool hasServer, GameCreationStatus reason) => Client.Run(Server, time, client =>
    {
        var reasons = Listen();
        NetworkManager.Instance.RelayServerURL = hasServer ? Server.Address.Authority : "127.0.0.1:1";
        var player = new RelayClientInstance(new() { RoomID = "room", MatchID = match }, "7", 3);
        player.Connect();
        client.Until(() => reasons.Count > 0, "a reason");
        for (int i = 0; i < 10; i++) client.Frame();
        Assert.Equal([reason], reasons);
        Assert.Equal((ClientState.Disconnected, false), (player.ConnectionStateDetailed, player.IsJoinedRoom));
    });

    [Fact]
    public Task AClientThatSeesAnotherBattleLeavesItAndWritesBothDown() => Client.Run(Server, time, client =>
    {
        var reasons = Listen();
        Fight(client);
        Assert.Empty(reasons);
        ClientManager.Instance!.CurrentSelectedHeroState!.Position.Set(new(1, 1));
        client.Until(() => reasons.Count > 0, "the difference");
        Assert.Equal([GameCreationStatus.GAME_DESYNC], reasons);
        string report = File.ReadAllText(Assert.Single(Directory.GetFiles(DataFolder.Get("logs"), "desync*")));
        Assert.Contains("client log:", report);
        Assert.Contains("server log:", report);
    });

    /// <summary>His hero fights on by himself, so he must not go on watching as if he steered him.</summary>
    [Theory]
    [InlineData(false), InlineData(true)]
    public Task WhoWasSilentForTooLongIsToldThatHeIsOut(bool othersFightOn) => Client.Run(Server, time, client =>
    {
        var reasons = Listen();
        Fight(client);
        KelRelaySetting.Instance.BackgroundTimeout = 0.01f;
        // The two at his side are simulated here, and fall silent with the scene.
        if (othersFightOn) RelayInstanceManager.Instance.ClientInstance!.OnApplicationPause(true);
        else client.Game.Scene.Suspend(true);
        client.Until(() => reasons.Count > 0, "a reason", patience: 60);
        Assert.Equal([GameCreationStatus.CONNECTION_FAILED], reasons);
    });

    /// <summary>The last word that he hears from the room is the same, whether it goes on or not.</summary>
    [Fact]
    public Task WhoLosesHisLineOnceHeHasLoadedCantKnowWhetherTheBattleGoesOn() => Client.Run(Server, time, client =>
    {
        GameCreationFailure? failure = null;
        new SceneObject("Events") { SurvivesLoads = true }.Add<EventSystem>().Subscribe(
            nameof(ConstEvents.Battle_Room_Error), (_, _, param) => failure = (GameCreationFailure)param[0]!);
        Enter(client);
        client.Until(() => ClientManager.Instance is { GameLogic.CurrentStep: > 0 }, "the battle to be loaded");
        client.LoseConnection();
        client.Until(() => failure is not null, "a reason");
        Assert.Null(failure!.GoesOn);
    });

    /// <summary>The others would wait for him a whole minute.</summary>
    [Fact]
    public Task WhoCantLoadTheBattleIsOutAndTheOthersHearAtOnce() => Client.Run(Server, time, client =>
    {
        var reasons = Listen();
        var others = Enter(client);
        ClientMstDataManager.Instance.Put(typeof(MissionData), 8501, new MissionData { LevelIds = null! });
        client.Until(() => others.All(static player => player.ConnectionStateDetailed == ClientState.Disconnected),
            "the end of the room", patience: 20);
        Assert.Equal([GameCreationStatus.END_GAME_FAILED], reasons);
    });

    [Fact]
    public Task NobodyWaitsForWhoHasDeclinedTheBattle() => Client.Run(Server, time, client =>
    {
        NetworkManager.Instance.UseOwnRooms();
        var room = new BattleRoomInfoData { RoomID = "room", PlayerInfoDataList = [new(), new(), new()] };
        var others = SimulatedPlayers.Join(room, 3);
        client.Until(() => others.All(static player => player.IsJoinedRoom), "the others");
        new RelayAbsence(room).Connect();
        client.Until(() => others.All(static player => player.ConnectionStateDetailed == ClientState.Disconnected),
            "the end of the room", patience: 10);
    });

    static void Fight(Client client)
    {
        Enter(client);
        client.Until(() => ClientManager.Instance is { ClientTag: > 60 }, "a battle");
    }

    /// <returns>Those who fight beside him.</returns>
    static IReadOnlyList<RelayAIInstance> Enter(Client client)
    {
        ClientMstDataManager.Instance.Load();
        NetworkManager.Instance.UseOwnRooms();
        var room = TrialRoom.CreateTogether(ClientMstDataManager.Instance, 8501, [101, 301, 401]);
        BattleRoomInfoDataManager.Instance.SetBattleRoomInfoData(room);
        var others = SimulatedPlayers.Join(room, 3);
        client.Game.Scene.Load("BattleScene");
        return others;
    }

    /// <summary>As the load test of developers fills them.</summary>
    [Fact]
    public Task FiftyRoomsFightAtOnceAndNothingIsLeftOfThem() => Client.Run(Server, time, client =>
    {
        const int Rooms = 50;
        var test = new SceneObject("Test").Add<DebugLoadTestUI>(test => test.Connections = $"{Rooms * 3}");
        test.Connect();
        client.Until(() => test.Playing == Rooms * 3, "all players");
        Assert.Equal(Rooms, Server.Battles);
        test.Disconnect();
        client.Until(() => Server.Battles == 0, "an empty server");
        Assert.Empty(client.Game.Errors);
    });
}
