using System.Text.RegularExpressions;
using KelGameLogic;
using SkiaSharp;
using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.Client;

/// <summary>
/// Tells what skills are called and what they do, with each value in the colour of its kind. What the tables don't know, such as
/// the skills of a changed form, the battle records tell themselves.
/// </summary>
public partial class SkillTexts(SkillDescriptionSettings settings)
{
    protected static MstDataManager Data => ClientManager.Instance?.GameLogic?.Data ?? ClientMstDataManager.Instance;

    protected static LocalizationManager Texts => LocalizationManager.Instance;

    /// <summary>The one with the game's colours.</summary>
    public static SkillTexts Load(Templates templates) =>
        new(templates.Load<SkillDescriptionSettings>("ui/battle/SkillDescriptions"));

    /// <summary>Null for an action that is no way to use a hero's skill.</summary>
    public static string? GetSkillNameKey(uint actionId) => Find(actionId)?.Name;

    /// <summary>What the way is called in which the skill is used.</summary>
    public static string? GetModNameKey(uint actionId) => Find(actionId)?.ModName;

    public string GetSkillDescription(uint actionId, int levelIndex) => DescribeSkill(actionId, ColorValues, levelIndex);

    /// <summary>What the skill does one level higher, with each value before it that will change.</summary>
    public string GetSkillStep(uint actionId, int levelIndex) => DescribeSkill(actionId, CompareValues, levelIndex);

    /// <param name="heroId">A battle record, as below.</param>
    public string GetPassiveSkillDescription(uint heroId) =>
        Describe(heroId, static hero => hero.PassiveActionId, static hero => hero.PassiveDescription);

    public string GetDodgeSkillDescription(uint heroId) =>
        Describe(heroId, static hero => hero.DodgeActionId, static hero => hero.DodgeDescription);

    static HeroSkillMaster? Find(uint actionId) =>
        App.Tables.Of<HeroSkillMaster>().FirstOrDefault(mod => mod.ActionId == actionId);

    string DescribeSkill(uint actionId, Func<ActionData?, int, IEnumerable<string>> getValues, int levelIndex)
    {
        var action = Data.GetData<ActionData>(actionId);
        return Describe(action, Find(actionId)?.Description, getValues(action, levelIndex), $"action ID {actionId}");
    }

    /// <summary>What a hero always does has no levels.</summary>
    string Describe(uint heroId, Func<HeroMstData, uint> getAction, Func<HeroMaster, string> getKey)
    {
        var action = Data.GetData<HeroMstData>(heroId) is { } hero ? Data.GetData<ActionData>(getAction(hero)) : null;
        var master = App.Tables.Of<HeroMaster>().FirstOrDefault(hero => hero.HeroBundleId == heroId);
        return Describe(action, master is null ? null : getKey(master), ColorValues(action, 0), $"hero ID {heroId}");
    }

    static string Describe(ActionData? action, string? key, IEnumerable<string> values, string owner)
    {
        string known = key is { Length: > 0 } ? key : action?.ShortDescription ?? "";
        if (known.Length > 0) return Texts.GetString(known, [.. values]);
        Log.Error($"Unable to find description key for {owner}");
        return "";
    }

    IEnumerable<string> ColorValues(ActionData? action, int levelIndex) => Values(action, levelIndex)
        .Zip(action?.DescriptionVariables ?? [], (value, variable) => Paint(value, variable.Type));

    IEnumerable<string> CompareValues(ActionData? action, int levelIndex) => ColorValues(action, levelIndex)
        .Zip(ColorValues(action, levelIndex + 1), Values(action, levelIndex + 1))
        .Select(step => step.First == step.Second
            ? step.First
            : $"{step.First}\u00a0→\u00a0{Paint(step.Third, DescriptionVariableType.DescGreen)}");

    /// <summary>The battle writes 0.5 in every language.</summary>
    static IEnumerable<string> Values(ActionData? action, int levelIndex) =>
        (action?.DescribeVariables(levelIndex, static key => Texts.GetString(key)) ?? [])
            .Select(static value => Point().Replace(value, LocalizationManager.NumberForm.NumberFormat.NumberDecimalSeparator));

    [GeneratedRegex(@"(?<=\d)\.(?=\d)")]
    private static partial Regex Point();

    string Paint(string value, DescriptionVariableType type) => $"<color={Code(type)}>{value}</color>";

    string Code(DescriptionVariableType type)
    {
        SKColor color = settings.GetColor(type);
        return $"#{color.Red:x2}{color.Green:x2}{color.Blue:x2}";
    }
}
