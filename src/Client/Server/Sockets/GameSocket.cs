using System.Net.WebSockets;
using System.Threading.Channels;
using net.tamrel.vorsk.schema.socket;
using Tamrel.Network;

namespace endpoint;

/// <summary>
/// One connection to the server that stays open for messages in both directions. Its owner hears of them on the frame's thread, and of
/// nothing more once he has closed it.
/// </summary>
public sealed class GameSocket
{
    /// <summary>More than any message needs.</summary>
    const int LongestMessage = 1 << 20;

    /// <summary>The close code for a connection that broke.</summary>
    public const ushort Broken = ushort.MaxValue;

    readonly Scene scene = Scene.Current;
    readonly Channel<byte[]> outgoing = Channel.CreateUnbounded<byte[]>();
    readonly CancellationTokenSource closing = new();
    readonly SocketKind kind;
    readonly SocketReceiver receiver;
    readonly ClientWebSocket socket = new();

    /// <summary>Begins to connect.</summary>
    /// <param name="dispatch">Gets the messages for the handler of this kind of socket.</param>
    public GameSocket(Uri address, SocketKind kind, Action<Command, byte[]> dispatch)
    {
        this.kind = kind;
        receiver = new(kind, NetworkManager.Log, dispatch);
        receiver.OnError += message => OnError?.Invoke(message);
        var network = NetworkManager.Instance;
        // The server knows the player by his log-in.
        if (network.Token.Length > 0) socket.Options.SetRequestHeader("Cookie", $"vk={network.Token}");
        var invoker = network.Link is { } link ? new HttpMessageInvoker(link.Handler, disposeHandler: false) : null;
        _ = Task.Run(() => Live(address, invoker));
    }

    /// <summary>A message arrived that reports an error.</summary>
    public event Action<BaseMessage>? OnError;

    /// <summary>The connection has ended, but not by <see cref="Close"/>: why, by code and in words.</summary>
    public event Action<ushort, string>? OnClosed;

    public bool IsOpen { get; private set; }

    /// <summary>The server has confirmed who the player is.</summary>
    public bool IsRegistered => IsOpen && receiver.IsRegistered;

    /// <summary>Sends a command with its table, if it has one.</summary>
    public void Send(HandlerId handler, Command command, byte[]? payload = null) =>
        outgoing.Writer.TryWrite(SocketFrame.GenerateBaseMessage(handler, command, payload));

    /// <summary>Tells the server who the player is.</summary>
    public void Register(AccountLoginData account, long level) => Send(HandlerId.AUTH, Command.AUTH_REGISTER, PlainTable.Write(new RequestRegisterT
    {
        PlayerId = $"{account.UserID}",
        PlayerName = account.DisplayName,
        Level = (int)level,
        AppVersion = BuildInfo.Current.BuildNumber,
    }));

    public void Close()
    {
        IsOpen = false;
        closing.Cancel();
    }

    async Task Live(Uri address, HttpMessageInvoker? invoker)
    {
        (ushort Code, string Reason) end;
        try
        {
            await socket.ConnectAsync(address, invoker, closing.Token);
            Tell(() => IsOpen = true);
            var sending = SendAll();
            end = await ReceiveAll();
            outgoing.Writer.Complete();
            await sending;
        }
        catch (Exception e) when (e is WebSocketException or OperationCanceledException or HttpRequestException or IOException or InvalidOperationException)
        {
            end = (Broken, e.Message);
        }
        finally { socket.Dispose(); }
        Tell(() =>
        {
            IsOpen = false;
            OnClosed?.Invoke(end.Code, end.Reason);
        });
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
            if (got.MessageType == WebSocketMessageType.Close) return ((ushort)(got.CloseStatus ?? WebSocketCloseStatus.Empty), got.CloseStatusDescription ?? "");
            message.Write(part, 0, got.Count);
            if (message.Length > LongestMessage) return ((ushort)WebSocketCloseStatus.MessageTooBig, "The message is too long.");
            if (!got.EndOfMessage) continue;
            byte[] whole = message.ToArray();
            message.SetLength(0);
            if (got.MessageType == WebSocketMessageType.Binary) Tell(() => receiver.Receive(whole));
            else NetworkManager.Log.Info($"{kind.Handler} socket message of {whole.Length} letters");
        }
    }

    /// <summary>An owner who has closed the socket may have another one by now.</summary>
    void Tell(Action news) => scene.Post(() =>
    {
        if (!closing.IsCancellationRequested) news();
    });
}
