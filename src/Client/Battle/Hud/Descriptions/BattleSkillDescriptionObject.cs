namespace Vorsk.Client;

/// <summary>The box that says what a skill does while its button is held.</summary>
public sealed class BattleSkillDescriptionObject : InterfaceComponent
{
    [Child] readonly CanvasGroup box = null!;
    [Child] readonly Label skillName = null!;
    [Child] readonly Label modName = null!;
    [Child] readonly Label skillDescription = null!;
    [Child] readonly Label cooldown = null!;
    [Child] readonly Label range = null!;

    /// <param name="mod">The way in which the skill is used; empty if there is only one.</param>
    public void Show(string name, string mod, string description, string cooldownText, string rangeText)
    {
        skillName.Text = name;
        modName.Text = mod;
        modName.Object.ActiveSelf = mod.Length > 0;
        skillDescription.Text = description;
        skillDescription.Object.ActiveSelf = description.Length > 0;
        cooldown.Text = cooldownText;
        range.Text = rangeText;
        box.Object.ActiveSelf = true;
    }

    public void Hide() => box.Object.ActiveSelf = false;

    protected override void Created() => Hide();
}
