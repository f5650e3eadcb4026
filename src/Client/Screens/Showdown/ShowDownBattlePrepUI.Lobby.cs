using System.Globalization;
using net.tamrel.vorsk.schema.hero;
using net.tamrel.vorsk.schema.socket;
using static Core.UI.MessageBox;
using static Vorsk.Client.LocalizationManager;

namespace Vorsk.Client;

/// <summary>
/// As the lobby of a party. It draws what the server has told, and waits for an answer to whatever was pressed.
/// </summary>
public sealed partial class ShowDownBattlePrepUI
{
    const float SpringSeconds = 0.3f;

    [Child] readonly SceneObject lobby = null!;
    [Child] readonly SceneObject code = null!;
    [Child("RoomID")] readonly Label roomIDText = null!;
    [Child] readonly SceneObject leftInvitePanel = null!;
    [Child] readonly SceneObject rightInvitePanel = null!;
    [Child] readonly HeroAnchor crown = null!;
    [Child("ReadyButton/Text")] readonly Label readyText = null!;
    readonly LobbyPlaces places = new();

    /// <summary>The heroes' powers that are known or asked for, by player and hero.</summary>
    readonly Dictionary<(string Player, uint Hero), int> powers = [];

    /// <summary>What the server still has to answer.</summary>
    Command waiting;
    bool isComing, isOver;

    static PartyManager Parties => PartyManager.Instance;
    static string OwnId => PartyManager.GetMyPlayerId();

    /// <summary>Null until his record has come.</summary>
    UserHeroT? OwnHero => Heroes.Instance.Find(teamManagement.CurrentModelID);

    public void OnReady()
    {
        if (Parties.ClientPartyInfo is not { } party || waiting != Command.NONE) return;
        if (!party.IAmReady && !HaveNoDuplicateHeroesInParty(party)) return;
        WaitFor(Command.PARTY_READY);
        Parties.ToggleReady();
    }

    /// <summary>The player's heroes are there, so that he can bring one into the party.</summary>
    void ContinueInit()
    {
        if (!OwnTeams.Instance.IsKnown || !Heroes.Instance.IsKnown || isComing) return;
        isComing = true;
        Heroes.Instance.Want(teamManagement.CurrentModelID);
        ShowPower(OwnPowerOf(teamManagement.CurrentModelID));
        var hero = InfoOf(teamManagement.CurrentModelID);
        if (info!.ShouldCreateParty) Parties.CreateParty(info.MissionId, hero, GoHome);
        else Parties.JoinParty(info.JoinPartyId, info.JoinPartyHost, hero);
    }

    static HeroInfoT InfoOf(long heroId) => Heroes.Instance.FindSummary(heroId) is { } hero
        ? new() { HeroId = (uint)hero.Id, HeroLevel = (uint)hero.Level, HeroRank = (uint)hero.Rank }
        : new() { HeroId = (uint)heroId, HeroLevel = 1, HeroRank = 1 };

    void ChangeHero(int slot, long hero, int level, int rank)
    {
        Heroes.Instance.Want(hero);
        if (Parties.ClientPartyInfo is not null) Parties.ChangeHero(InfoOf(hero));
        ShowButtons();
    }

    void OnPartyChanged(ClientPartyInfo party)
    {
        places.Arrange(party, OwnId);
        (code.ActiveSelf, roomIDText.Text) = (true, party.PartyId);
        leftInvitePanel.ActiveSelf = places[OwnTeams.Left] is null;
        rightInvitePanel.ActiveSelf = places[OwnTeams.Right] is null;
        for (int slot = 0; slot < OwnTeams.Places; slot++) ShowMember(slot, party);
        ShowHighestPower();
        ShowButtons();
    }

    void ShowMember(int slot, ClientPartyInfo party)
    {
        if (places[slot] is not { } member)
        {
            teamManagement.RemoveFriend(slot);
            return;
        }
        teamManagement.AddFriend(slot, member.HeroId, (int)member.HeroRank, (int)member.HeroLevel, member.Name, member.IsReady);
        bool isHost = member.PlayerId == party.HostID;
        // The host only waits for the others, and the player knows himself how far he is.
        if (isHost || slot == OwnTeams.Middle) teamManagement.SetPanelStatus(slot, TeamManagementUI.PlayerPanelStatus.Inactive);
        if (isHost) (crown.Slot, crown.Object.ActiveSelf) = (slot, true);
        if (!long.TryParse(member.PlayerId, CultureInfo.InvariantCulture, out long player)
            || !powers.TryAdd((member.PlayerId, member.HeroId), slot == OwnTeams.Middle ? OwnPowerOf(member.HeroId) : 0)) return;
        AskQuietly(new GetHeroDetailMessage(player, member.HeroId), answer =>
        {
            if (answer.HeroDetail is { } hero) powers[(member.PlayerId, (uint)hero.Id)] = PowerOf(hero);
            ShowHighestPower();
        });
    }

    static int PowerOf(UserHeroT hero) => new HeroPower(App.Tables, ClientMstDataManager.Instance).CalculatePower(hero);

    /// <summary>Known here before the server tells it; 0 until the hero's record has come.</summary>
    static int OwnPowerOf(long heroId) => Heroes.Instance.Find(heroId) is { } hero ? PowerOf(hero) : 0;

    void ShowHighestPower()
    {
        for (int slot = 0; slot < OwnTeams.Places; slot++)
            if (places[slot] is { } member) member.HeroPower = powers.GetValueOrDefault((member.PlayerId, member.HeroId));
        ShowPower(Enumerable.Range(0, OwnTeams.Places).Max(slot => places[slot]?.HeroPower ?? 0));
    }

    void ShowButtons(UserHeroT? changed = null)
    {
        var party = Parties.ClientPartyInfo;
        bool isHost = party is null ? info!.ShouldCreateParty : party.HostID == OwnId, canAct = party is not null
            && waiting == Command.NONE && !isStarted && OwnHero is not null;
        (battleButton.Object.ActiveSelf, readyButton.Object.ActiveSelf) = (isHost, !isHost);
        // The host pays for all.
        energy.ActiveSelf = isHost && mission is not null;
        if (canAct && party!.IsAllExceptHostReady && !battleButton.Interactable) SpringUp();
        battleButton.Interactable = canAct && party!.IsAllExceptHostReady;
        readyButton.Interactable = canAct;
        readyText.Key = party is { IAmReady: true } ? "#PARTY_TAKE_BACK" : "#PARTY_MEMBER_READY";
        teamManagement.SetCanSelectHero(party is { IAmReady: false } && waiting == Command.NONE && !isStarted);
    }

    /// <summary>Nobody is missing any more.</summary>
    void SpringUp()
    {
        battleButton.Transform.LocalScale = new(0.85f);
        battleButton.Object.ScaleTo(System.Numerics.Vector3.One, SpringSeconds).With(Ease.OutBack);
    }

    void WaitFor(Command answer)
    {
        waiting = answer;
        ShowButtons();
    }

    void StartParty()
    {
        if (Parties.ClientPartyInfo is not { } party || !HaveNoDuplicateHeroesInParty(party)) return;
        WaitFor(Command.PARTY_START);
        Parties.StartParty();
    }

    /// <summary>A guest who never gets ready would keep the others from their battle.</summary>
    void AskToSendAway(int slot)
    {
        if (Parties.ClientPartyInfo is not { } party || party.HostID != OwnId || isStarted || waiting == Command.PARTY_START
            || places[slot] is not { } guest || guest.PlayerId == OwnId) return;
        Hold(ShowYesNo(Text("#PARTY_SEND_AWAY"), Text("#PARTY_SEND_AWAY_DESC", guest.Name), pressed =>
        {
            if (pressed == Buttons.Yes && party.GetPlayer(guest.PlayerId) is not null) Parties.KickPlayer(guest.PlayerId);
        }));
    }

    /// <summary>Tells the player if there are some.</summary>
    static bool HaveNoDuplicateHeroesInParty(ClientPartyInfo party)
    {
        bool isFine = party.Players.All(member => party.GetHeroIdCount(member.HeroId) == 1);
        if (!isFine) ShowErrorOk(Text("#MBOX_HEADER_ERROR"), Text("#NO_DUPLICATE_HEROES"));
        return isFine;
    }

    /// <summary>Others would miss the player.</summary>
    void AskToLeave(Action leave) =>
        Hold(ShowYesNo(Text("#MBOX_HEADER_LEAVE_PARTY"), Text("#MBOX_HEADER_LEAVE_PARTY"),
            pressed => { if (pressed == Buttons.Yes && !IsBound) leave(); }));
}
