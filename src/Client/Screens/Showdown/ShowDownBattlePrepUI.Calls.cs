using static Vorsk.Client.LocalizationManager;

namespace Vorsk.Client;

/// <summary>Calls friends into the party, and tells the player who of them doesn't come.</summary>
public sealed partial class ShowDownBattlePrepUI
{
    const float NewsSeconds = 5, FadeSeconds = 0.2f;

    [Child] readonly CanvasGroup absentees = null!;
    [Child] readonly Label absentNames = null!;

    /// <summary>The names of those who were called, by their accounts.</summary>
    readonly Dictionary<string, string> called = [];

    /// <summary>Those of whom the player reads at the moment.</summary>
    readonly List<string> absent = [];

    /// <summary>Shows the friends whom the player can call.</summary>
    public void OnInviteFriendClick() => CoreUI.Show<InviteFriendUI>(page =>
    {
        page.Present = [.. (Parties.ClientPartyInfo?.Players ?? []).Select(static member => member.PlayerId)];
        page.Invited = Invite;
    });

    void Invite(IReadOnlyList<InviteEntry> friends)
    {
        if (Parties.ClientPartyInfo is not { } party) return;
        foreach (var friend in friends)
        {
            called[$"{friend.UserID}"] = friend.Name;
            ConnectorManager.Instance.InviteToParty(party.PartyId, party.PartyHostServer, $"{friend.UserID}",
                App.UserData.AccountLogin.DisplayName);
        }
        if (friends.Count > 0) AudioManager.Instance.PlayUIEffect(UIAudioCollection.PARTY_INVITE_SEND);
    }

    void OnInvitationRefused(string player)
    {
        if (called.Remove(player, out string? name)) ShowAbsent(name);
    }

    internal void ShowAbsent(string name)
    {
        absent.Add(name);
        absentNames.Text = Text("#PARTY_CANT_COME", string.Join(", ", absent));
        absentees.Object.StopTweens();
        absentees.FadeTo(1, FadeSeconds);
        absentees.Object.After(NewsSeconds, () =>
        {
            absent.Clear();
            absentees.FadeTo(0, FadeSeconds);
        });
    }
}
