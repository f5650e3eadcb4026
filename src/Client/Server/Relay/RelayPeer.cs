using System.Collections.Concurrent;
using Tamrel.Network;

namespace endpoint;

/// <summary>How far a player is on his way into the room of a battle.</summary>
public enum ClientState { PeerCreated, ConnectingToMaster, ConnectedToMaster, Joining, Joined, Disconnected }

/// <summary>
/// One stay in one room. Tasks of its own hear the room and give signs of life, however long a frame takes; its owner is told of
/// everything on his own thread, whenever he asks.
/// </summary>
/// <param name="isAway">Whether the player has been away for so long that he gives no more signs of life. Asked on any
/// thread.</param>
/// <param name="clock">By it signs of life are given and awaited.</param>
public sealed class RelayPeer(Func<bool> isAway, TimeProvider clock)
{
    /// <summary>Unattended battles go up to ten times as fast as the clock.</summary>
    static readonly TimeSpan BetweenPings = TimeSpan.FromSeconds(0.25);

    readonly ConcurrentQueue<Action> news = new();
    readonly Queue<byte[]> outgoing = new();
    readonly RoundTrips trips = new();
    SocketLine? line;
    long heardAt;

    public event Action? OnConnectedToMaster;

    /// <summary>The player is in the room, and has this number there.</summary>
    public event Action<uint>? OnJoinedRoom;

    public event Action? OnJoinRoomFailed;

    /// <summary>The server can't be reached, or not any more: why.</summary>
    public event Action<string>? OnConnectionFail;

    /// <summary>The room has news.</summary>
    public event Action<string>? OnEvent;

    public ClientState State { get; private set; }

    /// <summary>Milliseconds to the server and back.</summary>
    public int RoundTripTime => trips.Usual;

    /// <returns>False for a peer that has connected before.</returns>
    public bool Connect(Uri address)
    {
        if (State != ClientState.PeerCreated) return false;
        State = ClientState.ConnectingToMaster;
        line = new(StayInTouch, Receive, (_, reason) => news.Enqueue(() => Fail(reason)));
        line.Open(address);
        return true;
    }

    /// <returns>False before the connection stands, and in a room.</returns>
    public bool Join(RelayJoin room)
    {
        if (State != ClientState.ConnectedToMaster) return false;
        State = ClientState.Joining;
        line!.Send(RelayFrame.Write(RelayCode.Join, room.ToJson()));
        return true;
    }

    /// <summary>Sends something to the room the next time that <see cref="SendOutgoing"/> is called.</summary>
    /// <returns>False outside a room, and while the player is away: what his client does by itself is no sign of him.</returns>
    public bool Raise(RelayCode code, string text)
    {
        if (State != ClientState.Joined || isAway()) return false;
        outgoing.Enqueue(RelayFrame.Write(code, text));
        return true;
    }

    public void SendOutgoing()
    {
        while (outgoing.TryDequeue(out byte[]? frame)) line!.Send(frame);
    }

    /// <summary>Tells of the next thing that has happened.</summary>
    /// <returns>False if there is none.</returns>
    public bool Dispatch()
    {
        if (State == ClientState.Disconnected || !news.TryDequeue(out var happened)) return false;
        happened();
        return true;
    }

    /// <summary>Leaves the room. Nobody hears of anything after that.</summary>
    public void Disconnect()
    {
        State = ClientState.Disconnected;
        line?.Close();
    }

    void StayInTouch()
    {
        heardAt = clock.GetTimestamp();
        news.Enqueue(() =>
        {
            State = ClientState.ConnectedToMaster;
            OnConnectedToMaster?.Invoke();
        });
        _ = Ping();
    }

    async Task Ping()
    {
        using var timer = new PeriodicTimer(BetweenPings, clock);
        while (!line!.IsClosed)
        {
            if (clock.GetElapsedTime(Interlocked.Read(ref heardAt)) > LineTimes.LongestSilenceInBattle)
            {
                news.Enqueue(() => Fail("The room has been silent for too long."));
                return;
            }
            if (!isAway()) line.Send(RelayFrame.Write(RelayCode.Ping, $"{clock.GetTimestamp()}"));
            await timer.WaitForNextTickAsync();
        }
    }

    void Receive(byte[] frame)
    {
        Interlocked.Exchange(ref heardAt, clock.GetTimestamp());
        var (code, text) = RelayFrame.Read(frame);
        if (code == RelayCode.Pong && long.TryParse(text, out long sent))
            trips.Add((int)clock.GetElapsedTime(sent).TotalMilliseconds);
        else news.Enqueue(() => Take(code, text));
    }

    void Take(RelayCode code, string text)
    {
        switch (code)
        {
            case RelayCode.News: OnEvent?.Invoke(text); break;
            case RelayCode.Joined when uint.TryParse(text, out uint number):
                State = ClientState.Joined;
                OnJoinedRoom?.Invoke(number);
                break;
            case RelayCode.JoinRefused:
                State = ClientState.ConnectedToMaster;
                OnJoinRoomFailed?.Invoke();
                break;
        }
    }

    void Fail(string reason)
    {
        Disconnect();
        OnConnectionFail?.Invoke(reason);
    }
}
