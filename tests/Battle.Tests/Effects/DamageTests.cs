namespace KelGameLogic.Tests;

public class DamageTests
{
    static readonly GameMstData game = new()
    {
        Id = 1,
        MaxDamage = 900,
        Speed = new() { Wisdom = FInt.Half, AllRound = 2 },
        PercentDamageCap = new() { Steps = [new() { Threshold = 1, Rate = 1 }, new() { Threshold = 2, Rate = FInt.Half }] },
    };

    static SkillProgressionData<T> Levels<T>(params T[] values) where T : struct => new() { Values = values };

    static EffectBattle Against(int armour = 0, ModelType type = ModelType.STRENGTH) => new(game: game, creep: new()
    {
        Id = 501,
        Hp = 1000,
        PhysicalDefense = armour,
        MagicDefense = armour / 2,
        ModelType = type,
    });

    static uint Lost(EffectBattle battle, SkillEffectData hit, int level = 0)
    {
        uint before = battle.Creep.Hp.CurrentHP;
        battle.Apply(hit, level);
        return before - battle.Creep.Hp.CurrentHP;
    }

    /// <summary>The hero attacks with 100, by magic with 80.</summary>
    public static TheoryData<string, int, SkillEffectData, uint> Hits => new()
    {
        { "no armour", 0, new PhysicDamageEffectData(), 100 },
        { "as much armour as attack", 100, new PhysicDamageEffectData(), 50 },
        { "magic has its own armour", 160, new MagicDamageEffectData(), 40 },
        { "a fraction rounds up", 50, new PhysicDamageEffectData(), 67 },
        { "a scratch", 1_000_000, new PhysicDamageEffectData(), 1 },
        { "a factor", 100, new PhysicDamageEffectData { Factor = FInt.FromRaw(6144) }, 75 },
        { "a bonus by level", 100, new PhysicDamageEffectData { BonusByLevel = Levels<FInt>(1, 7) }, 57 },
        { "a negative bonus", 0, new PhysicDamageEffectData { BonusByLevel = Levels<FInt>(-400) }, 1 },
        { "the distance of 4", 0, new PhysicDamageEffectData { DistancePercent = 25 }, 200 },
        { "a critical hit", 200, new PhysicDamageEffectData { CriticalChance = 100 }, 100 },
        { "the game's limit", 0, new PhysicDamageEffectData { Factor = 100 }, 900 },
        { "true damage", 1000, new TrueDamageEffectData { Damage = 30 }, 30 },
        { "true damage of nothing", 0, new TrueDamageEffectData(), 1 },
        { "true damage by level", 0, new TrueDamageEffectData { DamageByLevel = Levels(5u, 6u) }, 6 },
        { "a share of the HP", 1000, new TrueHpPercentDamageEffectData { Percent = 5 }, 50 },
        { "a large share, limited by the attack", 1000, new TrueHpPercentDamageEffectData { Percent = 16 }, 130 },
        { "a larger share", 1000, new HpPercentDamageEffectData { Percent = 90 }, 150 },
        { "a share of hardly anything", 0, new HpPercentDamageEffectData { UsesCurrentHp = true }, 1 },
    };

    [Theory, MemberData(nameof(Hits))]
    public void AHitTakesHp(string hit, int armour, SkillEffectData effect, uint expected)
    {
        uint lost = Lost(Against(armour), effect, level: 3);
        Assert.True(expected == lost, $"{hit}: {lost} instead of {expected}");
    }

    [Theory]
    [InlineData(ModelType.WISDOM, 50u, HitResult.NonEffective)]
    [InlineData(ModelType.STRENGTH, 100u, HitResult.Normal)]
    [InlineData(ModelType.ALL_ROUND, 200u, HitResult.Effective)]
    public void SomeTypesSufferMoreThanOthers(ModelType type, uint expected, HitResult result)
    {
        var battle = Against(type: type);
        Assert.Equal(expected, Lost(battle, new PhysicDamageEffectData()));
        Assert.Equal(result, ((DamageEffect)battle.Creep.Hp.Items[0]).HitResult);
    }

    public static TheoryData<string, SkillEffectData[], uint> Protections => new()
    {
        {
            "two reductions",
            [
                new PhysicalDamageReductionEffectData { Milliseconds = 500, Percent = 50 },
                new PhysicalDamageReductionEffectData { Milliseconds = 500, Percent = 50 },
            ],
            25
        },
        { "a reduction of the other kind", [new MagicalDamageReductionEffectData { Milliseconds = 500, Percent = 50 }], 100 },
        { "a mark", [new TargetedDamageReceiveModEffectData { Milliseconds = 500, Factor = 2 }], 200 },
        {
            "the lower cap",
            [
                new DamageCapEffectData { Milliseconds = 500, Amount = 70 },
                new DamageCapEffectData { Milliseconds = 500, Amount = 4, IsPercent = true },
            ],
            40
        },
        { "a cap of nothing", [new DamageCapEffectData { Milliseconds = 500 }], 0 },
        { "a cap that is over", [new DamageCapEffectData { Milliseconds = 150, Amount = 5 }], 100 },
    };

    [Theory, MemberData(nameof(Protections))]
    public void EffectsOnTheTargetChangeTheDamage(string protection, SkillEffectData[] effects, uint expected)
    {
        var battle = Against();
        foreach (var effect in effects) battle.Apply(effect);
        battle.Step(2);
        uint lost = Lost(battle, new PhysicDamageEffectData());
        Assert.True(expected == lost, $"{protection}: {lost} instead of {expected}");
    }

    [Fact]
    public void NothingProtectsFromAHitThatTakesAShareOfTheHp()
    {
        var battle = Against();
        battle.Apply(new ShieldEffectData { Milliseconds = 500, Hp = 40 });
        battle.Apply(new DamageCapEffectData { Milliseconds = 500, Amount = 40 });
        battle.Apply(new PhysicalDamageReductionEffectData { Milliseconds = 500, Percent = 50 });
        battle.Apply(new MagicalDamageReductionEffectData { Milliseconds = 500, Percent = 50 });
        battle.Step(2);
        Assert.Equal(100u, Lost(battle, new TrueHpPercentDamageEffectData { Percent = 10 }));
    }

    [Fact]
    public void ACapTooShortToCountProtectsNobody()
    {
        var battle = Against();
        battle.Apply(new DamageCapEffectData { Milliseconds = 50, Amount = 5 });
        Assert.Equal(100u, Lost(battle, new PhysicDamageEffectData()));
    }

    [Theory]
    [InlineData(50, 1000u)]
    [InlineData(100, 900u)]
    [InlineData(250, 800u)]
    public void WholeHundredsOfTheDamageGoBack(int percent, uint attackerHp)
    {
        var battle = Against();
        battle.Apply(new DamageReflectData { Milliseconds = 1000, Percentage = percent });
        battle.Apply(new PhysicDamageEffectData());
        Assert.Equal(1000u, battle.Hero.Hp.CurrentHP);
        battle.Step();
        battle.Apply(new PhysicDamageEffectData());
        Assert.Equal((attackerHp, 800u), (battle.Hero.Hp.CurrentHP, battle.Creep.Hp.CurrentHP));
    }

    /// <summary>The mark doubles what one attacker does.</summary>
    [Fact]
    public void AMarkCountsForProjectilesTooButTheirDamageDoesNotComeBack()
    {
        var battle = Against();
        battle.Apply(new TargetedDamageReceiveModEffectData { Milliseconds = 5000, Factor = 2 });
        battle.Apply(new DamageReflectData { Milliseconds = 5000, Percentage = 100 });
        battle.Step();
        battle.Apply(new ProjectileEffectData
        {
            State = new TeleportStateData
            {
                EndSetups = [new SingleTargetSkillSetupData
                {
                    Targets = TargetKind.CreepEnemy,
                    Effects = [new PhysicDamageEffectData()],
                }],
            },
        });
        battle.Step(3);
        Assert.Equal((1000u, 800u), (battle.Hero.Hp.CurrentHP, battle.Creep.Hp.CurrentHP));
    }

    [Fact]
    public void APartOfTheDamageHealsTheAttacker()
    {
        var battle = Against(armour: 100);
        battle.Hero.Hp.CurrentHP = 500;
        battle.Apply(new PhysicDamageEffectData { LifeStealPercent = 30 });
        Assert.Equal((514u, 950u), (battle.Hero.Hp.CurrentHP, battle.Creep.Hp.CurrentHP));
    }

    /// <summary>The share comes back before armour counts, and only from near.</summary>
    [Theory]
    [InlineData(5, 900u)]
    [InlineData(4, 1000u)]
    public void AShieldReturnsAttacksFromNear(int range, uint attackerHp)
    {
        var battle = Against(armour: 100);
        battle.Apply(new ShieldEffectData { Milliseconds = 1000, Hp = 10, ReflectionPercent = 100, ReflectionRange = range });
        battle.Apply(new PhysicDamageEffectData());
        Assert.Equal(attackerHp, battle.Hero.Hp.CurrentHP);
    }

    [Fact]
    public void TheDeadAreNotHitAgain()
    {
        var battle = Against();
        battle.Apply(new PhysicDamageEffectData(), source: battle.CreepId, target: battle.HeroId);
        battle.Hero.Hp.CurrentHP = 1;
        battle.Apply(new PhysicDamageEffectData(), source: battle.CreepId, target: battle.HeroId);
        battle.Step();
        battle.Apply(new PhysicDamageEffectData(), source: battle.CreepId, target: battle.HeroId);
        Assert.Equal(0u, battle.Hero.Hp.Items[^1].Amount);
    }
}
