namespace Vorsk.Client;

/// <summary>Shows the player in all its glory what he has just taken.</summary>
public sealed class RewardObtainedUI : GamePage
{
    [Child] readonly RewardElement rewardContent = null!;

    public long Item { get; set; }
    public long Num { get; set; }

    /// <summary>The day of the calendar that it comes from; 0 for none.</summary>
    public int Day { get; set; }

    protected override void Enter(object? kept)
    {
        rewardContent.AddElement(Item, Day, Num);
        this.Play(UISoundType.Collect_Weekly_Login_Bonus);
    }
}
