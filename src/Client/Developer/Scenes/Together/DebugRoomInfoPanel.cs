using System.Collections;

namespace Vorsk.Client;

/// <summary>Shows how long the simulated players of a room wait for it.</summary>
public sealed class DebugRoomInfoPanel : InterfaceComponent
{
    /// <summary>Milliseconds to the room and back with which a battle runs smoothly.</summary>
    const int MAX_STABLE_PING_MS = 50;

    static readonly Color good = Color.Parse("#7BE38B"), bad = Color.Parse("#FF5A4A");

    readonly List<RelayAIInstance> aiInstList = [];

    [Child] public Label RoomIDText { get; private set; } = null!;

    /// <summary>One for each player.</summary>
    public List<Label> PingTextList { get; set; } = [];

    /// <returns>False, with a line in the log, if the panel has no place left.</returns>
    public bool TryAddAIInstance(RelayAIInstance player)
    {
        bool hasRoom = aiInstList.Count < PingTextList.Count;
        if (hasRoom) aiInstList.Add(player);
        else Log.Warning($"Failed to add AI instance to debug room info {RoomIDText.Text} "
            + $"because already exceeded max count of {PingTextList.Count}");
        return hasRoom;
    }

    protected override void Started() => Run(ShowPings());

    IEnumerator ShowPings()
    {
        while (true)
        {
            for (int i = 0; i < aiInstList.Count; i++) (PingTextList[i].Text, PingTextList[i].Color) = Describe(aiInstList[i]);
            yield return Wait.Seconds(1);
        }
    }

    static (string, Color) Describe(RelayAIInstance player) => player switch
    {
        { ConnectedAndReady: true } => ($"Ping: {player.GetPing()}", player.GetPing() <= MAX_STABLE_PING_MS ? good : bad),
        { ConnectionStateDetailed: ClientState.Disconnected } => ("Disconnected", bad),
        _ => ("Connecting...", Color.White),
    };
}
