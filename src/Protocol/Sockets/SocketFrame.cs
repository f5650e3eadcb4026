using Google.FlatBuffers;
using net.tamrel.vorsk.schema.socket;

namespace Tamrel.Network;

/// <summary>The frame of every message on the sockets: one binary WebSocket message, neither enciphered nor signed.</summary>
public static class SocketFrame
{
    /// <summary>Wraps the finished table of a command; null for a command without one.</summary>
    public static byte[] GenerateBaseMessage(HandlerId handler, Command command, byte[]? payload = null)
    {
        var builder = new FlatBufferBuilder(32);
        var data = payload is null ? default : BaseMessage.CreateDataVectorBlock(builder, payload);
        BaseMessage.StartBaseMessage(builder);
        BaseMessage.AddHandler(builder, handler);
        BaseMessage.AddCommand(builder, command);
        BaseMessage.AddData(builder, data);
        return MessageTable.Finish(builder, BaseMessage.EndBaseMessage(builder));
    }
}
