namespace KelGameLogic.Tests;

public class StatEffectTests
{
    const int One = 4096;

    readonly EffectBattle battle = new(creep: new CreepMstData
    {
        Id = 501,
        Hp = 1000,
        PhysicalAttack = 100,
        MagicAttack = 80,
        PhysicalDefense = 50,
        MagicDefense = 40,
        HitRadius = FInt.Half,
    });

    UnitStats Stats => battle.Creep.Stats;

    static SkillProgressionData<T> Levels<T>(params T[] values) where T : struct => new() { Values = values };

    /// <summary>Records, the stat they change, and its raw value at the end of each step from the application on.</summary>
    public static TheoryData<string, SkillEffectData[], UnitStat, long[]> Courses => new()
    {
        {
            "an attack speed runs out and leaves a trace of one step",
            [new AttackSpeedModifierEffectData { Milliseconds = 100, Percentage = 80, Bonus = 5 }],
            UnitStat.ActionSpeedModifier,
            [3276 + 204, 3276 + 204, One + One, One]
        },
        {
            "attack speeds multiply",
            [new AttackSpeedModifierEffectData { Milliseconds = 100, Percentage = 50 },
                new AttackSpeedModifierEffectData { Percentage = 50 }],
            UnitStat.ActionSpeedModifier,
            [One / 4, One / 2 + One, One + One, One]
        },
        {
            "reductions multiply, each product truncated",
            [new PhysicalDamageReductionEffectData { Milliseconds = 50, Percent = 20 },
                new PhysicalDamageReductionEffectData { Milliseconds = 100, Percent = 30 }],
            UnitStat.PhysicalDamageReduction,
            [3276 * 2867 / One, 2867, One]
        },
        {
            "nobody takes less than nothing",
            [new MagicalDamageReductionEffectData { Milliseconds = 50, Percent = 130 }],
            UnitStat.MagicalDamageReduction,
            [0, One]
        },
        {
            "armour: a factor of 0 changes nothing",
            [new DefenseModData { Milliseconds = 50, PhysicalFactor = 0, MagicFactor = FInt.Half }],
            UnitStat.PhysicDef,
            [50 * One, 50 * One]
        },
        {
            "a factor and a bonus",
            [new PhysicalDamageModifierData { Milliseconds = 50, Factor = FInt.FromRaw(One * 3 / 2), Bonus = 2 }],
            UnitStat.PhysicAtk,
            [152 * One, 100 * One]
        },
        {
            "a walk without a full step",
            [new MoveSpeedModifierEffectData { Milliseconds = 49, Percentage = 50 }],
            UnitStat.MoveSpeedModifier, [One]
        },
        {
            "a walk, which counts from the next step on",
            [new MoveSpeedModifierEffectData { Milliseconds = 100, Percentage = 50 }],
            UnitStat.MoveSpeedModifier, [One, One / 2, One]
        },
        {
            "two blinds, which end a step early",
            [new BlindEffectData { Milliseconds = 150, Percentage = 50 },
                new BlindEffectData { Milliseconds = 100, Percentage = 50 }],
            UnitStat.HitChance,
            [One / 4, One / 4, One / 2, One]
        },
        {
            "reflections add up for a step more",
            [new DamageReflectData { Milliseconds = 50, Percentage = 100 },
                new DamageReflectData { Milliseconds = 100, Percentage = 250 }],
            UnitStat.DamageReflection,
            [350 * One, 350 * One, 250 * One, 0]
        },
        {
            "dodges merge",
            [new DodgeChanceModEffectData { Milliseconds = 100, Bonus = 30 },
                new DodgeChanceModEffectData { Milliseconds = 50, Bonus = 20 }],
            UnitStat.DodgeChance,
            [50 * One, 50 * One, 50 * One, 0]
        },
        {
            "dodges only prolong",
            [new DodgeChanceModEffectData { Milliseconds = 100, Bonus = 30, OnlyProlongs = true },
                new DodgeChanceModEffectData { Milliseconds = 50, Bonus = 20 }],
            UnitStat.DodgeChance,
            [30 * One, 30 * One, 30 * One, 0]
        },
    };

    [Fact]
    public void TheGameLimitsSpeedAndCriticalHits()
    {
        var limited = new EffectBattle(
            hero: new HeroMstData { Id = 101, CriticalChance = 80, HpGrowth = new() { BaseValue = 1000 } },
            game: new GameMstData
            {
                Id = 1,
                MaxCriticalChance = 60,
                MaxActionSpeedModifier = 2,
                MaxMoveSpeedModifier = 1 + FInt.Half,
            });
        limited.Apply(new AttackSpeedModifierEffectData { Milliseconds = 1000, Percentage = 300 }, target: limited.HeroId);
        limited.Apply(new MoveSpeedModifierEffectData { Milliseconds = 1000, Percentage = 200 }, target: limited.HeroId);
        limited.Step();
        var stats = limited.Hero.Stats;
        Assert.Equal((60u, 2, 1 + FInt.Half), (stats.CriticalChance, stats.ActionSpeedModifier, stats.MoveSpeedModifier));
    }

    [Theory, MemberData(nameof(Courses))]
    public void AStatFollowsItsEffects(string course, SkillEffectData[] effects, UnitStat stat, long[] values)
    {
        foreach (var effect in effects) battle.Apply(effect);
        foreach (long value in values)
        {
            Assert.True(value == Stats[stat].RawValue, $"{course}: {Stats[stat]} instead of {value} in step {battle.State.Tag}");
            battle.Step();
        }
    }

    [Fact]
    public void ValuesByLevelEndWithTheLastOne()
    {
        var effect = new PhysicalDamageReductionEffectData
        {
            Milliseconds = 50,
            PercentByLevel = Levels(10u, 25u),
            MillisecondsByLevel = Levels(1000u),
        };
        battle.Apply(effect, level: 7);
        battle.Step(19);
        Assert.Equal(3072, Stats.PhysicalDamageReduction.RawValue);
        battle.Step();
        Assert.Equal(FInt.One, Stats.PhysicalDamageReduction);
    }

    [Fact]
    public void TheFirstReadingHoldsForTheWholeStep()
    {
        Assert.Equal(100, Stats.PhysicAtk);
        battle.Apply(new PhysicalDamageModifierData { Milliseconds = 1000, Bonus = 10 });
        Assert.Equal(100, Stats.PhysicAtk);
        battle.Step();
        Assert.Equal(110, Stats.PhysicAtk);
    }

    [Theory]
    [InlineData(80u, 1, 1)]
    [InlineData(120u, 4915, 4915)]
    public void AUnitThatCannotBeControlledCannotBeSlowed(uint percent, int attackSpeed, int moveSpeed)
    {
        battle.AddStatus(battle.Creep, StatusKind.CC_IMMUNE);
        battle.Apply(new AttackSpeedModifierEffectData { Milliseconds = 1000, Percentage = percent });
        battle.Apply(new MoveSpeedModifierEffectData { Milliseconds = 1000, Percentage = percent });
        battle.Step();
        Assert.Equal((attackSpeed == 1 ? One : attackSpeed, moveSpeed == 1 ? One : moveSpeed),
            (Stats.ActionSpeedModifier.RawValue, Stats.MoveSpeedModifier.RawValue));
    }

    [Fact]
    public void AChangedWalkTakesNoSecondChange()
    {
        battle.Apply(new MoveSpeedModifierEffectData { Milliseconds = 1000, Percentage = 50 });
        battle.Step();
        battle.Apply(new MoveSpeedModifierEffectData { Milliseconds = 1000, Percentage = 150 });
        battle.Step();
        Assert.Equal(FInt.Half, Stats.MoveSpeedModifier);
    }

    [Fact]
    public void ChanceDecidesEachStepAboutAReduction()
    {
        battle.Apply(
            new PercentDamageReductionEffectData { Threshold = 40, Percent = 50, IsPermanent = true, ReducesMagical = true });
        var seen = new HashSet<long>();
        for (int i = 0; i < 40; i++)
        {
            battle.Step();
            seen.Add(Stats.MagicalDamageReduction.RawValue);
        }
        Assert.Equal([One / 2, One], seen.Order());
        Assert.Equal(FInt.One, Stats.PhysicalDamageReduction);
    }

    /// <summary>HP before, the effect, HP while it lasts and after it.</summary>
    [Theory]
    [InlineData(1000u, 2u, 100u, 2100u, 2100u, 950u)]
    [InlineData(1000u, 0u, 0u, 1000u, 1000u, 1000u)]
    [InlineData(1000u, 2u, 100u, 50u, 2100u, 1u)]
    public void MoreHpComeAndGoWithTheirEffect(uint max, uint factor, uint bonus, uint hpAtEnd,
        uint maxMeanwhile, uint after)
    {
        battle.Apply(new MaxHpModifierData { Milliseconds = 100, Factor = factor, Bonus = bonus });
        Assert.Equal(max * Math.Max(1, factor) + bonus, battle.Creep.Hp.CurrentHP);
        battle.Step(2);
        Assert.Equal(maxMeanwhile, Stats.MaxHP);
        battle.Creep.Hp.CurrentHP = hpAtEnd;
        battle.Step();
        Assert.Equal(after, battle.Creep.Hp.CurrentHP);
        battle.Step();
        Assert.Equal(max, Stats.MaxHP);
    }

    [Fact]
    public void MoreHpCountAtOnceButBringNoOtherChangeForward()
    {
        Assert.Equal((1000u, 100), (Stats.MaxHP, Stats.PhysicAtk.ToInt()));
        battle.Apply(new PhysicalDamageModifierData { Milliseconds = 500, Factor = 2 });
        battle.Apply(new MaxHpModifierData { Milliseconds = 500, Factor = 2 });
        Assert.Equal((2000u, 100), (Stats.MaxHP, Stats.PhysicAtk.ToInt()));
        battle.Step();
        Assert.Equal((2000u, 200), (Stats.MaxHP, Stats.PhysicAtk.ToInt()));
    }

    [Fact]
    public void MoreHpGoWithAnEffectThatIsDispelled()
    {
        battle.Apply(new MaxHpModifierData { Milliseconds = 5000, Factor = 2, IsBuff = true });
        battle.Creep.ClearEffects();
        Assert.Equal(1000u, battle.Creep.Hp.CurrentHP);
    }

    [Fact]
    public void GearAddsToTheStatsThatItHasValuesFor()
    {
        var gear = new AugmentStatsEffectData { Hp = Levels<FInt>(50, 80), PhysicAtk = Levels<FInt>(4) };
        battle.Apply(gear, level: 1);
        battle.Step(5);
        Assert.Equal((1080u, 1080u, 104, 80),
            (Stats.MaxHP, battle.Creep.Hp.CurrentHP, Stats.PhysicAtk.ToInt(), Stats.MagicAtk.ToInt()));
        Assert.Equal(new GearStats(80, 0, 0, 4, 0, 0, 0), gear.GetGearStats(5));
    }

    [Fact]
    public void AlliesNearbySpeedAUnitUpAllButTheFirst()
    {
        var crowd = new TestBattle();
        uint hero = crowd.AddHero(FVector.Zero);
        foreach (int x in (int[])[1, 2, 3, 9]) crowd.AddCreep(new FVector(x, 0));
        crowd.Put(new CreepMstData { Id = 502, Hp = 300, IsBoss = 4 }); // of no kind
        crowd.AddCreep(new FVector(0, 1), creepId: 502);
        crowd.Start();
        var effect = new ObjectsNearbyAttackSpeedModEffectData
        {
            Milliseconds = 1000,
            Radius = 4,
            Percentage = 6,
            Relations = TargetKind.CreepEnemy,
            ObjectTypes = ObjectTypeFlag.Mob,
            CastOnSelf = true,
        };
        effect.Apply(crowd.State,
            new ActionContext(crowd.State, new PlayerActionData(crowd.Data, 0, hero, 1, 0, FVector.Zero, crowd.Tag)));
        crowd.Step();
        Assert.Equal(One + 2 * 6 * One / 100, crowd.State.Find<UnitState>(hero)!.Stats.ActionSpeedModifier.RawValue);
    }

    [Fact]
    public void DispellingDebuffsLeavesBuffs()
    {
        battle.Apply(new AttackSpeedModifierEffectData { Milliseconds = 1000, Percentage = 50, IsDebuff = true });
        battle.Apply(new AttackSpeedModifierEffectData { Milliseconds = 1000, Percentage = 150, IsBuff = true });
        battle.Creep.ClearDebuffs();
        battle.Step();
        Assert.Equal(One * 3 / 2, Stats.ActionSpeedModifier.RawValue);
    }
}
