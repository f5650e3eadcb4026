namespace Vorsk.Client.Tests;

public sealed class HealthBarTests
{
    const float Frame = 1 / 30f;
    readonly HealthBar bar = new();

    public HealthBarTests() => bar.Init(1000);

    [Fact]
    public void AHitTakesTheHealthAtOnceAndTheTrailFollows()
    {
        bar.UpdateHpBar(700, 0, 0, 0);
        Assert.Equal((0.7f, 1, 1), (bar.Hp, bar.Damage, bar.FlashAmount));
        Advance(4);
        Assert.Equal(1 - 4 * 0.042f, bar.Damage, 3);
        Advance(4);
        Assert.Equal((0, 0.7f), (bar.Damage, bar.Hp));
    }

    [Fact]
    public void TwoHitsInAMomentFlashOnce()
    {
        bar.UpdateHpBar(900, 0, 0, 0);
        Advance(6);
        bar.UpdateHpBar(800, 0, 0, 0);
        Assert.Equal(1 / 3f, bar.FlashAmount, 2);
    }

    [Fact]
    public void AHealGrowsIntoItsPlace()
    {
        bar.UpdateHpBar(300, 0, 0, 0);
        bar.UpdateHpBar(500, 0, 0, 0);
        Assert.Equal((0.3f, 0.5f), (bar.Hp, bar.Heal));
        Advance(5);
        Assert.Equal((0.5f, 0), (bar.Hp, bar.Heal));
    }

    [Theory]
    // A shield that reaches beyond the full health makes the scale larger.
    [InlineData(1000, 250, 0.8f, 1f)]
    [InlineData(500, 250, 0.5f, 0.75f)]
    [InlineData(-20, 0, 0f, 0f)]
    public void TheShieldLiesBehindTheHealth(int hp, int shield, float shownHp, float shownShield)
    {
        bar.UpdateHpBar(hp, 0, 0, shield);
        Assert.Equal((shownHp, shownShield), (bar.Hp, bar.Shield));
    }

    [Theory]
    [InlineData(200, 0.8f, 0.2f)]
    // More than is left begins at the very start.
    [InlineData(1500, 0f, 1f)]
    [InlineData(0, 1f, 0f)]
    public void WhatEffectsWillTakeIsSeenAtTheEnd(int pending, float start, float length)
    {
        bar.UpdateHpBar(1000, pending, 0, 0);
        Assert.Equal((start, length), (bar.DamageOverTimeStart, bar.DamageOverTime));
    }

    /// <param name="lines">Across the bar, without its end.</param>
    [Theory]
    [InlineData(150, 0)]
    [InlineData(1200, 5)]
    [InlineData(1250, 6)]
    [InlineData(1800, 8)]
    [InlineData(1801, 4)]
    [InlineData(21_607, 6)]
    public void LinesTellHowMuchHealthABarStandsFor(int maximum, int lines)
    {
        bar.Init(maximum);
        Assert.Equal(lines, Enumerable.Range(1, 200).Count(i => i * bar.Division < 0.9999f));
    }

    void Advance(int frames)
    {
        for (int i = 0; i < frames; i++) bar.Advance(Frame);
    }
}
