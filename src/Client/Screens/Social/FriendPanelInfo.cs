using static Vorsk.Client.LocalizationManager;

namespace Vorsk.Client;

/// <summary>A player in a list, with the buttons for what can be done with him.</summary>
public sealed class FriendPanelInfo : ListItem<FriendEntry>
{
    [Child("Level/Text")] readonly Label level = null!;
    [Child("Name")] readonly Label playerName = null!;
    [Child] readonly Label lastLogin = null!;
    [Child] readonly Button receiveButton = null!;
    [Child] readonly Button sendButton = null!;
    [Child] readonly SceneObject declineButton = null!;
    [Child] readonly SceneObject sendFriendButton = null!;
    [Child] readonly SceneObject asked = null!;
    [Child] readonly SceneObject rejectFriendRequestButton = null!;
    [Child] readonly SceneObject acceptFriendRequestButton = null!;

    /// <summary>Where a heart begins that is sent, or taken.</summary>
    public RectTransform SendPlace => sendButton.Rect;
    public RectTransform ReceivePlace => receiveButton.Rect;

    /// <summary>Where a heart ends that was sent.</summary>
    public RectTransform NamePlace => playerName.Rect;

    SocialUI Page => GetInParents<SocialUI>()!;

    public void OnReceive() => Page.OnReceive(Entry);
    public void OnSend() => Page.OnSend(Entry);
    public void OnDecline() => Page.OnDecline(Entry);
    public void SendFriendRequest() => Page.SendFriendRequest(Entry);
    public void OnAccept() => Page.ActOnFriendRequest(Entry, accept: true);
    public void OnReject() => Page.ActOnFriendRequest(Entry, accept: false);

    protected override void Show(FriendEntry player)
    {
        (level.Text, playerName.Text) = ($"{player.Level}", player.Name);
        var since = ServerClock.Now - TimeUtil.FromEpochMillis(player.Time);
        lastLogin.Text = Text("#SOCIAL_LASTLOGIN", TimeText.Whole(since > TimeSpan.Zero ? since : TimeSpan.Zero));
        receiveButton.Object.ActiveSelf = sendButton.Object.ActiveSelf = declineButton.ActiveSelf =
            player.Format == FriendInfoFormat.FriendList;
        (receiveButton.Interactable, sendButton.Interactable) = (player.CanReceive, player.CanSend);
        sendFriendButton.ActiveSelf = player is { Format: FriendInfoFormat.Send, CanAsk: true };
        asked.ActiveSelf = player is { Format: FriendInfoFormat.Send, CanAsk: false };
        rejectFriendRequestButton.ActiveSelf = acceptFriendRequestButton.ActiveSelf =
            player.Format == FriendInfoFormat.AcceptReject;
    }
}
