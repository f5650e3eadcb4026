namespace KelGameLogic.Tests;

public class DamageLimitTests
{
    readonly EffectBattle battle =
        new(creep: new CreepMstData { Id = 501, Hp = 1000 }, game: new GameMstData { Id = 1, MaxDamage = 9000 });

    uint Cap => battle.Creep.Stats.DamageCap;

    [Fact]
    public void EachLossLowersTheCapUntilTheWindowCloses()
    {
        battle.Apply(new EnhancedDurabilityData { MaxShare = FInt.FromRaw(1024), Milliseconds = 150 });
        Assert.Equal(250u, Cap);
        battle.Step(5);
        battle.Creep.Hp.CurrentHP -= 200;
        battle.Step();
        Assert.Equal(50u, Cap);
        battle.Creep.Hp.CurrentHP -= 150;
        battle.Step();
        Assert.Equal(1u, Cap);
        battle.Step(2);
        Assert.Equal(1u, Cap);
        battle.Step();
        Assert.Equal(250u, Cap);
    }

    [Fact]
    public void SeveralHitsOfOneStepShareTheCap()
    {
        battle.Apply(new EnhancedDurabilityData { MaxShare = FInt.FromRaw(1024), Milliseconds = 150 });
        for (int hit = 0; hit < 3; hit++) battle.Apply(new TrueDamageEffectData { Damage = 200 });
        Assert.Equal(1000u - 200 - 50 - 1, battle.Creep.Hp.CurrentHP);
    }

    [Fact]
    public void MarksOfOneAttackerMultiplyAndExpireOneByOne()
    {
        uint other = battle.HeroId + 90;
        battle.Apply(Mark(3, 2), source: other);
        battle.Apply(Mark(3, 1));
        battle.Step();
        battle.Apply(Mark(3, 1));
        Assert.Equal((9, FInt.FromRaw(6144), 1), (Factor(battle.HeroId), Factor(other), Factor(77)));
        battle.Step();
        Assert.Equal((3, 1), (Factor(battle.HeroId), Factor(other)));
        battle.Step();
        Assert.Equal(1, Factor(battle.HeroId));

        FInt Factor(uint attacker) => battle.Creep.GetTargetDamageMultiplier(attacker);
        static TargetedDamageReceiveModEffectData Mark(int numerator, int denominator) =>
            new() { Milliseconds = 50, Factor = (FInt)numerator / denominator };
    }
}
