using net.tamrel.vorsk.schema;
using static Vorsk.Client.LocalizationManager;

namespace Vorsk.Client;

public enum InviteFriendStatus { Online, InGame, Offline }

/// <summary>A friend who can be called into a party, or can't at present.</summary>
public sealed class InviteEntry(UserSummaryT user)
{
    public long UserID => user.UserId;
    public string Name => user.DisplayName ?? "";
    public int Level => user.Level;
    public InviteFriendStatus Status => user.IsOnline ? InviteFriendStatus.Online : InviteFriendStatus.Offline;
    public bool IsSelected { get; set; }
}

/// <summary>A friend in the list of those who can be called.</summary>
public sealed class InviteFriendPanelInfo : ListItem<InviteEntry>
{
    const float AwayAlpha = 0.6f;

    [Child] readonly Label playerName = null!;
    [Child] readonly Label level = null!;
    [Child] readonly Label status = null!;
    [Child] readonly Image light = null!;
    [Child] readonly SceneObject box = null!;
    [Child] readonly SceneObject selected = null!;

    /// <summary>For each status, in their order.</summary>
    public Color[] Colors { get; set; } = [];

    public void OnClick() => GetInParents<InviteFriendUI>()!.OnClicked(Entry);

    protected override void Show(InviteEntry friend)
    {
        (playerName.Text, level.Text) = (friend.Name, Text("#SOCIAL_LEVEL", friend.Level));
        status.Key = friend.Status switch
        {
            InviteFriendStatus.Online => "#STATUS_ONLINE",
            InviteFriendStatus.InGame => "#STATUS_IN_GAME",
            _ => "#STATUS_OFFLINE",
        };
        status.Color = light.Color = Colors[(int)friend.Status];
        box.ActiveSelf = friend.Status == InviteFriendStatus.Online;
        selected.ActiveSelf = friend.IsSelected;
        Get<CanvasGroup>()!.Alpha = box.ActiveSelf ? 1 : AwayAlpha;
    }
}
