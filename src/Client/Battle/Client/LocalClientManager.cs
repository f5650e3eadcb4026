using System.Collections;
using KelGameLogic;

namespace Vorsk.Client;

/// <summary>
/// Fights against a server inside the client as if that were far away: orders reach it late, and what it broadcasts is read as if
/// it came over a line.
/// </summary>
public sealed class LocalClientManager : ClientManager
{
    int ping;
    GameLogicFacade? localServerGameLogic;

    /// <summary>Milliseconds to the server and back: each order draws its own from these.</summary>
    public int MinLatencyInMilliSec { get; set; } = 100;
    public int MaxLatencyInMilliSec { get; set; } = 200;

    /// <summary>Another client that hears the same.</summary>
    public SimulatedPlayer? SimulatedPlayer { get; set; }

    static MstDataManager Data => ClientMstDataManager.Instance;

    public override int GetPing() => ping;

    public override void SendPlayerActionDataToServer(PlayerActionData data, int potentialEnergyUse = 0) =>
        Run(SendPlayerActionToLocalServerFlow(data.ToJson()));

    public override IEnumerator InitFlow()
    {
        ping = (MinLatencyInMilliSec + MaxLatencyInMilliSec) / 2;
        yield return base.InitFlow();
        var connector = new ClientServerConnector(ChooseRoom());
        if (LoadingHandler != null)
            yield return LoadingHandler.SinglePlayerMain(connector.RoomInfo, Rehearsal(connector.RoomInfo, Worlds));
        localServerGameLogic = new(Data, isServer: true);
        if (localServerGameLogic.StartBattle(connector.RoomInfo, OrderDelay.Worlds)
            && GameLogic!.StartBattle(connector.RoomInfo, Worlds))
            yield return LocalServerMain(localServerGameLogic);
        else EventSystem.Instance?.Broadcast(ConstEvents.Battle_Aborted, this);
    }

    IEnumerator SendPlayerActionToLocalServerFlow(string order)
    {
        ping = Random.Shared.Next(MinLatencyInMilliSec, MaxLatencyInMilliSec);
        yield return Wait.Seconds(ping / 2000f);
        if (PlayerActionData.FromJson(order, Data) is { } action && OrderDelay.IsInTime(action, localServerGameLogic!.ServerStep))
            localServerGameLogic.ReceiveCommandJson(order);
    }

    /// <summary>One step at most in a frame. What is left of the frame's time is lost, unlike in real rooms.</summary>
    IEnumerator LocalServerMain(GameLogicFacade server)
    {
        for (float elapsed = 0; server.IsRunning; elapsed += Time.Delta)
        {
            if (elapsed > TimeStepDuration)
            {
                elapsed = 0;
                if (StepBroadcast.FromJson(server.ProduceBroadcast(), Data) is { } step)
                    ReceiveBroadcastDataFromLocalServer(step);
            }
            yield return null;
        }
    }

    void ReceiveBroadcastDataFromLocalServer(StepBroadcast step)
    {
        ReceiveBroadcastData(step);
        foreach (var action in step.Commands) SimulatedPlayer?.GameLogic.Inbox.Add(action);
    }
}

/// <summary>What a client and the server inside it agree on.</summary>
public sealed record ClientServerConnector(BattleRoomInfoData RoomInfo);

/// <summary>A further player of a battle on the server inside the client, with a battle of his own.</summary>
public sealed class SimulatedPlayer(MstDataManager data, uint playerID, uint teamID)
{
    public uint PlayerID => playerID;
    public uint TeamID => teamID;
    public GameLogicFacade GameLogic { get; } = new(data);
}
