using System.Net.WebSockets;
using System.Threading.Channels;
using Tamrel.Network;

namespace Vorsk.Server;

/// <summary>How much a client may send through a socket in the long run, and how much may wait for it.</summary>
readonly record struct SocketLimits(int LargestFrame, int FramesInSecond, int Waiting);

/// <summary>A socket that hands over whole frames, and sends what it is given in that order, whoever gives it.</summary>
sealed class FrameSocket(WebSocket socket, SocketLimits limits) : IDisposable
{
    /// <summary>What a client sends while the network is silent arrives at once after that. In seconds.</summary>
    static readonly double LongestSilence = LineTimes.LongestSilenceInBattle.TotalSeconds;

    /// <summary>For strangers to say who they are, and for the other side to close the socket too.</summary>
    static readonly TimeSpan TimeToEnter = TimeSpan.FromSeconds(30), TimeToLeave = TimeSpan.FromSeconds(5);

    readonly byte[] buffer = new byte[limits.LargestFrame];
    readonly Channel<byte[]> outgoing = Channel.CreateBounded<byte[]>(limits.Waiting);
    WebSocketCloseStatus closed;
    long countedAt = Environment.TickCount64;
    double allowed = limits.FramesInSecond * LongestSilence;

    /// <summary>The other side belongs here. The socket of a stranger is closed after a while.</summary>
    public bool IsKnown { get; set; }

    /// <summary>Takes frames until either side has enough.</summary>
    public async Task Run(Action<byte[]> take, CancellationToken cancel)
    {
        using var end = CancellationTokenSource.CreateLinkedTokenSource(cancel);
        await using var late = new Timer(_ => { if (!IsKnown) Close(WebSocketCloseStatus.NormalClosure); }, null,
            TimeToEnter, Timeout.InfiniteTimeSpan);
        var sending = SendAll(end);
        try
        {
            while (await Receive(end.Token) is { } frame)
                if (!IsTooMany()) take(frame);
        }
        catch (Exception e) when (e is WebSocketException or OperationCanceledException)
        {
            // The other side has gone without a word.
        }
        finally
        {
            Close(WebSocketCloseStatus.NormalClosure);
            await sending;
        }
    }

    bool IsTooMany()
    {
        long now = Environment.TickCount64;
        allowed = Math.Min(allowed + (now - countedAt) / 1000.0 * limits.FramesInSecond, limits.FramesInSecond * LongestSilence);
        countedAt = now;
        if (allowed < 1) return true;
        allowed--;
        return false;
    }

    /// <returns>Null when nothing more will come.</returns>
    async Task<byte[]?> Receive(CancellationToken cancel)
    {
        int length = 0;
        while (length < buffer.Length)
        {
            var part = await socket.ReceiveAsync(buffer.AsMemory(length), cancel);
            if (part.MessageType == WebSocketMessageType.Close) return null;
            length += part.Count;
            if (part.EndOfMessage) return buffer[..length];
        }
        Close(WebSocketCloseStatus.MessageTooBig);
        return null;
    }

    async Task SendAll(CancellationTokenSource end)
    {
        try
        {
            await foreach (byte[] frame in outgoing.Reader.ReadAllAsync(end.Token))
                await socket.SendAsync(frame, WebSocketMessageType.Binary, endOfMessage: true, end.Token);
            end.CancelAfter(TimeToLeave);
            if (socket.State is WebSocketState.Open or WebSocketState.CloseReceived)
                await socket.CloseOutputAsync(closed, null, end.Token);
        }
        catch (Exception e) when (e is WebSocketException or OperationCanceledException)
        {
            // What can't be sent any more interests nobody.
        }
    }

    /// <summary>A client that takes nothing any more loses its socket.</summary>
    /// <returns>Whether it will still be sent.</returns>
    public bool Send(byte[] frame)
    {
        if (outgoing.Writer.TryWrite(frame)) return true;
        Close(WebSocketCloseStatus.PolicyViolation);
        return false;
    }

    /// <summary>What was given before is still sent.</summary>
    public void Close(WebSocketCloseStatus reason)
    {
        if (Interlocked.CompareExchange(ref closed, reason, default) == default) outgoing.Writer.TryComplete();
    }

    public void Dispose() => socket.Dispose();
}
