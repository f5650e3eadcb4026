using System.Net.WebSockets;
using net.tamrel.vorsk.schema.socket;
using Tamrel.Network;

namespace Vorsk.Server.Tests;

public sealed class ConnectorTests
{
    static CancellationToken Cancel => TestContext.Current.CancellationToken;

    [Fact]
    public async Task The_log_in_tells_who_is_online_not_the_socket()
    {
        await using var world = new TestServer();
        using var ann = await world.Join("ann");
        using var bob = await world.Join("bob");
        await ann.Ask(new SendFriendRequest(2));
        await bob.Ask(new SendFriendRequest(1));
        using var socket = await Open(ann);
        Assert.Equal(ResponseCode.NOT_AUTH, (await Find(socket)).Result);
        Assert.Equal(ResponseCode.AUTH_FAILED, (await Register(socket, "2")).Result);
        Assert.False(await IsOnline());
        var registered = await Register(socket, "1");
        Assert.Equal((HandlerId.AUTH, ResponseCode.SUCCESS), (registered.Handler, registered.Result));
        Assert.Equal(world.Clock.GetUtcNow().ToUnixTimeSeconds().ToString(), registered.ServerTime);
        Assert.True(await IsOnline());
        Assert.Equal(ResponseCode.PARTY_NOT_EXIST, (await Find(socket)).Result);

        using var newer = await Open(ann);
        await Register(newer, "1");
        Assert.Null(await Receive(socket));
        await socket.CloseOutputAsync(WebSocketCloseStatus.NormalClosure, null, Cancel);
        Assert.True(await IsOnline());
        await newer.CloseAsync(WebSocketCloseStatus.NormalClosure, null, Cancel);
        for (int i = 0; i < 100 && await IsOnline(); i++) await Task.Delay(20, Cancel);
        Assert.False(await IsOnline());

        async Task<bool> IsOnline() => (await bob.Ask(new GetFriendList())).Friends.Single().UserSummary.IsOnline;
    }

    [Fact]
    public async Task Frames_that_hold_nothing_are_dropped_and_too_long_ones_end_the_socket()
    {
        await using var world = new TestServer();
        using var player = await world.Join();
        using var socket = await Open(player);
        for (int i = 0; i < 10; i++) await socket.SendAsync(new byte[i * 100], WebSocketMessageType.Binary, true, Cancel);
        Assert.Equal(ResponseCode.SUCCESS, (await Register(socket, "1")).Result);
        await socket.SendAsync(new byte[20_000], WebSocketMessageType.Binary, true, Cancel);
        Assert.Null(await Receive(socket));
        Assert.Equal(WebSocketCloseStatus.MessageTooBig, socket.CloseStatus);
    }

    static async Task<ClientWebSocket> Open(Player player)
    {
        var socket = new ClientWebSocket();
        socket.Options.SetRequestHeader("Cookie", $"vk={player.Token}");
        await socket.ConnectAsync(new Uri((await player.Ask(new HomeInfoMessage())).ConnectorServer), Cancel);
        return socket;
    }

    static Task<BaseMessageT> Register(ClientWebSocket socket, string player) =>
        Ask(socket, HandlerId.AUTH, Command.AUTH_REGISTER, new RequestRegisterT { PlayerId = player });

    static Task<BaseMessageT> Find(ClientWebSocket socket) =>
        Ask(socket, HandlerId.PARTY_CONNECTOR, Command.PARTY_FIND, new RequestFindPartyT { PartyId = "ABC" });

    static async Task<BaseMessageT> Ask<T>(ClientWebSocket socket, HandlerId handler, Command command, T table) where T : class
    {
        byte[] frame = SocketFrame.GenerateBaseMessage(handler, command, PlainTable.Write(table));
        await socket.SendAsync(frame, WebSocketMessageType.Binary, true, Cancel);
        return (await Receive(socket))!;
    }

    /// <returns>Null when the server has closed the socket.</returns>
    static async Task<BaseMessageT?> Receive(ClientWebSocket socket)
    {
        byte[] buffer = new byte[1000];
        var part = await socket.ReceiveAsync(buffer, Cancel);
        return part.MessageType == WebSocketMessageType.Close
            ? null
            : PlainTable.Read<BaseMessageT>(buffer[..part.Count], new(_ => { }, _ => { }));
    }
}
