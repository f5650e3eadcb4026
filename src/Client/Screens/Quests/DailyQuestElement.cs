using System.Globalization;

namespace Vorsk.Client;

/// <summary>A task or a challenge in its list.</summary>
public sealed class DailyQuestElement : ListItem<Quest>
{
    const float DoneAlpha = 0.5f;

    [Child] readonly RewardTile rewardOne = null!;
    [Child] readonly Label title = null!;
    [Child] readonly Label description = null!;
    [Child] readonly Slider progressBar = null!;
    [Child("ProgressBar/Track/Fill")] readonly Image progressFill = null!;
    [Child] readonly Label progressText = null!;
    [Child] readonly SceneObject expIcon = null!;
    [Child] readonly Label expQuantity = null!;
    [Child] readonly Button claimBtn = null!;
    [Child] readonly SceneObject completeBtn = null!;
    [Child] readonly SceneObject inProgressBtn = null!;

    /// <summary>What fills the bar on the way and at its end.</summary>
    public Sprite? Filling { get; set; }
    public Sprite? Filled { get; set; }

    public void OnClaim()
    {
        Entry.IsAsked = true;
        claimBtn.Interactable = false;
        GetInParents<AchievementUI>()!.Claim(Entry);
    }

    protected override void Show(Quest quest)
    {
        rewardOne.Show(quest.Item, quest.Num);
        title.Text = quest.Title;
        description.Text = quest.Goal;
        description.Object.ActiveSelf = quest.Goal.Length > 0;
        progressBar.Value = quest.Share;
        progressFill.Sprite = quest.Share >= 1 ? Filled : Filling;
        progressText.Text = $"{quest.Progress} / {quest.Max}";
        expIcon.ActiveSelf = quest.Exp > 0;
        expQuantity.Text = quest.Exp > 0 ? quest.Exp.ToString(CultureInfo.InvariantCulture) : "";
        (claimBtn.Object.ActiveSelf, claimBtn.Interactable) = (quest.CanClaim, !quest.IsAsked);
        completeBtn.ActiveSelf = quest.IsFinished;
        inProgressBtn.ActiveSelf = !quest.CanClaim && !quest.IsFinished;
        Get<CanvasGroup>()!.Alpha = quest.IsFinished ? DoneAlpha : 1;
    }
}
