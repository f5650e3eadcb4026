using System.Net.WebSockets;
using net.tamrel.vorsk.schema.socket;
using Tamrel.Network;

namespace Vorsk.Server.Tests;

/// <summary>A player's end of a socket.</summary>
sealed class TestSocket : IDisposable
{
    /// <summary>Nothing takes so long, even on a busy machine: what hasn't come by then never will.</summary>
    static readonly TimeSpan Patience = TimeSpan.FromMinutes(1);

    readonly ClientWebSocket socket = new();

    static CancellationToken Cancel => TestContext.Current.CancellationToken;

    public WebSocketCloseStatus? CloseStatus => socket.CloseStatus;

    public static async Task<TestSocket> Open(Player player, string address)
    {
        var opened = new TestSocket();
        opened.socket.Options.SetRequestHeader("Cookie", $"vk={player.Token}");
        await opened.socket.ConnectAsync(new Uri(address), player.Way, Cancel);
        return opened;
    }

    /// <summary>One that the player has registered on.</summary>
    public static async Task<TestSocket> OpenRegistered(Player player, string address)
    {
        var opened = await Open(player, address);
        Assert.Equal(ResponseCode.SUCCESS, (await opened.Register($"{player.Id}")).Result);
        return opened;
    }

    public Task<BaseMessageT> Register(string player) =>
        Ask(HandlerId.AUTH, Command.AUTH_REGISTER, new RequestRegisterT { PlayerId = player });

    public async Task<BaseMessageT> Ask<T>(HandlerId handler, Command command, T table) where T : class
    {
        await Send(SocketFrame.GenerateBaseMessage(handler, command, PlainTable.Write(table)));
        return (await Receive())!;
    }

    public Task Send(byte[] frame) => socket.SendAsync(frame, WebSocketMessageType.Binary, true, Cancel);

    /// <returns>Null when the server has closed the socket.</returns>
    public async Task<BaseMessageT?> Receive() =>
        await ReceiveFrame() is { } frame ? PlainTable.Read<BaseMessageT>(frame, new(_ => { }, _ => { })) : null;

    /// <exception cref="TimeoutException">The server says nothing.</exception>
    public async Task<byte[]?> ReceiveFrame()
    {
        using var late = CancellationTokenSource.CreateLinkedTokenSource(Cancel);
        late.CancelAfter(Patience);
        try { return await ReceiveFrame(late.Token); }
        catch (OperationCanceledException) when (!Cancel.IsCancellationRequested)
        {
            throw new TimeoutException("The server has sent nothing that the test could go on with.");
        }
    }

    async Task<byte[]?> ReceiveFrame(CancellationToken cancel)
    {
        byte[] buffer = new byte[1 << 16];
        int length = 0;
        while (true)
        {
            var part = await socket.ReceiveAsync(buffer.AsMemory(length), cancel);
            if (part.MessageType == WebSocketMessageType.Close) return null;
            length += part.Count;
            if (part.EndOfMessage) return buffer[..length];
            if (length == buffer.Length) Array.Resize(ref buffer, length * 2);
        }
    }

    public Task Close() => socket.CloseAsync(WebSocketCloseStatus.NormalClosure, null, Cancel);

    public void Dispose() => socket.Dispose();
}
