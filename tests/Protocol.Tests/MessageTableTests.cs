using Google.FlatBuffers;
using net.tamrel.vorsk.schema;
using Tamrel.Network;

namespace Vorsk.Protocol.Tests;

public class MessageTableTests
{
    readonly LogRecorder recorder = new();

    public static IEnumerable<TheoryDataRow<Type>> Tables => AnyTable.All.Select(table => new TheoryDataRow<Type>(table));

    [Theory, MemberData(nameof(Tables))]
    public void ReadsBackAllFields(Type table)
    {
        var (message, description) = AnyTable.Full(table);

        Assert.Equal(description, AnyTable.Read(table, message, recorder.Log));
    }

    [Theory, MemberData(nameof(Tables))]
    public void ReadsATableWithoutFields(Type table)
    {
        Assert.NotNull(AnyTable.Read(table, AnyTable.Empty(table), recorder.Log));
        Assert.Empty(recorder.Warnings);
    }

    [Fact]
    public void AbsentFieldsReadAsTheirDefaults()
    {
        Assert.Equal(
            "{DeviceId=none IsNew=False UserId=0 UserIdInt=0 ArrBool=[] ArrInt=[] ArrLong=[] ArrByte=[] EnumVal=Add " +
            "SimpleTable=none SimpleTableArr=[] SimpleTableLevelTwo=none}",
            AnyTable.Read(typeof(TestMessage), AnyTable.Empty(typeof(TestMessage)), recorder.Log));
        Assert.Equal("{Method=Update Rank=0 Level=0 Exp=0}",
            AnyTable.Read(typeof(HeroDiffMessage), AnyTable.Empty(typeof(HeroDiffMessage)), recorder.Log));
    }

    [Fact]
    public void ASizeStandsBeforeAMessageThatOthersFollow()
    {
        var builder = new FlatBufferBuilder(1);
        byte[] message = MessageTable.FinishSizePrefixed(builder, TestMessage.CreateTestMessage(builder, user_id: 7));
        Assert.Equal(message.Length - 4, BitConverter.ToInt32(message));
        Assert.Equal(7, TestMessage.GetRootAsTestMessage(ByteBufferUtil.RemoveSizePrefix(new(message))).UserId);
    }

    [Fact]
    public void RefusesBytesThatHoldNoTable()
    {
        Assert.False(MessageTable.TryRead<TestMessage>([], recorder.Log, out _));
        Assert.False(MessageTable.TryRead<TestMessage>([255, 255, 255, 255, 0, 0, 0, 0], recorder.Log, out _));
        Assert.Equal(["Refused a broken TestMessage of 0 bytes", "Refused a broken TestMessage of 8 bytes"], recorder.Warnings);
    }
}
