using System.Net.WebSockets;
using net.tamrel.vorsk.schema.socket;

namespace Vorsk.Server.Tests;

public sealed class ConnectorTests
{
    [Fact]
    public async Task TheLogInTellsWhoIsOnlineNotTheSocket()
    {
        await using var world = new TestServer();
        using var ann = await world.Join("ann");
        using var bob = await world.Join("bob");
        await ann.Ask(new SendFriendRequest(2));
        await bob.Ask(new SendFriendRequest(1));
        using var socket = await Open(ann);
        Assert.Equal(ResponseCode.NOT_AUTH, (await Find(socket)).Result);
        Assert.Equal(ResponseCode.AUTH_FAILED, (await socket.Register("2")).Result);
        Assert.False(await IsOnline());
        var registered = await socket.Register("1");
        Assert.Equal((HandlerId.AUTH, ResponseCode.SUCCESS), (registered.Handler, registered.Result));
        Assert.Equal(world.Clock.GetUtcNow().ToUnixTimeSeconds().ToString(), registered.ServerTime);
        Assert.True(await IsOnline());
        Assert.Equal(ResponseCode.PARTY_NOT_EXIST, (await Find(socket)).Result);

        using var newer = await Open(ann);
        await newer.Register("1");
        Assert.Null(await socket.Receive());
        await socket.Close();
        // Meanwhile the server notices that the older one has gone.
        for (int i = 0; i < 50; i++) Assert.True(await IsOnline());
        await newer.Close();
        // The server may take its time to notice.
        for (int i = 0; i < 1000 && await IsOnline(); i++) await Task.Delay(20, TestContext.Current.CancellationToken);
        Assert.False(await IsOnline());

        async Task<bool> IsOnline() => (await bob.Ask(new GetFriendList())).Friends.Single().UserSummary.IsOnline;
    }

    [Fact]
    public async Task FramesThatHoldNothingAreDroppedAndTooLongOnesEndTheSocket()
    {
        await using var world = new TestServer();
        using var player = await world.Join();
        using var socket = await Open(player);
        for (int i = 0; i < 10; i++) await socket.Send(new byte[i * 100]);
        Assert.Equal(ResponseCode.SUCCESS, (await socket.Register("1")).Result);
        await socket.Send(new byte[20_000]);
        Assert.Null(await socket.Receive());
        Assert.Equal(WebSocketCloseStatus.MessageTooBig, socket.CloseStatus);
    }

    [Fact]
    public async Task WhoeverSendsWithoutAPauseIsHeardOnlyInPart()
    {
        const int Sent = 1000;
        await using var world = new TestServer();
        using var player = await world.Join();
        using var socket = await Open(player);
        int before = Lines();
        for (int i = 0; i < Sent; i++) await socket.Send(new byte[10]);
        // With this the server ends it.
        await socket.Send(new byte[20_000]);
        Assert.Null(await socket.Receive());
        Assert.InRange(Lines() - before, 1, Sent / 2);

        // Of frames that hold nothing the server writes one each.
        int Lines() => world.Log.AsSpan().Count('\n');
    }

    static async Task<TestSocket> Open(Player player) =>
        await TestSocket.Open(player, (await player.Ask(new HomeInfoMessage())).ConnectorServer);

    static Task<BaseMessageT> Find(TestSocket socket) =>
        socket.Ask(HandlerId.PARTY_CONNECTOR, Command.PARTY_FIND, new RequestFindPartyT { PartyId = "ABC" });
}
