using net.tamrel.vorsk.schema.socket;
using static Core.UI.MessageBox;
using static Vorsk.Client.LocalizationManager;

namespace Vorsk.Client;

/// <summary>Finds a party by the code that somebody has told the player.</summary>
public sealed class JoinGamePopUp : GamePage
{
    [Child] readonly TextField searchText = null!;
    [Child] readonly Button joinButton = null!;

    /// <summary>The code is on its way, and each further press would bring the same box again.</summary>
    bool isAsked;

    static ConnectorManager Connector => ConnectorManager.Instance;

    public void OnJoinGameClick()
    {
        if (isAsked) return;
        isAsked = true;
        Connector.FindParty(searchText.Text.Trim());
    }

    protected override void Enter(object? kept)
    {
        Connector.OnFoundParty += OnFoundParty;
        Connector.OnConnectorError += OnConnectorError;
        // Enter may come together with the code.
        searchText.Changed += _ => LookAtCode();
        searchText.Focused = true;
    }

    /// <summary>Whoever has just come home waits a moment for the connection.</summary>
    protected override void Update()
    {
        // A connection that was lost brings no answer.
        isAsked &= Connector.IsReady;
        LookAtCode();
    }

    void LookAtCode() => joinButton.Interactable = !isAsked && Connector.IsReady && searchText.Text.Trim().Length > 0;

    protected override object? Leave()
    {
        Connector.OnFoundParty -= OnFoundParty;
        Connector.OnConnectorError -= OnConnectorError;
        return null;
    }

    void OnFoundParty(PartyFindInfo party)
    {
        Close();
        ShowDownBattlePrepUI.Open(ShowDownBattleInfo.Joining(party.PartyId, party.HostId));
    }

    void OnConnectorError(BaseMessage message)
    {
        if (message.Command != Command.PARTY_FIND) return;
        isAsked = false;
        // Only then was the code wrong.
        bool isUnknown = message.Result == ResponseCode.PARTY_NOT_EXIST;
        if (isUnknown) searchText.Text = "";
        ShowErrorOk(Text("#MBOX_HEADER_ERROR"),
            Text(isUnknown ? "#FIND_PARTY_NO_SUCH_PARTY" : RefusalTexts.KeyOf(message.Result)),
            _ => searchText.Focused = IsShown);
    }
}
