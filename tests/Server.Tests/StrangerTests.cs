using Tamrel.Network;

namespace Vorsk.Server.Tests;

/// <summary>The server waits for half a minute before it closes a line, and other tests run meanwhile.</summary>
public sealed class StrangerTests
{
    [Fact]
    public async Task ALineThatIsInNoRoomIsClosed()
    {
        await using var world = new TestServer();
        using var player = await world.Join();
        using var socket = await TestSocket.Open(player, TogetherTests.RoomAddress(player));
        await socket.Send(RelayFrame.Write(RelayCode.Join, new RelayJoin("room", "a match of others").ToJson()));
        Assert.Equal(RelayCode.JoinRefused, RelayFrame.Read((await socket.ReceiveFrame())!).Code);
        Assert.Null(await socket.ReceiveFrame());
    }
}
