using System.Globalization;
using System.Net.WebSockets;
using net.tamrel.vorsk.schema.socket;
using Tamrel.Network;

namespace Vorsk.Server;

/// <summary>
/// A socket through which one player talks with the server. Whoever he is, his log-in tells, not what the socket says.
/// </summary>
/// <param name="host">The address under which he reaches the server.</param>
sealed class PlayerSocket(WebSocket socket, Realm realm, long player, string host) : IDisposable
{
    static readonly SocketLimits Limits = new(LargestFrame: 16 * 1024, FramesInSecond: 20, Waiting: 200);

    readonly FrameSocket frames = new(socket, Limits);

    public long Player => player;
    public string Host => host;

    /// <summary>The address of another socket of the server, as this player reaches it.</summary>
    public string Address(string name) => Turn.SocketAddress(host, name);

    /// <param name="registered">Called when the player has told who he is; all that comes before is refused.</param>
    public Task Run(Action registered, Action<BaseMessageT> take, CancellationToken cancel) => frames.Run(frame =>
    {
        if (PlainTable.Read<BaseMessageT>(frame, realm.Log) is not { } message) return;
        if (message is { Handler: HandlerId.AUTH, Command: Command.AUTH_REGISTER }) Register(message, registered);
        else if (frames.IsKnown) take(message);
        else Send(message.Handler, message.Command, ResponseCode.NOT_AUTH);
    }, cancel);

    void Register(BaseMessageT message, Action registered)
    {
        bool isHe = player != 0 && Read<RequestRegisterT>(message).PlayerId == player.ToString(CultureInfo.InvariantCulture);
        if (isHe && !frames.IsKnown) registered();
        frames.IsKnown |= isHe;
        Send(message.Handler, message.Command, isHe ? ResponseCode.SUCCESS : ResponseCode.AUTH_FAILED);
    }

    /// <summary>The table of a command; an empty one if it holds nothing of the kind.</summary>
    public T Read<T>(BaseMessageT message) where T : class, new() =>
        PlainTable.Read<T>([.. message.Data ?? []], realm.Log) ?? new();

    /// <summary>Answers a command, or tells of something that happened.</summary>
    /// <param name="data">The finished table of the command.</param>
    public void Send(HandlerId handler, Command command, ResponseCode result, byte[]? data = null) =>
        frames.Send(PlainTable.Write(new BaseMessageT
        {
            Handler = handler,
            Command = command,
            Result = result,
            Data = data is null ? null : [.. data],
            ServerTime = (realm.Now / 1000).ToString(CultureInfo.InvariantCulture),
        }));

    public void Close() => frames.Close(WebSocketCloseStatus.NormalClosure);

    public void Dispose() => frames.Dispose();
}
