using System.Globalization;
using net.tamrel.vorsk.schema.socket;

namespace Tamrel.Network;

/// <summary>
/// Decodes the binary frames of one socket and hands on the messages of its own handler: the command with the bytes of the
/// command's table, which are still to be checked. A broken frame is dropped and changes nothing.
/// </summary>
public sealed class SocketReceiver(SocketKind kind, ProtocolLog log, Action<Command, byte[]> dispatch)
{
    /// <summary>
    /// The server has confirmed the player's registration; the socket's owner clears it when the socket closes.
    /// </summary>
    public bool IsRegistered { get; set; }

    /// <summary>A message arrived that reports an error.</summary>
    public event Action<BaseMessage>? OnError;

    public void Receive(byte[] frame)
    {
        log.Info(Text(kind.ReceivedText, frame.Length));
        if (!MessageTable.TryRead(frame, log, out BaseMessage message)) return;

        if (message.Result > ResponseCode.SUCCESS)
        {
            log.Warning(Text(kind.ErrorText, message.Handler, message.Command, message.Result, message.Result));
            OnError?.Invoke(message);
            return;
        }

        if (int.TryParse(message.ServerTime, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var seconds))
            log.Info(Text("ServerTime: {0:u}", DateTimeOffset.FromUnixTimeSeconds(seconds)));

        if (message.Handler == HandlerId.AUTH) OnAuthMessage(message.Command);
        else if (message.Handler == kind.Handler) dispatch(message.Command, message.GetDataArray() ?? []);
    }

    void OnAuthMessage(Command command)
    {
        if (command != Command.AUTH_REGISTER) return;

        log.Info(kind.RegisteredText);
        IsRegistered = true;
    }

    static string Text(string format, params object[] values) => string.Format(CultureInfo.InvariantCulture, format, values);
}
