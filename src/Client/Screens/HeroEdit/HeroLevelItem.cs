namespace Vorsk.Client;

/// <summary>A kind of food, with buttons that choose how much of it the hero gets.</summary>
public sealed class HeroLevelItem : ListItem<Food>
{
    const float Locked = 0.5f;

    [Child] readonly RewardTile item = null!;
    [Child("Texts/Name")] readonly Label itemName = null!;
    [Child("Texts/Gain")] readonly Label gain = null!;
    [Child("Use/Count")] readonly Label use = null!;
    [Child] readonly Button minusBtn = null!;
    [Child] readonly Button plusBtn = null!;
    [Child] readonly Button maxBtn = null!;
    [Child] readonly Button cancelBtn = null!;
    CharacterEditExpUpUI panel = null!;

    public void OnMinus() => Change(panel.Plan.Remove);
    public void OnPlus() => Change(panel.Plan.Add);
    public void OnMax() => Change(panel.Plan.AddAll);
    public void OnCancel() => Change(panel.Plan.Cancel);

    protected override void Created() => panel = GetInParents<CharacterEditExpUpUI>()!;

    protected override void Show(Food food)
    {
        panel ??= GetInParents<CharacterEditExpUpUI>()!;
        Object.Name = $"Food{food.ItemId}";
        int count = panel.Plan.Count(food.ItemId);
        bool canAdd = panel.Plan.CanAdd(food.ItemId);
        Get<CanvasGroup>()!.Alpha = food.Held > 0 ? 1 : Locked;
        item.Show(food.ItemId, food.Held);
        itemName.Key = food.Name;
        gain.Text = LocalizationManager.Instance.GetString("#EXPUI_XPGAIN", Common.ToCommaString(food.Gain));
        use.Text = Common.ToCommaString(count);
        minusBtn.Interactable = count > 0;
        plusBtn.Interactable = maxBtn.Interactable = canAdd;
        cancelBtn.Object.ActiveSelf = !canAdd && count > 0;
        maxBtn.Object.ActiveSelf = !cancelBtn.Object.ActiveSelf;
    }

    void Change(Action<long> step)
    {
        step(Entry.ItemId);
        panel.OnChange();
    }
}
