using net.tamrel.vorsk.schema.socket;
using static Core.UI.MessageBox;
using static Vorsk.Client.LocalizationManager;

namespace Vorsk.Client;

/// <summary>Calls friends into the party.</summary>
public sealed partial class ShowDownBattlePrepUI
{
    MessageBoxOverlayPage? refusal;

    /// <summary>Shows the friends whom the player can call.</summary>
    public void OnInviteFriendClick() => CoreUI.Show<InviteFriendUI>(page => page.Invited = Invite);

    void Invite(IReadOnlyList<InviteEntry> chosen)
    {
        if (Parties.ClientPartyInfo is not { } party) return;
        // Who has come already can't be called.
        List<InviteEntry> friends = [.. chosen.Where(friend => party.GetPlayer($"{friend.UserID}") is null)];
        foreach (var friend in friends)
            ConnectorManager.Instance.InviteToParty(party.PartyId, party.PartyHostServer, $"{friend.UserID}",
                App.UserData.AccountLogin.DisplayName);
        if (friends.Count > 0) AudioManager.Instance.PlayUIEffect(UIAudioCollection.PARTY_INVITE_SEND);
    }

    /// <summary>One box, however many friends can't be called. That the party is full or over, the player sees.</summary>
    void OnConnectorError(BaseMessage message)
    {
        if (message.Command != Command.PARTY_INVITE || refusal is { IsShown: true }
            || message.Result is ResponseCode.PARTY_FULL or ResponseCode.PARTY_STARTED or ResponseCode.PARTY_NOT_IN_PARTY) return;
        Hold(refusal = ShowErrorOk(Text("#MBOX_HEADER_ERROR"), Text("#PARTY_INVITE_FAILED")));
    }
}
