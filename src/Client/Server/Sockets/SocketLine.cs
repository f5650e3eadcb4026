using System.Net.WebSockets;
using System.Threading.Channels;
using Tamrel.Network;

namespace endpoint;

/// <summary>
/// A WebSocket to the game's server that carries whole binary messages. Its owner hears of everything on tasks of its own, and of
/// nothing more once he has closed it.
/// </summary>
/// <param name="ended">The connection has ended, but not by <see cref="Close"/>: why, by code and in words.</param>
sealed class SocketLine(Action opened, Action<byte[]> received, Action<ushort, string> ended)
{
    /// <summary>More than any message needs.</summary>
    const int LongestMessage = 1 << 22;

    /// <summary>The close code for a connection that broke.</summary>
    public const ushort Broken = ushort.MaxValue;

    readonly Channel<byte[]> outgoing = Channel.CreateUnbounded<byte[]>();
    readonly CancellationTokenSource closing = new();
    readonly ClientWebSocket socket = new();

    public bool IsClosed => closing.IsCancellationRequested;

    /// <summary>Begins to connect.</summary>
    public void Open(Uri address)
    {
        var network = NetworkManager.Instance;
        // The game's own server is silent only while the whole machine hangs.
        if (network.Link is not { IsOwn: true })
            (socket.Options.KeepAliveInterval, socket.Options.KeepAliveTimeout) = (LineTimes.BetweenSigns, LineTimes.LongestSilence);
        // The server knows the player by his log-in.
        if (network.Token.Length > 0) socket.Options.SetRequestHeader("Cookie", $"vk={network.Token}");
        var invoker = network.Link is { } link ? new HttpMessageInvoker(link.Handler, disposeHandler: false) : null;
        _ = Task.Run(() => Live(address, invoker));
    }

    public void Send(byte[] message) => outgoing.Writer.TryWrite(message);

    public void Close() => closing.Cancel();

    async Task Live(Uri address, HttpMessageInvoker? invoker)
    {
        (ushort Code, string Reason) end;
        var sending = Task.CompletedTask;
        try
        {
            using (var late = CancellationTokenSource.CreateLinkedTokenSource(closing.Token))
            {
                late.CancelAfter(LineTimes.LongestSilence);
                await socket.ConnectAsync(address, invoker, late.Token);
            }
            opened();
            sending = SendAll();
            end = await ReceiveAll();
            outgoing.Writer.Complete();
            await sending;
        }
        catch (Exception e) when (e is WebSocketException or OperationCanceledException or HttpRequestException or IOException
            or InvalidOperationException)
        {
            end = (Broken, e.Message);
        }
        finally { socket.Dispose(); }
        // Both ends of a line that breaks hear of it, and one of them has told.
        outgoing.Writer.TryComplete();
        await sending.ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
        if (!IsClosed) ended(end.Code, end.Reason);
    }

    async Task SendAll()
    {
        await foreach (byte[] frame in outgoing.Reader.ReadAllAsync(closing.Token))
            await socket.SendAsync(frame, WebSocketMessageType.Binary, endOfMessage: true, closing.Token);
    }

    async Task<(ushort, string)> ReceiveAll()
    {
        var message = new MemoryStream();
        byte[] part = new byte[4096];
        while (true)
        {
            var got = await socket.ReceiveAsync(part, closing.Token);
            if (got.MessageType == WebSocketMessageType.Close)
                return ((ushort)(got.CloseStatus ?? WebSocketCloseStatus.Empty), got.CloseStatusDescription ?? "");
            message.Write(part, 0, got.Count);
            if (message.Length > LongestMessage) return ((ushort)WebSocketCloseStatus.MessageTooBig, "The message is too long.");
            if (!got.EndOfMessage) continue;
            byte[] whole = message.ToArray();
            message.SetLength(0);
            if (got.MessageType == WebSocketMessageType.Binary) received(whole);
            else NetworkManager.Log.Info($"A socket brought a message of {whole.Length} letters.");
        }
    }
}
