using net.tamrel.vorsk.schema.user;
using static Vorsk.Client.LocalizationManager;

namespace Vorsk.Client;

/// <summary>A gift in the list.</summary>
public sealed class InboxRewardItem : ListItem<ResponseUserGiftT>
{
    /// <summary>What has become of a gift.</summary>
    public const long New = 0, Opened = 1;

    const float TakenAlpha = 0.62f;

    [Child] readonly RewardTile itemImage = null!;
    [Child] readonly Label itemName = null!;
    [Child] readonly SceneObject expiryLine = null!;
    [Child] readonly Label expiry = null!;
    [Child] readonly SceneObject claimButton = null!;
    [Child] readonly SceneObject claimedButton = null!;

    public Color Soon { get; set; }
    public Color Later { get; set; }

    public void OnClaim() => GetInParents<InBoxUI>()!.Claim(Entry);

    /// <summary>Empty for a gift that keeps.</summary>
    public static string ExpiryText(long expiredAt, DateTime now) => (TimeUtil.FromEpochMillis(expiredAt) - now) switch
    {
        _ when expiredAt == 0 => "",
        { Days: > 0 } left => Text("#INBOX_EXPIRES_DAYS", left.Days),
        { Hours: > 0 } left => Text("#INBOX_EXPIRES_HOURS", left.Hours),
        { Minutes: > 0 } left => Text("#INBOX_EXPIRES_MINUTES", left.Minutes),
        _ => Text("#INBOX_EXPIRED"),
    };

    protected override void Show(ResponseUserGiftT gift)
    {
        itemImage.Show(gift.RewardId, gift.Quantity);
        itemName.Text = ItemTexts.NameOf(gift.RewardId);
        expiryLine.ActiveSelf = gift.ExpiredAt != 0;
        expiry.Text = ExpiryText(gift.ExpiredAt, ServerClock.Now);
        expiry.Color = ServerClock.Until(gift.ExpiredAt).Days > 0 ? Later : Soon;
        claimButton.ActiveSelf = gift.Status == New;
        claimedButton.ActiveSelf = gift.Status == Opened;
        Get<CanvasGroup>()!.Alpha = gift.Status == New ? 1 : TakenAlpha;
    }
}
