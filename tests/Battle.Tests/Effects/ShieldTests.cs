namespace KelGameLogic.Tests;

public class ShieldTests
{
    readonly EffectBattle battle = new();

    ShieldStat Shield => battle.Creep.Shield;

    FInt Hit(FInt damage) => Shield.AbsorbPhysical(battle.Creep, damage);

    [Theory]
    [InlineData(100u, 50, 100, 33u, 0.0)]
    [InlineData(33u, 50, 200, 0u, 139.7)]
    [InlineData(20u, 100, 100, 0u, 44.2)]
    [InlineData(100u, 0, 100, 0u, 0.0)]
    [InlineData(100u, 0, 130, 0u, 30.0)]
    public void AShieldTakesDamageAgainstItsOwnArmour(uint hp, int armour, int damage, uint left, double passed)
    {
        battle.Apply(new ShieldEffectData { Milliseconds = 1000, Hp = hp, PhysicalDefence = armour });
        Assert.Equal(passed, Hit(damage).ToDouble(), 0.1);
        Assert.Equal(left, Shield.Total);
    }

    [Fact]
    public void TheBreakingHitCanBeAbsorbedWholeButNotTheNextOne()
    {
        battle.Apply(new ShieldEffectData { Milliseconds = 1000, Hp = 10, AbsorbsBreakingHit = true });
        Assert.Equal((0, 50), (Hit(500), Hit(50)));
    }

    [Fact]
    public void TheOlderOfTwoShieldsTakesDamageFirst()
    {
        foreach (uint hp in (uint[])[30, 50])
            battle.Apply(new ShieldEffectData { Milliseconds = 1000, Hp = hp, AllowDuplicate = true });
        Assert.Equal(0, Hit(40));
        Assert.Equal([0u, 40u], Shield.Items.Select(shield => ((ShieldEffect)shield).Value));
    }

    [Fact]
    public void ASecondShieldIsLostWhereOnlyOneIsAllowed()
    {
        battle.Apply(new ShieldEffectData { Milliseconds = 1000, Hp = 30 });
        battle.Apply(new ShieldEffectData { Milliseconds = 1000, Hp = 50 });
        Assert.Equal(30u, Shield.Total);
    }

    [Theory]
    [InlineData(false, 4)]
    [InlineData(true, 2)]
    public void TheEndOfAShieldHasEffectsAndStopsItsHealing(bool breaks, int steps)
    {
        var lastBlow = new TrueDamageEffectData { Damage = 7 };
        battle.Apply(new ShieldEffectData { Milliseconds = 200, Hp = 10, HealPercent = 50, EndEffects = [lastBlow] });
        battle.Creep.Hp.CurrentHP = 900;
        battle.Step();
        Hit(breaks ? 40 : 2);
        uint healed = breaks ? 920u : 901u;
        Assert.Equal(healed, battle.Creep.Hp.CurrentHP);
        battle.Step(steps - 2);
        Assert.Equal(healed, battle.Creep.Hp.CurrentHP);
        battle.Step();
        Assert.Equal(healed - 7, battle.Creep.Hp.CurrentHP);
        Hit(40);
        Assert.Equal(healed - 7, battle.Creep.Hp.CurrentHP);
    }

    [Fact]
    public void TheShieldThatAHeroHadWhenItFellHealsItNoMore()
    {
        battle.Apply(new ShieldEffectData { Milliseconds = 9000, Hp = 10, HealPercent = 50, IsBuff = true }, target: battle.HeroId);
        Tests.Hit.Begin(battle.Battle, battle.CreepId, battle.HeroId, new TrueDamageEffectData { Damage = 1000 });
        battle.Step(2);
        battle.Hero.Hp.CurrentHP = 500;
        battle.Hero.Shield.AbsorbPhysical(battle.Hero, 40);
        Assert.Equal(500u, battle.Hero.Hp.CurrentHP);
    }

    [Fact]
    public void AShieldPulsesFromItsFirstStepOn()
    {
        var pulse = new ShieldEffectData
        {
            Milliseconds = 1000,
            Hp = 10,
            PulseInterval = 200,
            PulseRadius = 5,
            PulseTargets = TargetKind.CreepEnemy,
            PulseEffects = [new PhysicDamageEffectData()],
        };
        battle.Apply(pulse, target: battle.HeroId);
        Assert.Equal(900u, battle.Creep.Hp.CurrentHP);
        battle.Step(3);
        Assert.Equal(900u, battle.Creep.Hp.CurrentHP);
        battle.Step();
        Assert.Equal(800u, battle.Creep.Hp.CurrentHP);
    }
}
