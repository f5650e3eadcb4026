using net.tamrel.vorsk.schema;

namespace Vorsk.Client;

/// <summary>The tab of home where friends are found and get points from each other.</summary>
public sealed partial class SocialUI : GameScreen
{
    const int MostFriends = 50;

    /// <summary>With so many there is room for a picture below them.</summary>
    const int FewFriends = 3;

    /// <summary>How far the picture stands lower where no buttons lie over its foot.</summary>
    const float PictureDrop = 150;

    [Child] readonly Toggle inGameTab = null!;
    [Child] readonly Toggle socialTab = null!;
    [Child] readonly Toggle recommendedTab = null!;
    [Child] readonly Toggle requestedTab = null!;
    [Child] readonly CountBadge requestBadge = null!;
    [Child] readonly Label friendCount = null!;
    [Child("Content")] readonly UIListHandler list = null!;
    [Child] readonly Label missingText = null!;
    [Child] readonly RectTransform picture = null!;
    [Child] readonly SceneObject searchBar = null!;
    [Child] readonly TextField searchField = null!;
    [Child] readonly SceneObject allButtons = null!;
    [Child] readonly SceneObject buttonsPlace = null!;
    [Child] readonly Button sendAllButton = null!;
    [Child] readonly Button receiveAllButton = null!;
    [Child] readonly SceneObject socialPointPanel = null!;
    [Child] readonly Label socialPointAmount = null!;
    PlayerInfo player = null!;
    List<FriendEntry> entries = [];
    int friends;

    /// <summary>Asks for the list of the present tab. What is asked for another one comes too late.</summary>
    Questions question = new();

    public void OnInGameTab()
    {
        Begin(hasPoints: true, hasAll: true);
        question.Ask(new GetFriendList(), answer =>
        {
            Show((answer.Friends ?? []).OfType<FriendStatusT>().Where(static friend => friend.UserSummary is not null)
                .Select(friend => new FriendEntry(friend, ServerClock.Now)), "#SOCIAL_NOFRIEND");
            CountFriends(entries.Count);
        });
    }

    /// <summary>Those whom the player knows from his social account.</summary>
    public void OnSocialTab()
    {
        Begin();
        if (SocialFriends.IsLinked) SocialFriends.Find(question, ids => question.Ask(new GetFriendSocialListMessage(ids),
            answer => Show(Players(answer.DataList, FriendInfoFormat.Send), "#SOCIAL_NOFACEBOOKFRIEND")));
        else missingText.Key = "#SOCIAL_NOTLINKED";
    }

    public void OnRecommendedTab() => Search("");

    public void OnSearch() => Search(searchField.Text);

    public void OnRequestedTab()
    {
        Begin(hasPoints: true);
        question.Ask(new GetFriendRequestList(), answer =>
        {
            Show(Players((answer.FriendRequests ?? []).Select(static request => request?.UserSummary),
                FriendInfoFormat.AcceptReject), "#SOCIAL_NOFIRENDREQUEST");
            CountRequests(entries.Count);
        });
    }

    protected override void Enter(object? kept)
    {
        inGameTab.Changed += isOn => { if (isOn) OnInGameTab(); };
        socialTab.Changed += isOn => { if (isOn) OnSocialTab(); };
        recommendedTab.Changed += isOn => { if (isOn) OnRecommendedTab(); };
        requestedTab.Changed += isOn => { if (isOn) OnRequestedTab(); };
        player = App.Player;
        player.ProcessInfoChange += ShowSocialPoints;
        ShowSocialPoints();
        CountFriends(0);
        CountRequests(0);
        LookForRequests();
        OnInGameTab();
    }

    protected override object? Leave()
    {
        question.Close();
        player.ProcessInfoChange -= ShowSocialPoints;
        return null;
    }

    void LookForRequests() =>
        AskQuietly(new GetFriendRequestList(), answer => CountRequests(answer.FriendRequests?.Count ?? 0));

    void Search(string name)
    {
        Begin(hasSearch: true);
        question.Ask(new GetFriendRecommendedListMessage(name), answer =>
            Show(Players(answer.DataList, FriendInfoFormat.Send).OrderByDescending(static player => player.Time), ""));
    }

    /// <summary>Empties the page for another list.</summary>
    void Begin(bool hasPoints = false, bool hasAll = false, bool hasSearch = false)
    {
        question.Close();
        question = new();
        Show([], "");
        picture.Object.ActiveSelf = false;
        socialPointPanel.ActiveSelf = hasPoints;
        allButtons.ActiveSelf = buttonsPlace.ActiveSelf = hasAll;
        picture.Shift = new(0, hasAll ? 0 : -PictureDrop);
        searchBar.ActiveSelf = hasSearch;
    }

    /// <param name="ifEmpty">The key of what is said in place of a list without entries.</param>
    void Show(IEnumerable<FriendEntry> players, string ifEmpty)
    {
        Take(players, ifEmpty);
        Refresh();
    }

    void Take(IEnumerable<FriendEntry> players, string ifEmpty)
    {
        entries = [.. players];
        missingText.Key = entries.Count == 0 ? ifEmpty : "";
        picture.Object.ActiveSelf = entries.Count <= FewFriends;
    }

    /// <summary>Draws the entries as they are now.</summary>
    void Refresh()
    {
        list.UpdateData(entries);
        sendAllButton.Interactable = entries.Exists(static friend => friend.CanSend);
        receiveAllButton.Interactable = entries.Exists(static friend => friend.CanReceive);
    }

    void CountFriends(int number)
    {
        friends = number;
        friendCount.Text = $"{friends}/{MostFriends}";
    }

    void CountRequests(int number)
    {
        requestBadge.Show(number);
        Hub.SetSocialNotification(number > 0);
    }

    void ShowSocialPoints() => socialPointAmount.Text = Common.ToCommaString(player.SocialPoint);

    static IEnumerable<FriendEntry> Players(IEnumerable<UserSummaryT?>? users, FriendInfoFormat format) =>
        (users ?? []).OfType<UserSummaryT>().Select(user => new FriendEntry(user, format));
}
