namespace Vorsk.Client;

/// <summary>A day of a calendar of gifts.</summary>
public sealed class CalendarDayElement : ListItem<CalendarDay>
{
    const float ClaimedAlpha = 0.5f;

    [Child] readonly RewardElement reward = null!;
    [Child("Reward")] readonly CanvasGroup group = null!;
    [Child] readonly SceneObject selection = null!;
    [Child] readonly Animator tick = null!;

    /// <summary>Of the texts, on the bright card of today and on the others.</summary>
    public Color TodayText { get; set; } = Color.White;
    public Color OtherText { get; set; } = Color.White;

    /// <summary>Stamps the tick onto the day.</summary>
    /// <returns>How long that takes.</returns>
    public float SetClaimed()
    {
        tick.Object.ActiveSelf = true;
        tick.Play("Stamp");
        return tick.Length("Stamp");
    }

    protected override void Show(CalendarDay day)
    {
        reward.AddElement(day.Reward.ItemId, day.Day, day.Reward.Num);
        group.Alpha = day.IsClaimed ? ClaimedAlpha : 1;
        tick.Object.ActiveSelf = day.IsClaimed;
        selection.ActiveSelf = day.IsSelected && !day.IsClaimed;
        reward.SetTextColor(selection.ActiveSelf ? TodayText : OtherText);
    }
}
