namespace Vorsk.Client;

/// <summary>Calls friends into the party.</summary>
public sealed partial class ShowDownBattlePrepUI
{
    /// <summary>Shows the friends whom the player can call.</summary>
    public void OnInviteFriendClick() => CoreUI.Show<InviteFriendUI>(page => page.Invited = Invite);

    void Invite(IReadOnlyList<InviteEntry> friends)
    {
        if (Parties.ClientPartyInfo is not { } party) return;
        foreach (var friend in friends)
            ConnectorManager.Instance.InviteToParty(party.PartyId, party.PartyHostServer, $"{friend.UserID}",
                App.UserData.AccountLogin.DisplayName);
        if (friends.Count > 0) AudioManager.Instance.PlayUIEffect(UIAudioCollection.PARTY_INVITE_SEND);
    }
}
