using System.Collections;
using net.tamrel.vorsk.schema.socket;
using Tamrel.Network;

namespace endpoint;

/// <summary>
/// The standing connection over which players find each other. Nothing reconnects by itself: whoever needs it asks the player.
/// </summary>
public sealed class ConnectorManager : MonoSingletonLazy<ConnectorManager>
{
    /// <summary>Seconds for the connection to open, and again for the server to know the player.</summary>
    const float TimeOutSecs = 5;

    GameSocket? socket;
    Flow? connectAndRegisterFlow;

    public event Action<PartyInviteInfo>? OnInvitedToParty;
    public event Action<PartyFindInfo>? OnFoundParty;

    /// <summary>A message arrived that reports an error.</summary>
    public event Action<BaseMessage>? OnConnectorError;

    /// <summary>The connection was lost: why, by code and in words.</summary>
    public event Action<ushort, string>? OnConnectorClosed;

    public enum ConnectorResult { Ok, InProgress, ConnectFailed, RegisterFailed }

    public bool IsReady => socket?.IsRegistered == true;

    static string MyId => $"{App.UserData.AccountLogin.UserID}";

    /// <param name="callback">Hears once how it went.</param>
    public void ConnectAndRegister(Action<ConnectorResult>? callback = null)
    {
        if (IsReady) callback?.Invoke(ConnectorResult.Ok);
        else if (connectAndRegisterFlow is { IsFlowRunning: true }) callback?.Invoke(ConnectorResult.InProgress);
        else (connectAndRegisterFlow = new(Connect(callback))).Start(this);
    }

    /// <param name="hostServer">The address of our party's socket.</param>
    public void InviteToParty(string partyId, string hostServer, string playerId, string message) =>
        Send(Command.PARTY_INVITE,
            new RequestInvitePartyT { PartyId = partyId, PartyHost = hostServer, PlayerId = playerId, Message = message });

    public void FindParty(string partyId) => Send(Command.PARTY_FIND, new RequestFindPartyT { PartyId = partyId });

    /// <summary>Goes offline, and nobody hears of anything any more.</summary>
    public void Reset()
    {
        (OnInvitedToParty, OnFoundParty, OnConnectorError, OnConnectorClosed) = (null, null, null, null);
        StopAll();
        Disconnect();
    }

    protected override void Removed() => Disconnect();

    IEnumerator Connect(Action<ConnectorResult>? callback)
    {
        if (socket is not { IsOpen: true } && Open()) yield return WaitFor(() => socket!.IsOpen || socket.HasEnded);
        if (socket is not { IsOpen: true })
        {
            callback?.Invoke(ConnectorResult.ConnectFailed);
            yield break;
        }
        socket.Register(App.UserData.AccountLogin, App.Player.Level);
        yield return WaitFor(() => IsReady || socket.HasEnded);
        callback?.Invoke(IsReady ? ConnectorResult.Ok : ConnectorResult.RegisterFailed);
    }

    IEnumerator WaitFor(Func<bool> done)
    {
        double end = Scene.Clock.UnscaledNow + TimeOutSecs;
        while (!done() && Scene.Clock.UnscaledNow <= end) yield return null;
    }

    /// <returns>False if the server named no address.</returns>
    bool Open()
    {
        Disconnect();
        if (!IsSocketAddress(NetworkManager.Instance.ConnectorWebsocketIP, out var address)) return false;
        Log.Info($"connecting CONNECTOR WEBSOCKET endpt: {address}");
        socket = new(address, SocketKind.Connector, OnPartyConnectMessage);
        socket.OnError += message => OnConnectorError?.Invoke(message);
        socket.OnClosed += (code, reason) =>
        {
            Log.Warning($"CONNECTOR socket closed: code={code} message={reason}");
            OnConnectorClosed?.Invoke(code, reason);
        };
        return true;
    }

    void Disconnect()
    {
        socket?.Close();
        socket = null;
    }

    void Send<T>(Command command, T table) where T : class
    {
        if (IsReady) socket!.Send(HandlerId.PARTY_CONNECTOR, command, PlainTable.Write(table));
        else Log.Warning($"Can't send {command}: there is no connection, or the server doesn't know the player yet.");
    }

    void OnPartyConnectMessage(Command command, byte[] payload)
    {
        if (command == Command.PARTY_INVITE
            && PlainTable.Read<ResponseInvitePartyT>(payload, NetworkManager.Log) is { } invitation) Take(invitation);
        if (command == Command.PARTY_FIND
            && PlainTable.Read<ResponseFindPartyT>(payload, NetworkManager.Log) is { } party) Take(party);
    }

    void Take(ResponseInvitePartyT invitation)
    {
        Log.Info($"onPartyInvite: partyId={invitation.PartyId}, partyServer={invitation.PartyHost}, "
            + $"invitedPlayerId={invitation.PlayerId}");
        if (invitation.PlayerId != MyId)
            Log.Warning($"onPartyInvite: myId={MyId} differs from invited playerId={invitation.PlayerId}");
        else if (IsSocketAddress(invitation.PartyHost, out _))
            OnInvitedToParty?.Invoke(new(invitation.PartyId ?? "", invitation.PartyHost, invitation.PlayerId,
                invitation.Message ?? ""));
    }

    void Take(ResponseFindPartyT party)
    {
        Log.Info($"onPartyFind: partyId:{party.PartyId}, partyServer:{party.PartyHost}");
        if (IsSocketAddress(party.PartyHost, out _)) OnFoundParty?.Invoke(new(party.PartyId ?? "", party.PartyHost));
    }

    static bool IsSocketAddress(string? text, [System.Diagnostics.CodeAnalysis.NotNullWhen(true)] out Uri? address)
    {
        if (Uri.TryCreate(text, UriKind.Absolute, out address) && address.Scheme is "ws" or "wss") return true;
        Log.Warning($"'{text}' is no address of a socket.");
        return false;
    }
}
