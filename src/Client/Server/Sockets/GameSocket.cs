using net.tamrel.vorsk.schema.socket;
using Tamrel.Network;

namespace endpoint;

/// <summary>
/// One connection to the server that stays open for messages in both directions. Its owner hears of them on the frame's thread,
/// and of nothing more once he has closed it.
/// </summary>
public sealed class GameSocket
{
    /// <summary>The close code for a connection that broke.</summary>
    public const ushort Broken = SocketLine.Broken;

    readonly Scene scene = Scene.Current;
    readonly SocketReceiver receiver;
    readonly SocketLine line;

    /// <summary>Begins to connect.</summary>
    /// <param name="dispatch">Gets the messages for the handler of this kind of socket.</param>
    public GameSocket(Uri address, SocketKind kind, Action<Command, byte[]> dispatch)
    {
        receiver = new(kind, NetworkManager.Log, dispatch);
        receiver.OnError += message => OnError?.Invoke(message);
        line = new(() => Tell(() => IsOpen = true), message => Tell(() => receiver.Receive(message)), (code, reason) => Tell(() =>
        {
            (IsOpen, HasEnded) = (false, true);
            OnClosed?.Invoke(code, reason);
        }));
        line.Open(address);
    }

    /// <summary>A message arrived that reports an error.</summary>
    public event Action<BaseMessage>? OnError;

    /// <summary>The connection has ended, but not by <see cref="Close"/>: why, by code and in words.</summary>
    public event Action<ushort, string>? OnClosed;

    public bool IsOpen { get; private set; }

    /// <summary>It was lost, or never opened.</summary>
    public bool HasEnded { get; private set; }

    /// <summary>The server has confirmed who the player is.</summary>
    public bool IsRegistered => IsOpen && receiver.IsRegistered;

    /// <summary>Sends a command with its table, if it has one.</summary>
    public void Send(HandlerId handler, Command command, byte[]? payload = null) =>
        line.Send(SocketFrame.GenerateBaseMessage(handler, command, payload));

    /// <summary>Tells the server who the player is.</summary>
    public void Register(AccountLoginData account, long level) =>
        Send(HandlerId.AUTH, Command.AUTH_REGISTER, PlainTable.Write(new RequestRegisterT
        {
            PlayerId = $"{account.UserID}",
            PlayerName = account.DisplayName,
            Level = (int)level,
            AppVersion = BuildInfo.Current.BuildNumber,
        }));

    public void Close()
    {
        IsOpen = false;
        line.Close();
    }

    /// <summary>An owner who has closed the socket may have another one by now.</summary>
    void Tell(Action news) => scene.Post(() =>
    {
        if (!line.IsClosed) news();
    });
}
