using KelGameLogic;

namespace Vorsk.Client;

/// <summary>Shows what a skill does in a box while the skill's button is held.</summary>
public sealed class SkillDescriptionManager(SkillDescriptionSettings settings, BattleSkillDescriptionObject box)
    : SkillTexts(settings), ISkillDescriptionManager
{
    bool isShowingInBattle;

    public void ShowSkillDescription(uint actionId, int levelIndex)
    {
        if (isShowingInBattle || Data.GetData<ActionData>(actionId) is not { } action) return;
        isShowingInBattle = true;
        float seconds = action.Resource is CooldownData cooldown ? cooldown.GetMilliseconds(levelIndex) / 1000f : 0;
        float range = action.GetMaxRange(levelIndex).ToFloat();
        box.Show(Texts.GetString(GetSkillNameKey(actionId) ?? action.Name),
            GetModNameKey(actionId) is { } mod ? Texts.GetString(mod) : "",
            GetSkillDescription(actionId, levelIndex),
            Texts.GetString("#SKILL_COOLDOWN", seconds.ToString("n2", LocalizationManager.NumberForm)),
            Texts.GetString("#SKILL_RANGE", range.ToString("n2", LocalizationManager.NumberForm)));
    }

    public void HideSkillDescription()
    {
        if (!isShowingInBattle) return;
        isShowingInBattle = false;
        box.Hide();
    }
}
