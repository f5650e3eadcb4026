using KelGameLogic;

namespace Vorsk.Together.Tests;

/// <summary>Three clients without windows fight in a room of the server that is in the same process.</summary>
public sealed class RoomBattleTests
{
    const uint Villain = 8501, Level = 60;

    readonly CommonTime time = new();

    [Fact]
    public async Task AllSeeTheSameBattleUntilTheServerEndsIt()
    {
        await using var common = await CommonServer.Start(time);
        var server = common.Server;
        var results = new GameFinishedData?[3];
        await Task.WhenAll(
            Client.Run(server, time, client => results[0] = Fight(client, server, 101)),
            Client.Run(server, time, client => results[1] = Fight(client, server, 301, dozes: true)),
            Client.Run(server, time, client => results[2] = Fight(client, server, 401, losesConnectionAt: 200)));
        Assert.True(results[0]!.Result > LogicResult.LOGIC_RESULT_FAILED);
        Assert.Equal(results[0]!.FinishTag, results[1]!.FinishTag);
        Assert.Null(results[2]);
    }

    /// <returns>Null for a player who has lost the connection.</returns>
    static GameFinishedData? Fight(Client client, GameServer server, uint hero, bool dozes = false,
        uint losesConnectionAt = uint.MaxValue)
    {
        GameFinishedData? finished = null;
        GameCreationFailure? failure = null;
        var events = new SceneObject("Events") { SurvivesLoads = true }.Add<EventSystem>();
        events.Subscribe(nameof(ConstEvents.BattleCleanup_OnMultiplayerGameEnd),
            (_, _, param) => finished = (GameFinishedData?)param[0]);
        events.Subscribe(nameof(ConstEvents.Battle_Room_Error), (_, _, param) => failure = (GameCreationFailure?)param[0]);
        ClientMstDataManager.Instance.Load();
        App.UserData.AccountLogin.UserID = hero;
        NetworkManager.Instance.RelayServerURL = server.Address.Authority;
        var room = TrialRoom.CreateTogether(ClientMstDataManager.Instance, Villain, [hero]);
        room.RoomID = "three";
        room.PlayerInfoDataList[0].HeroList = [TrialRoom.Raise(ClientMstDataManager.Instance, hero, Level)];
        BattleRoomInfoDataManager.Instance.SetBattleRoomInfoData(room);
        client.Game.Scene.Load("BattleScene");

        var fighter = new Fighter(client, (int)hero);
        fighter.Play(() => finished is not null || failure is not null
            || ClientManager.Instance?.ClientTag > losesConnectionAt, dozes);
        if (losesConnectionAt != uint.MaxValue)
        {
            client.LoseConnection();
            client.Until(() => failure is not null, "the end of the battle");
            Assert.Equal(GameCreationStatus.CONNECTION_FAILED, failure!.StatusCode);
        }
        else Assert.Null(failure);
        fighter.CompareWithServer();
        Assert.Empty(client.Game.Errors);
        return finished;
    }
}
