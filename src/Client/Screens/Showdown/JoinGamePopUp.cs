using net.tamrel.vorsk.schema.socket;
using static Core.UI.MessageBox;
using static Vorsk.Client.LocalizationManager;

namespace Vorsk.Client;

/// <summary>Finds a party by the code that somebody has told the player.</summary>
public sealed class JoinGamePopUp : GamePage
{
    [Child] readonly TextField searchText = null!;
    [Child] readonly Button joinButton = null!;

    static ConnectorManager Connector => ConnectorManager.Instance;

    public void OnJoinGameClick() => Connector.FindParty(searchText.Text.Trim());

    protected override void Enter(object? kept)
    {
        Connector.OnFoundParty += OnFoundParty;
        Connector.OnConnectorError += OnConnectorError;
        searchText.Focused = true;
    }

    protected override void Update() => joinButton.Interactable = searchText.Text.Length > 0;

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
        // Only then was the code wrong.
        bool isUnknown = message.Result == ResponseCode.PARTY_NOT_EXIST;
        if (isUnknown) searchText.Text = "";
        ShowErrorOk(Text("#MBOX_HEADER_ERROR"),
            Text(isUnknown ? "#FIND_PARTY_NO_SUCH_PARTY" : RefusalTexts.KeyOf(message.Result)),
            _ => searchText.Focused = IsShown);
    }
}
