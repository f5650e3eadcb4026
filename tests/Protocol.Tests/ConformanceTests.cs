using Google.FlatBuffers;
using net.tamrel.vorsk.schema;
using Tamrel.Network;

namespace Vorsk.Protocol.Tests;

/// <summary>Every kind of field must look on the wire as it does to the server.</summary>
public class ConformanceTests
{
    readonly LogRecorder recorder = new();

    /// <summary>The message was written by the schema compiler, from the JSON text beside it.</summary>
    [Fact]
    public void ReadsAMessageOfAnotherWriter()
    {
        var bytes = File.ReadAllBytes(Path.Combine(AppContext.BaseDirectory, "Fixtures/test-message.bin"));

        Assert.True(MessageTable.TryRead(bytes, recorder.Log, out TestMessage message));

        Assert.Equal(
            "{DeviceId='เครื่อง 1' IsNew=True UserId=-9000000000 UserIdInt=-7 ArrBool=[True,False,True] " +
            "ArrInt=[1,-2,2147483647] ArrLong=[9223372036854775807,-1] ArrByte=[-1,0,127] EnumVal=Update " +
            "SimpleTable={Method=Update Added=3 Current=4} " +
            "SimpleTableArr=[{Method=Add Added=5 Current=0},{Method=Update Added=0 Current=6}] " +
            "SimpleTableLevelTwo={SimpleTable={Method=Add Added=7 Current=0}}}",
            AnyTable.Describe(message));
        Assert.Equal<byte>([255, 0, 127], message.GetArrByteBytes()!.Value);
    }

    [Theory]
    [InlineData(EnumByte.Add, false)]
    [InlineData(EnumByte.Update, true)]
    [InlineData((EnumByte)0, true)]
    public void WritesAnEnumUnlessItIsTheDefault(EnumByte value, bool written)
    {
        var message = Write(builder => TestMessage.CreateTestMessage(builder, enum_val: value));

        Assert.Equal(value, message.EnumVal);
        var fieldSlot = 4 + 2 * 8;
        var start = message.ByteBuffer.Position;
        var view = new Table(start + message.ByteBuffer.GetInt(start), message.ByteBuffer);
        Assert.Equal(written, view.__offset(fieldSlot) != 0);
    }

    [Fact]
    public void AnyStoredByteButZeroIsTrue()
    {
        var message = Write(builder =>
        {
            builder.StartVector(1, 2, 1);
            builder.AddByte(0);
            builder.AddByte(2);
            return TestMessage.CreateTestMessage(builder, arr_boolOffset: builder.EndVector());
        });

        Assert.True(message.ArrBool(0));
        Assert.False(message.ArrBool(1));
    }

    [Fact]
    public void AnEmptyListDiffersFromNone()
    {
        var empty = Write(builder => TestMessage.CreateTestMessage(builder,
            arr_intOffset: TestMessage.CreateArrIntVector(builder, [])));
        var none = Write(builder => TestMessage.CreateTestMessage(builder));

        Assert.Equal((0, 0), (empty.ArrIntLength, none.ArrIntLength));
        Assert.NotNull(empty.GetArrIntBytes());
        Assert.Null(none.GetArrIntBytes());
        Assert.Null(none.SimpleTableArr(0));
    }

    TestMessage Write(Func<FlatBufferBuilder, Offset<TestMessage>> build)
    {
        var builder = new FlatBufferBuilder(32);
        Assert.True(MessageTable.TryRead(MessageTable.Finish(builder, build(builder)), recorder.Log, out TestMessage message));
        return message;
    }
}
