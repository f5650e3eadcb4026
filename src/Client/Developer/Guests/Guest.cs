using System.Collections;
using net.tamrel.vorsk.schema.hero;
using net.tamrel.vorsk.schema.socket;
using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.Client;

/// <summary>
/// Somebody whom nobody plays: with a new account he comes into a party, gets ready, and lets his hero fight by himself. Only a
/// developers' server lifts him to the party's level.
/// </summary>
/// <param name="number">Guests of one party have different numbers, and so take different heroes.</param>
sealed class Guest(ClientPartyInfo party, int number)
{
    const long Food = 800003, Shards = 300_000;
    const int Plenty = 1000, PlayerLevel = 20, Rank = 3;

    static readonly string[] names = ["Kim", "Robin"];

    RelayAIInstance? fighter;
    bool isGone;

    static PartyManager Parties => PartyManager.Instance;
    static AccountLoginData Account => App.UserData.AccountLogin;

    /// <summary>His whole visit: a step for routines.</summary>
    public IEnumerator Visit()
    {
        yield return Ask(new Register($"{Guid.NewGuid()}"),
            answer => (Account.UserID, NetworkManager.Instance.Token) = ((ulong)answer.UserId, answer.Token));
        Account.DisplayName = names[number % names.Length];
        yield return Ask(new ChangeName(Account.DisplayName));
        yield return Ask(new DebugAddPlayerLevel(PlayerLevel));
        yield return Ask(new DebugAddGold());
        UserHeroSummaryT? hero = null;
        yield return Ask(new GetCompactHeroList(), answer => hero = FreeHeroes(answer).ElementAtOrDefault(number));
        if (hero is null) yield break;
        yield return Raise(hero);
        Join(hero);
        while (!isGone && fighter is not { ConnectionStateDetailed: ClientState.Disconnected }) yield return null;
        Parties.LeaveParty();
    }

    /// <summary>Nobody may bring the same hero as another.</summary>
    IEnumerable<UserHeroSummaryT> FreeHeroes(ResponseGetCompactHeroListT own) =>
        own.HeroList.Where(hero => party.GetHeroIdCount((uint)hero.Id) == 0);

    static IEnumerator Raise(UserHeroSummaryT hero)
    {
        yield return Ask(new DebugAddItem([(Shards + hero.Id, Plenty), (Food, Plenty)]));
        for (long rank = hero.Rank; rank < Rank; rank++) yield return Ask(new HeroRankUp(hero.Id));
        yield return Ask(new HeroLevel(hero.Id, [(Food, Plenty)]), answer => hero.Level = answer.Level);
    }

    void Join(UserHeroSummaryT hero)
    {
        Parties.OnPartyJoined += static _ => Parties.ToggleReady();
        Parties.OnPartyLeave += (joined, _) => isGone |= joined.PreviousHostId is not null && fighter is null;
        Parties.OnPartyError += _ => isGone = true;
        Parties.OnPartySocketForceClosed += () => isGone |= fighter is null;
        Parties.OnPartyStarted += Fight;
        Parties.JoinParty(party.PartyId, party.PartyHostServer,
            new HeroInfoT { HeroId = (uint)hero.Id, HeroLevel = (uint)hero.Level, HeroRank = Rank });
    }

    void Fight(ClientPartyInfo started)
    {
        uint hero = App.Tables.GetHeroMstID(started.GetPlayer(PartyManager.GetMyPlayerId())!.HeroId);
        var self = new KelGameLogic.PlayerInfoData
        {
            FriendID = PartyManager.GetMyPlayerId(),
            HeroList = [new() { HeroID = hero }],
        };
        fighter = new(new() { RoomID = started.PartyId, MatchID = started.MatchId!, PlayerInfoDataList = [self] }, self.FriendID,
            ClientPartyInfo.MaxPartySize);
        fighter.Connect();
    }

    /// <summary>Goes on with or without an answer.</summary>
    static IEnumerator Ask<T>(Message<T> message, Action<T>? then = null) where T : class
    {
        if (then is not null) message.OnResponse += answer => then(answer);
        message.Send();
        while (message.IsUnderWay) yield return null;
    }
}
