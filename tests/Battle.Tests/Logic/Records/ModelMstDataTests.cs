namespace KelGameLogic.Tests;

public sealed class ModelMstDataTests
{
    [Theory]
    [InlineData(0, 0, 0, 409600)]
    [InlineData(2, 1, 0, 1065000)]
    [InlineData(0, 0, 3, 458800)]
    public void HeroValuesGrowByLevelRankAndMastery(int level, int rank, int mastery, long expectedRaw) =>
        Assert.Equal(FInt.FromRaw(expectedRaw), new HeroProgressionData { BaseValue = 100 }.GetValue(new(level, rank, mastery)));

    [Theory]
    [InlineData(1, 20u)]
    [InlineData(2, 7u)]
    public void PastTheEndOfItsListACreepHasItsPlainValue(int level, uint expected) =>
        Assert.Equal(expected, new CreepMstData { Hp = 7, HpByLevel = new() { Values = [10, 20] } }.GetMaxHp(new(level)));

    [Theory]
    [InlineData(5, 5)]
    [InlineData(30, 18)]
    [InlineData(900, 23)]
    public void PercentDamageIsCutInSteps(uint damage, uint expected) => Assert.Equal(expected, new PercentDamageCapBalanceData
    {
        Steps =
        [
            new() { Threshold = FInt.FromParts(0, 100) },
            new() { Threshold = FInt.FromParts(0, 200), Rate = FInt.Half },
            new() { Threshold = FInt.FromParts(0, 500), Rate = FInt.FromParts(0, 250) },
        ],
    }.CapDamage(100, damage));
}
