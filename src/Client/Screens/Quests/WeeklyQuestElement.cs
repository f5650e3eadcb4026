namespace Vorsk.Client;

/// <summary>A reward of the week: locked, to be taken, or taken.</summary>
public sealed class WeeklyQuestElement : ListItem<WeeklyQuest>
{
    [Child] readonly RewardTile icon = null!;
    [Child("Icon")] readonly CanvasGroup iconGroup = null!;
    [Child] readonly SceneObject glow = null!;
    [Child] readonly SceneObject tick = null!;
    [Child] readonly SceneObject claimedText = null!;
    [Child] readonly SceneObject collectText = null!;
    [Child] readonly SceneObject lockedText = null!;

    /// <summary>Can be pressed once while the page is open.</summary>
    public void ClaimWeeklyReward()
    {
        Get<Button>()!.Interactable = false;
        if (Entry.CanClaim) GetInParents<AchievementUI>()!.Claim(Entry);
    }

    protected override void Show(WeeklyQuest quest)
    {
        Object.Name = $"Week{quest.Goal}";
        bool isTaken = quest.IsReached && !quest.CanClaim;
        icon.Show(quest.Item, quest.Num);
        iconGroup.Alpha = isTaken ? RewardTile.TakenAlpha : 1;
        glow.ActiveSelf = collectText.ActiveSelf = quest.CanClaim;
        tick.ActiveSelf = claimedText.ActiveSelf = isTaken;
        lockedText.ActiveSelf = !quest.IsReached;
    }
}
