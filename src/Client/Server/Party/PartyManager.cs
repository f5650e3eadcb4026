using System.Collections;
using net.tamrel.vorsk.schema.socket;
using Tamrel.Network;

namespace endpoint;

/// <summary>
/// The player's way into a party, and what he does there. His copy of the party changes only when the server tells of it;
/// refusals come as <see cref="OnPartyError"/>.
/// </summary>
public sealed partial class PartyManager : MonoSingletonLazy<PartyManager>
{
    GameSocket? socket;
    MessageBase? creating;
    Routine? entering;

    /// <summary>Null while he is in none.</summary>
    public ClientPartyInfo? ClientPartyInfo { get; private set; }

    public bool HasValidOpenConnection => socket is { IsOpen: true };

    /// <summary>A party is being opened or joined.</summary>
    bool IsBusy => creating is { IsUnderWay: true } || entering is { Running: true };

    public static string GetMyPlayerId() => $"{App.UserData.AccountLogin.UserID}";

    public static bool IsMyPlayerId(string? playerId) => playerId == GetMyPlayerId();

    /// <summary>Opens a party for a mission, with the player as its host.</summary>
    /// <param name="refused">Called once the player has read why the server doesn't let him.</param>
    public void CreateParty(long missionId, HeroInfoT hero, Action? refused = null)
    {
        if (IsBusy)
        {
            Log.Warning("Cannot create party because there is another request in progress. Please wait.");
            return;
        }
        var message = new CreatePartyMessage(missionId, hero.HeroId);
        message.OnResponse += answer =>
        {
            if (creating == message)
                Enter(answer.PartyServer, Command.PARTY_CREATE,
                    new RequestCreatePartyT { MissionId = $"{missionId}", HeroId = hero.HeroId, HeroInfo = hero });
        };
        message.OnError = (asked, code) =>
        {
            if (creating == message) AppStates.DefaultCallback.HandleError(asked, code, refused);
        };
        (creating = message).Send();
    }

    /// <param name="host">The address of the party's socket, as an invitation or a search has named it.</param>
    public void JoinParty(string partyId, string host, HeroInfoT hero)
    {
        if (IsBusy) Log.Warning("Cannot join party because there is another request in progress. Please wait.");
        else Enter(host, Command.PARTY_JOIN, new RequestJoinPartyT { PartyId = partyId, HeroId = hero.HeroId, HeroInfo = hero });
    }

    public void ChangeHero(HeroInfoT hero) => Send(Command.PARTY_CHANGE_HERO,
        party => new RequestChangeHeroPartyT { PartyId = party.PartyId, HeroId = hero.HeroId, HeroInfo = hero });

    public void ToggleReady() =>
        Send(Command.PARTY_READY, static party => new RequestReadyPartyT { PartyId = party.PartyId, Ready = !party.IAmReady });

    public void StartParty() => Send(Command.PARTY_START, static party => new RequestStartPartyT { PartyId = party.PartyId });

    public void KickPlayer(string playerId) =>
        Send(Command.PARTY_KICK, party => new RequestKickPartyT { PlayerId = playerId, PartyId = party.PartyId });

    /// <summary>The server tells the others once the connection is closed.</summary>
    public void LeaveParty()
    {
        entering?.Stop();
        socket?.Close();
        (creating, socket, ClientPartyInfo) = (null, null, null);
    }

    protected override void Removed() => LeaveParty();

    /// <summary>Connects anew, and asks to be let in once the server knows the player.</summary>
    void Enter<T>(string? host, Command command, T request) where T : class
    {
        LeaveParty();
        if (!Uri.TryCreate(host, UriKind.Absolute, out var address) || address.Scheme is not ("ws" or "wss"))
        {
            Log.Warning($"'{host}' is no address of a party.");
            OnPartySocketForceClosed?.Invoke();
            return;
        }
        NetworkManager.Instance.PartyWebsocketIP = host;
        Log.Info($"PARTY WEBSOCKET endpt: {address}");
        var opened = socket = new(address, SocketKind.Party, OnPartyMessage);
        opened.OnError += message => OnPartyError?.Invoke(message);
        opened.OnClosed += (code, reason) =>
        {
            Log.Warning($"WS:PARTY socket closed: code={code} message={reason}");
            LeaveParty();
            OnPartySocketForceClosed?.Invoke();
        };
        entering = Run(Register(opened, command, PlainTable.Write(request)));
    }

    static IEnumerator Register(GameSocket opened, Command command, byte[] request)
    {
        while (!opened.IsOpen) yield return null;
        opened.Register(App.UserData.AccountLogin, App.Player.Level);
        while (!opened.IsRegistered) yield return null;
        opened.Send(HandlerId.PARTY, command, request);
    }

    /// <summary>What needs a party isn't sent without one, and changes nothing here: the server decides.</summary>
    void Send<T>(Command command, Func<ClientPartyInfo, T> request) where T : class
    {
        if (!HasValidOpenConnection) Log.Error($"Cannot send {command} because there is no valid open connection.");
        else if (ClientPartyInfo is not { } party) Log.Error($"Cannot send {command} because party is null.");
        else socket!.Send(HandlerId.PARTY, command, PlainTable.Write(request(party)));
    }
}
