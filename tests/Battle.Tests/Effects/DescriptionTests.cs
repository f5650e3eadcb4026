namespace KelGameLogic.Tests;

public class DescriptionTests
{
    public static TheoryData<SkillEffectData, DescriptionVariableType, string?> Texts => new()
    {
        { new AttackSpeedModifierEffectData { Percentage = 80, Bonus = 5 }, DescriptionVariableType.Percent, "85%" },
        { new AttackSpeedModifierEffectData { Milliseconds = 750 }, DescriptionVariableType.Duration, "1s" },
        { new AttackSpeedModifierEffectData { Milliseconds = 600 }, DescriptionVariableType.Duration, "0.5s" },
        { new AttackSpeedModifierEffectData(), DescriptionVariableType.Radius, null },
        { new MoveSpeedModifierEffectData { Percentage = 70 }, DescriptionVariableType.Speed, "30%" },
        { new DefenseModData { PhysicalFactor = FInt.FromDouble(0.8) }, DescriptionVariableType.Percent, "20%" },
        { new PhysicalDamageModifierData { Factor = FInt.FromDouble(1.25) }, DescriptionVariableType.Percent, "25%" },
        { new PhysicalDamageReductionEffectData { Percent = 35 }, DescriptionVariableType.Percent, "35%" },
        { new PhysicDamageEffectData { Factor = FInt.FromDouble(1.4) }, DescriptionVariableType.DamageMod, "140%" },
        {
            new HealEffectData { IsPercent = true, ValueByLevel = new() { Values = [FInt.FromDouble(2.5)] } },
            DescriptionVariableType.HealAmount, "2.5%"
        },
        { new ShieldEffectData { Hp = 120 }, DescriptionVariableType.ShieldHP, "120" },
    };

    [Theory, MemberData(nameof(Texts))]
    public void EffectsDescribeTheirValues(SkillEffectData effect, DescriptionVariableType type, string? text) =>
        Assert.Equal(text, effect.Describe(type, levelIndex: 0));
}
