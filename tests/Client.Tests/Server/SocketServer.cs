using System.Collections.Concurrent;
using System.Net;
using System.Net.Sockets;
using System.Net.WebSockets;
using net.tamrel.vorsk.schema.socket;
using Tamrel.Network;

namespace Vorsk.Client.Tests;

/// <summary>Registers whoever comes, and sends what the test says.</summary>
sealed class SocketServer : IDisposable
{
    readonly HttpListener listener = new();
    WebSocket? latest;

    public SocketServer()
    {
        using (var free = new TcpListener(IPAddress.Loopback, 0))
        {
            free.Start();
            Address = $"ws://127.0.0.1:{((IPEndPoint)free.LocalEndpoint).Port}/connector/";
        }
        listener.Prefixes.Add(Address.Replace("ws:", "http:"));
        listener.Start();
        _ = Task.Run(() => UntilTheEnd(Accept));
    }

    public string Address { get; }
    public bool IsSilent { get; set; }
    public string? Cookie { get; private set; }
    public RequestRegisterT? Registered { get; private set; }

    /// <summary>What the client has asked, apart from its registration.</summary>
    public ConcurrentQueue<BaseMessageT> Heard { get; } = new();

    public void Send<T>(Command command, T table) where T : class =>
        Send(HandlerId.PARTY_CONNECTOR, command, PlainTable.Write(table));

    /// <summary>Tells a member of his party.</summary>
    public void TellParty<T>(Command command, T table) where T : class => Send(HandlerId.PARTY, command, PlainTable.Write(table));

    public void Refuse(Command command, ResponseCode reason) =>
        Send(PlainTable.Write(new BaseMessageT { Handler = HandlerId.PARTY, Command = command, Result = reason }));

    public void CloseAll() => latest!.CloseOutputAsync(WebSocketCloseStatus.NormalClosure, "", default).Wait();

    public void Dispose() => listener.Close();

    void Send(HandlerId handler, Command command, byte[]? table = null) =>
        Send(SocketFrame.GenerateBaseMessage(handler, command, table));

    void Send(byte[] frame) => latest!.SendAsync(frame, WebSocketMessageType.Binary, true, default).Wait();

    /// <summary>The test closes the server, and clients leave without a word.</summary>
    static async Task UntilTheEnd(Func<Task> work)
    {
        try { await work(); }
        catch (Exception e) when (e is ObjectDisposedException or HttpListenerException or WebSocketException) { }
    }

    async Task Accept()
    {
        while (listener.IsListening)
        {
            var context = await listener.GetContextAsync();
            Cookie = context.Request.Headers["Cookie"];
            latest = (await context.AcceptWebSocketAsync(null)).WebSocket;
            _ = UntilTheEnd(() => Serve(latest));
        }
    }

    async Task Serve(WebSocket socket)
    {
        byte[] buffer = new byte[4096];
        while (socket.State == WebSocketState.Open)
        {
            var got = await socket.ReceiveAsync(buffer, default);
            if (got.MessageType != WebSocketMessageType.Binary) return;
            var message = PlainTable.Read<BaseMessageT>(buffer[..got.Count], NetworkManager.Log)!;
            if (message.Command != Command.AUTH_REGISTER) Heard.Enqueue(message);
            if (message.Command != Command.AUTH_REGISTER || IsSilent) continue;
            Registered = PlainTable.Read<RequestRegisterT>([.. message.Data], NetworkManager.Log);
            Send(HandlerId.AUTH, Command.AUTH_REGISTER);
        }
    }
}
