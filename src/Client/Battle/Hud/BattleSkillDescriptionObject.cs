using System.Globalization;
using KelGameLogic;

namespace Vorsk.Client;

/// <summary>The box that says what a skill does while its button is held.</summary>
public sealed class BattleSkillDescriptionObject : InterfaceComponent, ISkillDescriptionManager
{
    [Child] readonly CanvasGroup box = null!;
    [Child] readonly Label skillName = null!;
    [Child] readonly Label skillDescription = null!;
    [Child] readonly Label cooldown = null!;
    [Child] readonly Label range = null!;
    uint shownAction;

    public void Show(string name, string description, string cooldownText, string rangeText)
    {
        skillName.Text = name;
        skillDescription.Text = description;
        skillDescription.Object.ActiveSelf = description.Length > 0;
        cooldown.Text = cooldownText;
        range.Text = rangeText;
        box.Object.ActiveSelf = true;
    }

    public void Hide() => box.Object.ActiveSelf = false;

    void ISkillDescriptionManager.ShowSkillDescription(uint actionId, int levelIndex)
    {
        if (shownAction == actionId || ClientManager.Instance?.GameLogic?.Data.GetData<ActionData>(actionId) is not { } action) return;
        shownAction = actionId;
        float seconds = action.Resource is CooldownData data ? data.Duration / 1000f : 0, reach = action.GetMaxRange(levelIndex).ToFloat();
        Show(Interface.Translate(action.Name), action.ShortDescription.Length > 0 ? Interface.Translate(action.ShortDescription) : "",
            string.Create(CultureInfo.InvariantCulture, $"CD: {seconds:n2}s"), string.Create(CultureInfo.InvariantCulture, $"Range: {reach:n2}"));
    }

    void ISkillDescriptionManager.HideSkillDescription()
    {
        if (shownAction == 0) return;
        shownAction = 0;
        Hide();
    }

    protected override void Created() => Hide();
}
