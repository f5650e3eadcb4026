using net.tamrel.vorsk.schema.user;

namespace Vorsk.Client;

/// <summary>The gifts that wait for the player.</summary>
public sealed class InBoxUI : GamePage
{
    /// <summary>How many gifts the server tells of at once.</summary>
    const int GiftLimit = 50;

    /// <summary>Seconds for which nothing can be pressed while gifts leave.</summary>
    const float OneLeaves = 1.05f, AllLeave = 0.75f;

    [Child] readonly Toggle giftTab = null!;
    [Child] readonly CountBadge giftBadge = null!;
    [Child] readonly UIListHandler giftContent = null!;
    [Child] readonly Label giftTabEmptyText = null!;
    [Child] readonly Button claimAllButton = null!;
    GetGiftListResponseT answer = new() { DataList = [] };
    List<ResponseUserGiftT> gifts = [];
    bool isKnown;

    /// <summary>The server has more gifts than it told of.</summary>
    bool AreMore => answer.TotalElement > answer.DataList.Count;

    bool IsEmpty => gifts.Count == 0 && !AreMore;

    IEnumerable<ResponseUserGiftT> Waiting => gifts.Where(static gift => gift.Status == InboxRewardItem.New);

    public void Claim(ResponseUserGiftT gift) => Ask(new ClaimGift(gift.Id), _ => Remove([gift], OneLeaves), Refused);

    public void ClaimAll()
    {
        ResponseUserGiftT[] all = [.. Waiting];
        Ask(new ClaimAllGift(all.Select(static gift => gift.Id)), _ => Remove(all, AllLeave), Refused);
    }

    protected override void Enter(object? kept)
    {
        giftTab.Changed += isOn => { if (isOn) GetGiftList(); };
        GetGiftList();
    }

    protected override object? Leave()
    {
        if (isKnown) (MainUI.Instance?.CurrentScreen as HomeUI)?.SetInBoxNotification(!IsEmpty);
        return null;
    }

    void GetGiftList() => Ask(new GetGiftList(GiftLimit, answer.Offset, answer.TotalElement), list =>
    {
        answer = list;
        Keep(list.DataList);
        giftContent.UpdateData(gifts);
    });

    void Remove(ResponseUserGiftT[] claimed, float seconds)
    {
        Manager.BlockTouches(seconds);
        this.Play(UISoundType.Common_ClaimRewards);
        Keep([.. gifts.Except(claimed)]);
        giftContent.Glide(gifts, gifts.Count == 0 && AreMore ? GetGiftList : null);
    }

    void Keep(List<ResponseUserGiftT> left)
    {
        (gifts, isKnown) = (left, true);
        int waiting = Waiting.Count();
        giftBadge.Show(waiting);
        claimAllButton.Interactable = waiting > 0;
        giftTabEmptyText.Object.ActiveSelf = IsEmpty;
    }

    /// <summary>The list was out of date, as when a gift has expired meanwhile. The player is told all the same.</summary>
    bool Refused(NETWORKCONSTANTS code)
    {
        GetGiftList();
        return false;
    }
}
