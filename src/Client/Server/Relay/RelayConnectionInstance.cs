using System.Diagnostics;
using Tamrel.Network;

namespace endpoint;

/// <summary>A player's connection to the room of a battle. <see cref="RelayInstanceManager"/> runs it until it is left.</summary>
public class RelayConnectionInstance
{
    /// <summary>Codes above it belong to the rooms themselves.</summary>
    const RelayCode LastOwnCode = (RelayCode)199;

    readonly KelRelaySetting setting = KelRelaySetting.Instance;
    readonly RelayInstanceManager manager = RelayInstanceManager.Instance;
    readonly Stopwatch timerToStopConnectionInBackground = new();
    long nextSendTickCount, nextSendTickCountOnSerialize;

    public RelayConnectionInstance()
    {
        Peer = new(IsAway, setting.Clock);
        Peer.OnEvent += text => OnEventCall?.Invoke(text);
        manager.AddInstance(this);
    }

    /// <summary>The room has news.</summary>
    public event Action<string>? OnEventCall;

    public ClientState ConnectionStateDetailed => Peer.State;
    public bool Connected => Peer.State is ClientState.ConnectedToMaster or ClientState.Joining or ClientState.Joined;
    public bool ConnectedAndReady => Peer.State is ClientState.ConnectedToMaster or ClientState.Joined;

    public RelayPeer Peer { get; }

    /// <summary>Milliseconds to the room and back.</summary>
    public int GetPing() => Peer.RoundTripTime;

    /// <returns>False if the address isn't known, or the connection was made before.</returns>
    public bool ConnectUsingSettings()
    {
        if (KelRelaySetting.ServerAddress is not { } address || !Peer.Connect(address)) return false;
        Log.Info($"connecting to the battle's room at {address}");
        return true;
    }

    /// <returns>False while that can't be asked for.</returns>
    public bool JoinOrCreateRoom(RelayJoin room) => room.Room.Length > 0 && Peer.Join(room);

    /// <returns>False outside a room, or for a code that isn't the game's own.</returns>
    public bool RaiseEvent(RelayCode code, string content) => code <= LastOwnCode && Peer.Raise(code, content);

    /// <summary>Ends the stay in the room, and with it the connection. Nobody hears of anything after that.</summary>
    public virtual void Disconnect()
    {
        Peer.Disconnect();
        manager.RemoveInstance(this);
    }

    public void OnApplicationPause(bool pause)
    {
        timerToStopConnectionInBackground.Reset();
        if (pause) timerToStopConnectionInBackground.Start();
    }

    /// <summary>Tells of all that has arrived, and sends what is due.</summary>
    protected internal virtual void Update()
    {
        while (Peer.Dispatch()) { }
        long now = (long)(Scene.Current.Clock.UnscaledNow * 1000);
        if (nextSendTickCountOnSerialize < now)
            (nextSendTickCountOnSerialize, nextSendTickCount) = (now + setting.SendIntervalOnSerialize, 0);
        if (nextSendTickCount >= now) return;
        Peer.SendOutgoing();
        nextSendTickCount = now + setting.SendInterval;
    }

    bool IsAway() => setting.BackgroundTimeout > 0.001f
        && timerToStopConnectionInBackground.Elapsed.TotalSeconds > setting.BackgroundTimeout;
}
