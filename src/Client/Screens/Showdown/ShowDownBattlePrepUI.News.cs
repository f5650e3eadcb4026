using net.tamrel.vorsk.schema.socket;
using static Core.UI.MessageBox;
using static Vorsk.Client.LocalizationManager;

namespace Vorsk.Client;

/// <summary>Hears how the party fares, until the battle begins or there is no party any more.</summary>
public sealed partial class ShowDownBattlePrepUI
{
    void EnterLobby()
    {
        teamManagement.SetAsMultiplayerShowDownFormat();
        teamManagement.OnTeamLoaded += ContinueInit;
        teamManagement.OnChangeModel += ChangeHero;
        teamManagement.PartyPlacePressed += AskToSendAway;
        Heroes.Instance.RecordChanged += ShowButtons;
        Parties.OnPartyCreated += OnPartyChanged;
        Parties.OnPartyJoined += OnPartyJoined;
        Parties.OnPartyNewJoined += OnPartyNewJoined;
        Parties.OnPartyChangeHero += OnPartyMemberChanged;
        Parties.OnPartyReadyStatusUpdate += OnPartyReadyStatusUpdate;
        Parties.OnPartyKick += OnPartyMemberChanged;
        Parties.OnPartyLeave += OnPartyLeave;
        Parties.OnPartyStarted += OnPartyStarted;
        Parties.OnPartyError += OnPartyError;
        Parties.OnPartySocketForceClosed += OnPartySocketForceClosed;
        ConnectorManager.Instance.OnConnectorError += OnConnectorError;
        code.ActiveSelf = false;
        ShowButtons();
    }

    /// <summary>Nothing else tells a guest that the host has sent him away.</summary>
    protected override void Update()
    {
        if (IsShown && places[OwnTeams.Middle] is not null && Parties.ClientPartyInfo is null && !isStarted)
            End("#PARTY_KICKED", Text("#PARTY_KICKED_DESC"));
    }

    void LeaveLobby()
    {
        Heroes.Instance.RecordChanged -= ShowButtons;
        Parties.OnPartyCreated -= OnPartyChanged;
        Parties.OnPartyJoined -= OnPartyJoined;
        Parties.OnPartyNewJoined -= OnPartyNewJoined;
        Parties.OnPartyChangeHero -= OnPartyMemberChanged;
        Parties.OnPartyReadyStatusUpdate -= OnPartyReadyStatusUpdate;
        Parties.OnPartyKick -= OnPartyMemberChanged;
        Parties.OnPartyLeave -= OnPartyLeave;
        Parties.OnPartyStarted -= OnPartyStarted;
        Parties.OnPartyError -= OnPartyError;
        Parties.OnPartySocketForceClosed -= OnPartySocketForceClosed;
        ConnectorManager.Instance.OnConnectorError -= OnConnectorError;
        Parties.LeaveParty();
    }

    void OnPartyJoined(ClientPartyInfo party)
    {
        UpdateMissionTexts(party.MissionId);
        OnPartyChanged(party);
        App.UserData.ShowLazyDLCMessageBox((uint)(mission?.ClientMissionId ?? 0), NavigateTo.ShowDown_BattlePrep);
    }

    void OnPartyNewJoined(ClientPartyInfo party, PartyPlayerInfo? member)
    {
        AudioManager.Instance.PlayUIEffect(UIAudioCollection.JOIN_PARTY);
        OnPartyChanged(party);
    }

    void OnPartyMemberChanged(ClientPartyInfo party, PartyPlayerInfo? member) => OnPartyChanged(party);

    void OnPartyReadyStatusUpdate(ClientPartyInfo party, PartyPlayerInfo member)
    {
        if (member.PlayerId == OwnId) waiting = Command.NONE;
        OnPartyChanged(party);
    }

    /// <summary>A party goes on under another host, but not without the one who has gathered it.</summary>
    void OnPartyLeave(ClientPartyInfo party, PartyPlayerInfo? member)
    {
        if (!isStarted && member is not null && member.PlayerId == party.PreviousHostId)
            End("#PARTY_HOST_LEFT", Text("#PARTY_HOST_LEFT_DESC"));
        else OnPartyChanged(party);
    }

    void OnPartyStarted(ClientPartyInfo party)
    {
        isStarted = true;
        ShowButtons();
        AudioManager.Instance.PlayUIEffect(UIAudioCollection.MATCH_FIND);
        if (OwnHero is not { } hero || !PartyBattle.Begin(this, party, hero, () => EndWithoutBattle("#PARTY_DOWNLOAD_DECLINED")))
            EndWithoutBattle("#ERROR_META_ERROR");

        void EndWithoutBattle(string reason)
        {
            if (party.MatchId is { } match) new RelayAbsence(new() { RoomID = party.PartyId, MatchID = match }).Connect();
            End("#MBOX_HEADER_ERROR", Text("#PARTY_START_FAILED", Text(reason)));
        }
    }

    void OnPartyError(BaseMessage message)
    {
        string cause = Text(RefusalTexts.KeyOf(message.Result));
        if (message.Command is Command.PARTY_JOIN or Command.PARTY_CREATE or Command.AUTH_REGISTER)
            End("#MBOX_HEADER_ERROR",
                Text(info!.ShouldCreateParty ? "#ERROR_PARTY_CREATE_FAILED" : "#ERROR_PARTY_JOIN_FAILED", cause));
        else
        {
            if (message.Command == Command.PARTY_START)
                ShowErrorOk(Text("#MBOX_HEADER_ERROR"), Text("#PARTY_START_FAILED", cause));
            if (message.Command == waiting) waiting = Command.NONE;
            if (Parties.ClientPartyInfo is { } party) OnPartyChanged(party);
        }
    }

    /// <summary>A battle that has begun has a connection of its own.</summary>
    void OnPartySocketForceClosed()
    {
        if (!isStarted) End("#MBOX_HEADER_ERROR", Text("#ERROR_PARTY_CONN_FAILED"));
    }

    /// <summary>There is no party any more. One box tells why, whatever else happens, and leads home.</summary>
    void End(string title, string reason)
    {
        if (isOver) return;
        isOver = true;
        HideBoxes();
        AudioManager.Instance.PlayUIEffect(UIAudioCollection.TEAM_DISBAND);
        Parties.LeaveParty();
        ShowErrorOk(Text(title), reason, _ => GoHome());
    }

    void GoHome()
    {
        if (IsShown) CoreUI.Show<HomeUI>();
    }
}
