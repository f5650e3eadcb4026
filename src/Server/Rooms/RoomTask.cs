using System.Collections.Concurrent;
using System.Net.WebSockets;
using KelGameLogic;
using Tamrel.Network;

namespace Vorsk.Server;

/// <summary>
/// Gives a room its time and what its players send. One task alone touches the battle; all others put something into its
/// queue.
/// </summary>
sealed class RoomTask
{
    static readonly TimeSpan Pause = TimeSpan.FromMilliseconds(10);

    /// <summary>
    /// A room's time goes on by no more from one beat to the next. While the server hung nobody could fight, and all that was
    /// missed would be fought in a moment.
    /// </summary>
    static readonly TimeSpan LongestBeat = TimeSpan.FromMilliseconds(250);

    readonly ConcurrentQueue<Action<long>> waiting = [];
    readonly Dictionary<Seat, FrameSocket> sockets = [];
    readonly TaskCompletionSource over = new();
    readonly TimeProvider clock;
    readonly ProtocolLog log;

    public RoomTask(Func<Action<uint, string>, BattleRoom> open, TimeProvider clock, ProtocolLog log)
    {
        (this.clock, this.log) = (clock, log);
        Room = open(Tell);
    }

    public BattleRoom Room { get; }

    /// <summary>Ends when nothing more happens here.</summary>
    public Task Over => over.Task;

    public async Task Run(CancellationToken cancel)
    {
        using var timer = new PeriodicTimer(Pause, clock);
        var passed = TimeSpan.Zero;
        long time = 0, last = clock.GetTimestamp();
        try
        {
            while (!Room.IsClosed && await timer.WaitForNextTickAsync(cancel))
            {
                long now = clock.GetTimestamp();
                var beat = clock.GetElapsedTime(last, now);
                passed += beat < LongestBeat ? beat : LongestBeat;
                (last, time) = (now, (long)passed.TotalMilliseconds);
                while (waiting.TryDequeue(out var act)) act(time);
                Room.Beat(time);
                CloseLost();
            }
        }
        catch (OperationCanceledException)
        {
            // The server ends, and no hero fights on.
            if (!Room.IsOver) Fail(time);
        }
        catch (Exception e)
        {
            log.Warning($"Room {Room.Info.RoomID}: {e}");
            Fail(time);
        }
        foreach (var socket in sockets.Values) socket.Close(WebSocketCloseStatus.NormalClosure);
        over.SetResult();
    }

    void Fail(long time)
    {
        try
        {
            Room.Fail(GameCreationStatus.END_GAME_FAILED, time);
        }
        catch (Exception e)
        {
            log.Warning($"Room {Room.Info.RoomID} can't even fail: {e}");
        }
    }

    /// <summary>Whoever was silent for too long may still hear, and would steer a hero who doesn't obey him any more.</summary>
    void CloseLost()
    {
        foreach (var (seat, socket) in sockets)
        {
            if (!seat.IsLost) continue;
            sockets.Remove(seat);
            socket.Close(WebSocketCloseStatus.NormalClosure);
        }
    }

    public void Enter(long account, FrameSocket socket) => waiting.Enqueue(time =>
    {
        if (Room.Enter(account, time) is { } seat)
        {
            sockets[seat] = socket;
            socket.IsKnown = true;
            socket.Send(RelayFrame.Write(RelayCode.Joined, $"{seat.Number}"));
        }
        else socket.Send(RelayFrame.Write(RelayCode.JoinRefused));
    });

    public void Take(FrameSocket socket, RelayCode code, string text) => waiting.Enqueue(time =>
    {
        if (Find(socket) is { } seat) Room.Take(seat, code, text, time);
    });

    public void Leave(FrameSocket socket) => waiting.Enqueue(_ => Drop(Find(socket)));

    Seat? Find(FrameSocket socket) => sockets.FirstOrDefault(entry => entry.Value == socket).Key;

    void Drop(Seat? seat)
    {
        if (seat is null) return;
        Room.Leave(seat);
        sockets.Remove(seat);
    }

    /// <summary>Who is so far behind that nothing more can wait for him is lost.</summary>
    void Tell(uint number, string text)
    {
        byte[] frame = RelayFrame.Write(RelayCode.News, text);
        foreach (var (seat, socket) in sockets.ToArray())
            if ((number == 0 || number == seat.Number) && !socket.Send(frame)) Drop(seat);
    }
}
