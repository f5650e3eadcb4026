using net.tamrel.vorsk.schema;
using static Vorsk.Client.LocalizationManager;

namespace Vorsk.Client;

/// <summary>The friends whom the player can call into his party. Those who are there come first.</summary>
public sealed class InviteFriendUI : GamePage
{
    [Child("Content")] readonly UIListHandler list = null!;
    [Child] readonly SceneObject nobody = null!;
    [Child] readonly SceneObject buttons = null!;
    [Child("Buttons/InviteButton")] readonly Button inviteButton = null!;
    [Child("Buttons/InviteButton/Text")] readonly Label inviteText = null!;
    List<InviteEntry> friends = [];

    /// <summary>Hears whom the player has chosen.</summary>
    public Action<IReadOnlyList<InviteEntry>> Invited { get; set; } = static _ => { };

    public void OnClicked(InviteEntry friend)
    {
        if (friend.Status != InviteFriendStatus.Online) return;
        friend.IsSelected = !friend.IsSelected;
        Refresh();
    }

    public void OnInvite()
    {
        Close();
        Invited([.. Chosen]);
    }

    /// <summary>The player has no friends yet, and wants to find some.</summary>
    public void OnSearch() => CoreUI.Show<SocialUI>();

    protected override void Enter(object? kept)
    {
        nobody.ActiveSelf = false;
        Refresh();
        Ask(new GetFriendList(), answer =>
        {
            friends = [.. (answer.Friends ?? []).Select(static friend => friend?.UserSummary).OfType<UserSummaryT>()
                .OrderByDescending(static user => user.IsOnline)
                .ThenBy(static user => user.DisplayName, StringComparer.CurrentCulture)
                .Select(static user => new InviteEntry(user))];
            nobody.ActiveSelf = friends.Count == 0;
            Refresh();
        });
    }

    IEnumerable<InviteEntry> Chosen => friends.Where(static friend => friend.IsSelected);

    void Refresh()
    {
        list.UpdateData(friends);
        buttons.ActiveSelf = friends.Count > 0;
        int number = Chosen.Count();
        inviteButton.Interactable = number > 0;
        inviteText.Text = number > 0 ? $"{Text("#SHOWDOWN_INVITE")} {number}" : Text("#SHOWDOWN_INVITE");
    }
}
