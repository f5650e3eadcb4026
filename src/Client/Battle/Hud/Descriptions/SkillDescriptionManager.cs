using System.Globalization;
using KelGameLogic;
using SkiaSharp;

namespace Vorsk.Client;

/// <summary>Tells what skills do, with each value in the colour of its kind, and shows it in a box while a skill's button is held.</summary>
public sealed class SkillDescriptionManager(SkillDescriptionSettings settings, BattleSkillDescriptionObject box) : ISkillDescriptionManager
{
    static MstDataManager Data => ClientManager.Instance?.GameLogic?.Data ?? ClientMstDataManager.Instance;

    bool isShowingInBattle;

    public string GetSkillDescription(uint actionId, int levelIndex) => Describe(Data.GetData<ActionData>(actionId), levelIndex, $"action ID {actionId}");

    public string GetPassiveSkillDescription(uint heroId, int levelIndex) => Describe(heroId, hero => hero.PassiveActionId, levelIndex);

    public string GetDodgeSkillDescription(uint heroId, int levelIndex) => Describe(heroId, hero => hero.DodgeActionId, levelIndex);

    public void ShowSkillDescription(uint actionId, int levelIndex)
    {
        if (isShowingInBattle || Data.GetData<ActionData>(actionId) is not { } action) return;
        isShowingInBattle = true;
        float seconds = action.Resource is CooldownData cooldown ? cooldown.Duration / 1000f : 0, range = action.GetMaxRange(levelIndex).ToFloat();
        box.Show(LocalizationManager.Instance.GetString(action.Name), GetSkillDescription(actionId, levelIndex),
            string.Create(CultureInfo.InvariantCulture, $"CD: {seconds:n2}s"), string.Create(CultureInfo.InvariantCulture, $"Range: {range:n2}"));
    }

    public void HideSkillDescription()
    {
        if (!isShowingInBattle) return;
        isShowingInBattle = false;
        box.Hide();
    }

    string Describe(uint heroId, Func<HeroMstData, uint> getAction, int levelIndex) =>
        Describe(Data.GetData<HeroMstData>(heroId) is { } hero ? Data.GetData<ActionData>(getAction(hero)) : null, levelIndex, $"hero ID {heroId}");

    string Describe(ActionData? action, int levelIndex, string owner)
    {
        if (action is { ShortDescription.Length: > 0 })
            return LocalizationManager.Instance.GetString(action.ShortDescription, [.. ColorValues(action, levelIndex)]);
        Log.Error($"Unable to find description key for {owner}");
        return "";
    }

    IEnumerable<string> ColorValues(ActionData action, int levelIndex) =>
        (action.DescribeVariables(levelIndex, key => LocalizationManager.Instance.GetString(key)) ?? [])
            .Zip(action.DescriptionVariables ?? [], (value, variable) => $"<color={Code(variable.Type)}>{value}</color>");

    string Code(DescriptionVariableType type)
    {
        SKColor color = settings.GetColor(type);
        return $"#{color.Red:x2}{color.Green:x2}{color.Blue:x2}";
    }
}
