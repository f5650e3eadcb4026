using System.Globalization;
using System.Net.WebSockets;
using net.tamrel.vorsk.schema.socket;
using Tamrel.Network;

namespace Vorsk.Server;

/// <summary>
/// A socket through which one player talks with the server. Whoever he is, his log-in tells, not what the socket says.
/// </summary>
sealed class PlayerSocket(WebSocket socket, Realm realm, long player) : IDisposable
{
    const int LargestFrame = 16 * 1024, MostFramesInSecond = 20;

    static readonly TimeSpan TimeToRegister = TimeSpan.FromSeconds(10);

    readonly SemaphoreSlim sending = new(1);
    long second;
    int framesInSecond;

    public long Player => player;

    /// <summary>Takes messages until either side has enough.</summary>
    /// <param name="registered">Called when the player has told who he is; all that comes before is refused.</param>
    public async Task Run(Action registered, Func<BaseMessageT, Task> take, CancellationToken cancel)
    {
        using var late = CancellationTokenSource.CreateLinkedTokenSource(cancel);
        late.CancelAfter(TimeToRegister);
        bool isRegistered = false;
        while (await Receive(isRegistered ? cancel : late.Token) is { } frame)
        {
            if (IsTooMany() || PlainTable.Read<BaseMessageT>(frame, realm.Log) is not { } message) continue;
            if (message is { Handler: HandlerId.AUTH, Command: Command.AUTH_REGISTER })
            {
                bool isHe = IsHe(message);
                await Send(message.Handler, message.Command, isHe ? ResponseCode.SUCCESS : ResponseCode.AUTH_FAILED);
                if (isHe && !isRegistered) registered();
                isRegistered |= isHe;
            }
            else if (isRegistered) await take(message);
            else await Send(message.Handler, message.Command, ResponseCode.NOT_AUTH);
        }
    }

    bool IsHe(BaseMessageT message) => player != 0
        && PlainTable.Read<RequestRegisterT>([.. message.Data ?? []], realm.Log)?.PlayerId == player
            .ToString(CultureInfo.InvariantCulture);

    bool IsTooMany()
    {
        long now = Environment.TickCount64 / 1000;
        (second, framesInSecond) = (now, now == second ? framesInSecond + 1 : 1);
        return framesInSecond > MostFramesInSecond;
    }

    /// <returns>Null when the socket has closed.</returns>
    async Task<byte[]?> Receive(CancellationToken cancel)
    {
        byte[] buffer = new byte[LargestFrame];
        int length = 0;
        while (length < buffer.Length)
        {
            var part = await socket.ReceiveAsync(buffer.AsMemory(length), cancel);
            if (part.MessageType == WebSocketMessageType.Close)
            {
                await Close(WebSocketCloseStatus.NormalClosure);
                return null;
            }
            length += part.Count;
            if (part.EndOfMessage) return buffer[..length];
        }
        await Close(WebSocketCloseStatus.MessageTooBig);
        return null;
    }

    /// <summary>Answers a command, or tells of something that happened.</summary>
    /// <param name="data">The finished table of the command.</param>
    public async Task Send(HandlerId handler, Command command, ResponseCode result, byte[]? data = null)
    {
        byte[] frame = PlainTable.Write(new BaseMessageT
        {
            Handler = handler,
            Command = command,
            Result = result,
            Data = data is null ? null : [.. data],
            ServerTime = (realm.Now / 1000).ToString(CultureInfo.InvariantCulture),
        });
        await sending.WaitAsync();
        try
        {
            if (socket.State == WebSocketState.Open)
                await socket.SendAsync(frame, WebSocketMessageType.Binary, endOfMessage: true, CancellationToken.None);
        }
        finally
        {
            sending.Release();
        }
    }

    public async Task Close(WebSocketCloseStatus reason)
    {
        if (socket.State is WebSocketState.Open or WebSocketState.CloseReceived)
            await socket.CloseOutputAsync(reason, null, CancellationToken.None);
    }

    public void Dispose()
    {
        socket.Dispose();
        sending.Dispose();
    }
}
