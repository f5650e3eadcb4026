using net.tamrel.vorsk.schema;
using static Core.UI.MessageBox;
using static Vorsk.Client.LocalizationManager;

namespace Vorsk.Client;

/// <summary>What the player does with the people of a list. Buttons for points are dim as soon as they were pressed.</summary>
public sealed partial class SocialUI
{
    const string Points = "#MBOX_HEADER_SOCIALPOINTS";
    const float HeartSeconds = 0.4f, GapSeconds = 0.2f;

    /// <summary>Flies when points are sent or taken.</summary>
    public Template? Heart { get; set; }

    public void OnSend(FriendEntry friend) =>
        Exchange([friend], static one => one.CanSend = false, static one => new SendSocialPoints(one.UserId), SendHeart,
            "#MBOX_MSG_SOCIALPOINTSSENT");

    public void OnReceive(FriendEntry friend) =>
        Exchange([friend], static one => one.CanReceive = false, static one => new ReceiveSocialPoints(one.UserId), TakeHeart,
            "#MBOX_MSG_SOCIALPOINTSRECEIVED");

    public void OnSendAll() =>
        Exchange(entries.FindAll(static friend => friend.CanSend), static friend => friend.CanSend = false,
            static friend => new SendSocialPoints(friend.UserId), SendHeart, "#MBOX_MSG_SOCIALPOINTSALLSENT");

    public void OnReceiveAll() =>
        Exchange(entries.FindAll(static friend => friend.CanReceive), static friend => friend.CanReceive = false,
            static friend => new ReceiveSocialPoints(friend.UserId), TakeHeart, "#MBOX_MSG_SOCIALPOINTSALLRECEIVED");

    public void OnDecline(FriendEntry friend) => Ask(new DeleteFriend(friend.UserId), _ =>
    {
        CountFriends(friends - 1);
        Remove(friend, "#SOCIAL_NOFRIEND");
        Tell("#MBOX_HEADER_DELETEFRIEND", "#MBOX_MSG_FRIENDDELETED");
    });

    public void SendFriendRequest(FriendEntry other) => Ask(new SendFriendRequest(other.UserId), _ =>
    {
        other.CanAsk = false;
        Refresh();
        AudioManager.Instance.PlayUIEffect(UIAudioCollection.FRIEND_REQUEST_SEND);
        Ask(new GetFriendList(), answer => TellOfRequest(answer.Friends ?? [], other));
    });

    /// <summary>Whoever had asked the player is his friend at once, and nobody to be asked any more.</summary>
    void TellOfRequest(List<FriendStatusT> all, FriendEntry asked)
    {
        CountFriends(all.Count);
        bool areFriends = all.OfType<FriendStatusT>().Any(friend => friend.UserSummary?.UserId == asked.UserId);
        if (areFriends)
        {
            LookForRequests();
            Remove(asked, "");
        }
        Tell("#MBOX_HEADER_SENDFRIENDREQUEST",
            areFriends ? "#MBOX_MSG_RECEIVEDFRIENDREQUESTACCEPT" : "#MBOX_MSG_FRIENDREQUESTSENT");
    }

    public void ActOnFriendRequest(FriendEntry asker, bool accept) => Ask(new ActOnFriendRequest(asker.UserId, accept), _ =>
    {
        if (accept) CountFriends(friends + 1);
        Remove(asker, "#SOCIAL_NOFIRENDREQUEST");
        CountRequests(entries.Count);
        Tell("#MBOX_HEADER_RECEIVEDFRIENDREQUEST",
            accept ? "#MBOX_MSG_RECEIVEDFRIENDREQUESTACCEPT" : "#MBOX_MSG_RECEIVEDFRIENDREQUESTREJECT");
    });

    /// <summary>
    /// Sends points to some friends, or takes theirs, and tells once when the server has dealt with all. Whoever is refused has
    /// them already, or is no friend any more.
    /// </summary>
    void Exchange<T>(List<FriendEntry> some, Action<FriendEntry> dim, Func<FriendEntry, Message<T>> message,
        Action<FriendEntry> show, string done)
        where T : class
    {
        int missing = some.Count;
        bool hasChanged = false;
        some.ForEach(dim);
        Refresh();
        foreach (var friend in some) Ask(message(friend), _ =>
        {
            show(friend);
            hasChanged = true;
            Count();
        }, _ =>
        {
            Count();
            return false;
        });

        void Count()
        {
            if (--missing == 0 && hasChanged) Tell(Points, done);
        }
    }

    void Remove(FriendEntry gone, string ifEmpty)
    {
        Take(entries.Where(entry => entry != gone), ifEmpty);
        list.Glide(entries, Refresh, GapSeconds);
    }

    static void Tell(string title, string message) => ShowOk(Text(title), Text(message));

    void SendHeart(FriendEntry friend)
    {
        if (RowOf(friend) is { } row) Fly(row.SendPlace, row.NamePlace);
    }

    void TakeHeart(FriendEntry friend)
    {
        if (RowOf(friend) is { } row) Fly(row.ReceivePlace, (RectTransform)socialPointPanel.Transform);
    }

    FriendPanelInfo? RowOf(FriendEntry friend) =>
        list.ParentObject.Children.Select(static row => row.Get<FriendPanelInfo>()).FirstOrDefault(row => row?.Entry == friend);

    void Fly(RectTransform from, RectTransform to)
    {
        var heart = Heart!.Create(Object);
        var (start, end) = (Rect.FromScreen(from.ScreenCentre()) - Rect.Rect.Center,
            Rect.FromScreen(to.ScreenCentre()) - Rect.Rect.Center);
        heart.Tween(start, end, HeartSeconds, place => ((RectTransform)heart.Transform).Shift = place).With(Ease.InOutCubic)
            .Unscaled().OnDone(heart.Destroy);
    }
}
