using KelGameLogic;

namespace Vorsk.Client.Tests;

public sealed class SkillDescriptionTests : IDisposable
{
    const uint Anvil = 101, LongStrike = 10121, Stomp = 10123;

    readonly ClientFixture client = new();
    readonly SkillDescriptionManager descriptions;
    readonly BattleSkillDescriptionObject box;

    public SkillDescriptionTests()
    {
        ClientMstDataManager.Instance.Load();
        LocalizationManager.Instance.Initialize(SystemLanguage.English);
        box = client.Scene.Templates.Create("BattleHud").GetInChildren<BattleSkillDescriptionObject>(inactive: true)!;
        var settings = new SkillDescriptionSettings
        {
            Colors = [new() { Of = DescriptionVariableType.DescYellow, Color = new(1, 1, 0) },
                new() { Of = DescriptionVariableType.DescYellow }],
        };
        descriptions = new(settings, box);
    }

    public void Dispose() => client.Dispose();

    [Fact]
    public void ValuesHaveTheFirstColorOfTheirKind() =>
        Assert.Contains("<color=#ffff00>6%</color>", descriptions.GetPassiveSkillDescription(Anvil));

    [Fact]
    public void AnImprovementTellsTheValueBeforeAndAfter() => Assert.Contains(
        "<color=#000000>240%</color>\u00a0→\u00a0<color=#000000>264%</color> damage", descriptions.GetSkillStep(LongStrike, 0));

    [Fact]
    public void ABoxThatIsShownStaysAsItIsUntilItIsHidden()
    {
        descriptions.ShowSkillDescription(LongStrike, 0);
        descriptions.ShowSkillDescription(Stomp, 0);
        Assert.Equal(["Long Strike", "CD: 7.00s"], Texts("SkillName", "Cooldown"));
        descriptions.HideSkillDescription();
        descriptions.ShowSkillDescription(Stomp, 0);
        Assert.Equal(["Stomp", "CD: 8.00s"], Texts("SkillName", "Cooldown"));
    }

    IEnumerable<string> Texts(params string[] labels)
    {
        var all = new List<Label>();
        box.Object.GetAll(all, inactive: true);
        return labels.Select(name => all.Find(label => label.Object.Name == name)!.Text);
    }
}
