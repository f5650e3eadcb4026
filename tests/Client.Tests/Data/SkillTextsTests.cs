using System.Text.RegularExpressions;
using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.Client.Tests;

public sealed partial class SkillTextsTests : IDisposable
{
    readonly ClientFixture client = new();

    public void Dispose() => client.Dispose();

    [Fact]
    public void EveryHabitDescribesItselfInAllLanguagesAndSoDoesEveryLevelOfEachWayOfASkill()
    {
        ClientMstDataManager.Instance.Load();
        var texts = SkillTexts.Load(client.Scene.Templates);
        Assert.NotEmpty(App.Tables.Of<HeroMaster>());
        foreach (var language in LanguageInfo.LanguageInfoMap.Keys)
        {
            LocalizationManager.Instance.Initialize(language);
            foreach (var hero in App.Tables.Of<HeroMaster>())
            {
                uint record = (uint)hero.HeroBundleId!.Value;
                Check(texts.GetDodgeSkillDescription(record), $"{language}: dodge of {hero.Id}");
                Check(texts.GetPassiveSkillDescription(record), $"{language}: passive of {hero.Id}");
                long?[] groups = [hero.SkillGroup1Id, hero.SkillGroup2Id, hero.SkillGroup3Id, hero.SkillGroup4Id];
                HeroSkillMaster[] mods = [.. groups.SelectMany(static group => App.Tables.Of<HeroSkillMaster>().Group(group))];
                Assert.Equal(16, mods.Length);
                foreach (var mod in mods)
                {
                    var levels = Enumerable.Range(0, HeroCosts.MaxModLevel)
                        .Select(level => texts.GetSkillDescription((uint)mod.ActionId!, level)).ToHashSet();
                    foreach (string level in levels) Check(level, $"{language}: {mod.Id}");
                    Assert.True(levels.Count == HeroCosts.MaxModLevel, $"{language}: a level of {mod.Id} reads like another");
                    Check(LocalizationManager.Text(mod.ModName), $"{language}: name of {mod.Id}");
                }
            }
        }
        Assert.Empty(client.Errors);
    }

    static void Check(string text, string what) =>
        Assert.True(text.Length > 1 && !text.StartsWith('#') && !Gap().IsMatch(text), $"{what} is \"{text}\"");

    /// <summary>A place without its value.</summary>
    [GeneratedRegex(@"\{\d|></color>")]
    private static partial Regex Gap();
}
