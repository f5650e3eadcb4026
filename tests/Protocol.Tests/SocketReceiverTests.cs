using Google.FlatBuffers;
using net.tamrel.vorsk.schema.socket;
using Tamrel.Network;

namespace Vorsk.Protocol.Tests;

public class SocketReceiverTests
{
    readonly LogRecorder recorder = new();
    readonly List<(Command Command, byte[] Payload)> dispatched = [];
    readonly SocketReceiver party;

    public SocketReceiverTests() =>
        party = new SocketReceiver(SocketKind.Party, recorder.Log, (command, payload) => dispatched.Add((command, payload)));

    [Fact]
    public void AFrameCarriesItsPayloadToTheHandler()
    {
        party.Receive(SocketFrame.GenerateBaseMessage(HandlerId.PARTY, Command.PARTY_READY, [1, 2, 3]));
        party.Receive(SocketFrame.GenerateBaseMessage(HandlerId.PARTY, Command.PARTY_MATCH_FOUND));

        Assert.Equal([(Command.PARTY_READY, 3), (Command.PARTY_MATCH_FOUND, 0)],
            dispatched.Select(message => (message.Command, message.Payload.Length)));
        Assert.Equal([1, 2, 3], dispatched[0].Payload);
    }

    [Theory]
    [InlineData(HandlerId.PARTY, ResponseCode.SUCCESS, 1)]
    [InlineData(HandlerId.PARTY, (ResponseCode)(-1), 1)]
    [InlineData(HandlerId.PARTY, ResponseCode.PARTY_FULL, 0)]
    [InlineData(HandlerId.PARTY_CONNECTOR, ResponseCode.SUCCESS, 0)]
    [InlineData(HandlerId.CHAT, ResponseCode.SUCCESS, 0)]
    public void OnlySuccessesOfItsOwnHandlerAreDispatched(HandlerId handler, ResponseCode result, int count)
    {
        party.Receive(FromServer(handler, Command.PARTY_JOIN, result));

        Assert.Equal(count, dispatched.Count);
    }

    [Fact]
    public void AConfirmedRegistrationRegisters()
    {
        party.Receive(FromServer(HandlerId.AUTH, Command.AUTH_REGISTER, ResponseCode.SUCCESS));

        Assert.True(party.IsRegistered);
        Assert.Contains("WS:PARTY Player Registered.", recorder.Infos);
    }

    [Fact]
    public void ARefusedRegistrationReportsTheError()
    {
        var errors = new List<ResponseCode>();
        party.OnError += message => errors.Add(message.Result);

        party.Receive(FromServer(HandlerId.AUTH, Command.AUTH_REGISTER, ResponseCode.AUTH_FAILED));

        Assert.False(party.IsRegistered);
        Assert.Equal([ResponseCode.AUTH_FAILED], errors);
        Assert.Equal(
            ["Error OnPartySocketBinaryMessage: handlerId=AUTH, command=AUTH_REGISTER, errorCode=AUTH_FAILED:AUTH_FAILED"],
            recorder.Warnings);
    }

    [Theory]
    [InlineData("60", "ServerTime: 1970-01-01 00:01:00Z")]
    [InlineData("abc", null)]
    [InlineData("2147483648", null)]
    public void AReadableServerTimeIsLogged(string time, string? line)
    {
        party.Receive(FromServer(HandlerId.PARTY, Command.PARTY_JOIN, ResponseCode.SUCCESS, time));

        Assert.Equal(line, recorder.Infos.Skip(1).SingleOrDefault());
        Assert.Single(dispatched);
    }

    static byte[] FromServer(HandlerId handler, Command command, ResponseCode result, string? time = null)
    {
        var builder = new FlatBufferBuilder(32);
        var timeOffset = time is null ? default : builder.CreateString(time);
        return MessageTable.Finish(builder,
            BaseMessage.CreateBaseMessage(builder, handler, result, command, server_timeOffset: timeOffset));
    }
}
