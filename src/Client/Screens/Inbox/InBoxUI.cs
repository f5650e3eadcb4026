using System.Collections;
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
    GetGiftListResponseT answer = new();
    List<ResponseUserGiftT> gifts = [];

    /// <summary>More gifts wait than the server has told of.</summary>
    bool HasMore => answer.TotalElement > GiftLimit;

    public void Claim(ResponseUserGiftT gift) => Ask(new ClaimGift(gift.Id), _ => Run(Remove([gift], OneLeaves)));

    public void ClaimAll()
    {
        var all = gifts;
        Ask(new ClaimAllGift(all.Select(static gift => gift.Id)), _ => Run(Remove(all, AllLeave)));
    }

    protected override void Enter(object? kept)
    {
        giftTab.Changed += isOn => { if (isOn) GetGiftList(); };
        GetGiftList();
    }

    void GetGiftList() => Ask(new GetGiftList(GiftLimit, answer.Offset, answer.TotalElement), list =>
    {
        answer = list;
        Keep(list.DataList);
        giftContent.UpdateData(gifts);
    });

    IEnumerator Remove(List<ResponseUserGiftT> claimed, float seconds)
    {
        this.Play(UISoundType.Common_ClaimRewards);
        List<ResponseUserGiftT> left = [.. gifts.Except(claimed)];
        if (left.Count == 0 && !HasMore) (MainUI.Instance?.CurrentScreen as HomeUI)?.SetInBoxNotification(false);
        giftContent.Glide(left);
        yield return Manager.BlockTouches(seconds);
        Keep(left);
    }

    void Keep(List<ResponseUserGiftT> left)
    {
        gifts = left;
        giftBadge.Show(gifts.Count(static gift => gift.Status == InboxRewardItem.New));
        claimAllButton.Interactable = gifts.Count > 0;
        giftTabEmptyText.Object.ActiveSelf = gifts.Count == 0;
        if (gifts.Count == 0 && HasMore) GetGiftList();
    }
}
