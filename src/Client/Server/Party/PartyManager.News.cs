using System.Globalization;
using net.tamrel.vorsk.schema.socket;
using Tamrel.Network;

namespace endpoint;

/// <summary>What the server tells of the party. News that lack something change nothing.</summary>
public sealed partial class PartyManager
{
    public event Action<ClientPartyInfo>? OnPartyCreated;
    public event Action<ClientPartyInfo>? OnPartyJoined;
    public event Action<ClientPartyInfo, PartyPlayerInfo>? OnPartyNewJoined;

    /// <summary>A member has left; null for somebody whom nobody knew.</summary>
    public event Action<ClientPartyInfo, PartyPlayerInfo?>? OnPartyLeave;
    public event Action<ClientPartyInfo, PartyPlayerInfo>? OnPartyReadyStatusUpdate;
    public event Action<ClientPartyInfo>? OnPartyStarted;

    /// <summary>The host has sent a member away; null for somebody whom nobody knew.</summary>
    public event Action<ClientPartyInfo, PartyPlayerInfo?>? OnPartyKick;
    public event Action<ClientPartyInfo, PartyPlayerInfo>? OnPartyChangeHero;
    public event Action<string>? OnPartyMatchFound;
    public event Action<string>? OnPartyMatchJoined;
    public event Action<string, uint>? OnPartyMatchCanceled;

    /// <summary>The server has refused something.</summary>
    public event Action<BaseMessage>? OnPartyError;

    /// <summary>The connection is lost, and the party with it; not called for one that the player has left.</summary>
    public event Action? OnPartySocketForceClosed;

    internal void OnPartyMessage(Command command, byte[] payload)
    {
        switch (command)
        {
            case Command.PARTY_CREATE:
                Read<ResponseCreatePartyT>(payload, news => Begin(news.PartyId, news.PartyInfo, news.Players, OnPartyCreated));
                break;
            case Command.PARTY_JOIN:
                Read<ResponseJoinPartyT>(payload, news => Begin(news.PartyId, news.PartyInfo, news.Players, OnPartyJoined));
                break;
            case Command.PARTY_NEW_JOIN: Read<ResponseNewJoinPartyT>(payload, Take); break;
            case Command.PARTY_LEAVE: Read<ResponseLeavePartyT>(payload, Take); break;
            case Command.PARTY_READY: Read<ResponseReadyPartyT>(payload, Take); break;
            case Command.PARTY_START: Read<ResponseStartPartyT>(payload, Take); break;
            case Command.PARTY_KICK: Read<ResponseKickPartyT>(payload, Take); break;
            case Command.PARTY_CHANGE_HERO: Read<ResponseChangeHeroPartyT>(payload, Take); break;
            case Command.PARTY_MATCH_FOUND:
                Read<ResponseMatchFoundPartyT>(payload, news => OnPartyMatchFound?.Invoke(news.PartyId ?? ""));
                break;
            case Command.PARTY_MATCH_JOIN:
                Read<ResponseMatchJoinPartyT>(payload, news => OnPartyMatchJoined?.Invoke(news.PartyId ?? ""));
                break;
            case Command.PARTY_MATCH_CANCEL:
                Read<ResponseMatchCancelPartyT>(payload, news => OnPartyMatchCanceled?.Invoke(news.PartyId ?? "", news.Reason));
                break;
        }
    }

    static void Read<T>(byte[] payload, Action<T> take) where T : class
    {
        if (PlainTable.Read<T>(payload, NetworkManager.Log) is { } news) take(news);
    }

    static void Miss(string what, Command command) => Log.Error($"{command}: the server's news has no {what}.");

    /// <summary>Whoever comes sees all others as preparing until they are heard of again.</summary>
    void Begin(string? id, PartyInfoT? info, List<PlayerInfoT?>? players, Action<ClientPartyInfo>? tell)
    {
        if (info is null)
        {
            Log.Error("The party's info has no value.");
            return;
        }
        if (!long.TryParse(info.MissionId, CultureInfo.InvariantCulture, out long mission))
        {
            Log.Error($"failed to parse mission id {info.MissionId} to long type.");
            return;
        }
        var party = new ClientPartyInfo(id ?? "", mission)
        {
            HostID = info.HostId ?? "",
            PartyHostServer = NetworkManager.Instance.PartyWebsocketIP,
            IsJoined = true,
            IsAbleToStart = info.IsAbleToStart,
        };
        foreach (var player in (players ?? []).OfType<PlayerInfoT>())
            if (MemberOf(player, isReady: false) is { } member) party.TryAddPlayer(member);
        tell?.Invoke(ClientPartyInfo = party);
    }

    static PartyPlayerInfo? MemberOf(PlayerInfoT player, bool isReady)
    {
        if (player.HeroInfo is { } hero)
            return new(player.PlayerId ?? "", player.PlayerName ?? "", player.HeroId, hero.HeroLevel, hero.HeroRank, isReady);
        Log.Error($"failed to add player {player.PlayerId} because his/her hero info has no value.");
        return null;
    }

    void Take(ResponseNewJoinPartyT news)
    {
        if (news.PlayerInfo is null) Miss("player", Command.PARTY_NEW_JOIN);
        else if (ClientPartyInfo is { } party && party.PartyId == news.PartyId
            && MemberOf(news.PlayerInfo, news.PlayerInfo.IsReady) is { } member)
        {
            party.TryAddPlayer(member);
            party.IsAbleToStart = false;
            OnPartyNewJoined?.Invoke(party, member);
        }
    }

    void Take(ResponseLeavePartyT news)
    {
        if (Changed(news.PartyId, news.PartyInfo, Command.PARTY_LEAVE) is not { } party) return;
        if (IsMyPlayerId(news.PlayerId)) LeaveParty();
        else
        {
            if (party.HostID == news.PlayerId) party.PreviousHostId = party.HostID;
            party.HostID = news.PartyInfo.HostId ?? "";
            OnPartyLeave?.Invoke(party, Remove(party, news.PlayerId));
        }
    }

    void Take(ResponseKickPartyT news)
    {
        if (Changed(news.PartyId, news.PartyInfo, Command.PARTY_KICK) is not { } party) return;
        if (IsMyPlayerId(news.PlayerId)) LeaveParty();
        else OnPartyKick?.Invoke(party, Remove(party, news.PlayerId));
    }

    static PartyPlayerInfo? Remove(ClientPartyInfo party, string? playerId)
    {
        var member = party.GetPlayer(playerId ?? "");
        if (member is null) Log.Error($"Failed to remove player id={playerId} from party id={party.PartyId}");
        else party.TryRemovePlayer(member.PlayerId);
        return member;
    }

    void Take(ResponseReadyPartyT news)
    {
        if (news.PlayerInfo is null) Miss("player", Command.PARTY_READY);
        else if (Changed(news.PartyId, news.PartyInfo, Command.PARTY_READY) is { } party
            && party.GetPlayer(news.PlayerInfo.PlayerId ?? "") is { } member)
        {
            member.IsReady = news.PlayerInfo.IsReady;
            if (IsMyPlayerId(member.PlayerId)) party.IAmReady = member.IsReady;
            OnPartyReadyStatusUpdate?.Invoke(party, member);
        }
    }

    void Take(ResponseStartPartyT news)
    {
        if (Changed(news.PartyId, news.PartyInfo, Command.PARTY_START) is not { } party) return;
        party.Start(news.MatchId ?? "");
        Log.Info($"party id={party.PartyId} matchId={news.MatchId} relay={news.RelayServer}");
        NetworkManager.Instance.RelayServerURL = news.RelayServer ?? "";
        OnPartyStarted?.Invoke(party);
    }

    void Take(ResponseChangeHeroPartyT news)
    {
        if (Changed(news.PartyId, news.PartyInfo, Command.PARTY_CHANGE_HERO) is not { } party) return;
        if (news.PlayerInfo?.HeroInfo is not { } hero) Miss("hero", Command.PARTY_CHANGE_HERO);
        else if (party.GetPlayer(news.PlayerInfo.PlayerId ?? "") is not { } member)
            Log.Error($"cannot find client player info with response player info playerId={news.PlayerInfo.PlayerId}");
        else
        {
            (member.HeroId, member.HeroLevel, member.HeroRank) = (hero.HeroId, hero.HeroLevel, hero.HeroRank);
            OnPartyChangeHero?.Invoke(party, member);
        }
    }

    /// <summary>The party that news are about. Other ids in them are only worth a line in the log.</summary>
    ClientPartyInfo? Changed(string? id, PartyInfoT? info, Command command)
    {
        if (info is null) Miss("party", command);
        if (ClientPartyInfo is not { } party || info is null) return null;
        if (id != info.PartyId || info.PartyId != party.PartyId)
            Log.Warning($"{command}: party id={id} and {info.PartyId} is inconsistent with client party id={party.PartyId}");
        party.IsAbleToStart = info.IsAbleToStart;
        return party;
    }
}
