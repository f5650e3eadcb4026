namespace KelGameLogic.Tests;

public class RecoveryTests
{
    readonly EffectBattle battle = new();

    HPSnapshot Hp => battle.Creep.Hp;

    static SkillProgressionData<FInt> Levels(params FInt[] values) => new() { Values = values };

    /// <summary>The steps after the application in which the HP change.</summary>
    List<int> Changes(int steps)
    {
        var changes = new List<int>();
        uint hp = 900;
        for (int i = 0; i <= steps; i++)
        {
            if (i > 0) battle.Step();
            if (Hp.CurrentHP != hp) changes.Add(i);
            hp = Hp.CurrentHP;
        }
        return changes;
    }

    [Theory]
    [InlineData(900u, true, 25.0, 1000u, 250u)]
    [InlineData(500u, true, 1.25, 512u, 12u)]
    [InlineData(500u, false, 10.9, 510u, 10u)]
    public void HealingDropsFractionsAndStopsAtTheMaximum(uint before, bool isPercent,
        double value, uint after, uint shown)
    {
        Hp.CurrentHP = before;
        battle.Apply(new HealEffectData { IsPercent = isPercent, ValueByLevel = Levels(FInt.FromDouble(value)) }, level: 2);
        Assert.Equal((after, shown), (Hp.CurrentHP, Hp.Items[0].Amount));
    }

    [Theory]
    [InlineData(false, 200u, new[] { 4, 8, 12, 13 })]
    [InlineData(true, 200u, new[] { 0, 4, 8, 12, 13 })]
    [InlineData(false, 10u, new[] { 1, 2, 3, 4 })]
    public void AnEffectOverTimeKeepsItsSchedule(bool atStart, uint interval, int[] changes)
    {
        Hp.CurrentHP = 900;
        battle.Apply(new OverTimeEffectData
        {
            TickEffect = new TrueDamageEffectData { Damage = 10 },
            EndEffect = new TrueDamageEffectData { Damage = 1 },
            Interval = interval,
            Ticks = 3,
            TicksAtStart = atStart,
        });
        Assert.Equal(changes, Changes(20));
    }

    [Fact]
    public void TheHpStillToComeOrToGoAreKnown()
    {
        Hp.CurrentHP = 500;
        var heal = new HealEffectData { ValueByLevel = Levels(10) };
        var poison = new TrueDamageEffectData { Damage = 7, IsDebuff = true };
        battle.Apply(new OverTimeEffectData { TickEffect = heal, Interval = 100, Ticks = 3 });
        battle.Apply(new OverTimeEffectData { TickEffect = poison, Interval = 100, Ticks = 3 });
        Assert.Equal((20u, 0u), (Hp.CurrentHOT, Hp.CurrentDOT));
        battle.Step(2);
        Assert.Equal((20u, 14u), (Hp.CurrentHOT, Hp.CurrentDOT));
        battle.Step(4);
        Assert.Equal((0u, 0u), (Hp.CurrentHOT, Hp.CurrentDOT));
    }

    [Fact]
    public void NoHpAreToComeFromAnEffectThatWasTakenAway()
    {
        Hp.CurrentHP = 500;
        battle.Apply(new OverTimeEffectData { TickEffect = new HealEffectData { ValueByLevel = Levels(10) }, Ticks = 3 });
        battle.Creep.ClearEffects();
        Assert.Equal(0u, Hp.CurrentHOT);
    }

    static RegenerationEffectData Regeneration => new()
    {
        RestingShare = FInt.FromDouble(0.05),
        FightingShare = FInt.FromDouble(0.01),
        RestingInterval = 200,
        FightingInterval = 100,
        RestDelay = 300,
        CombatListeners = [new() { Event = LogicEventType.OnReceiveDamage }],
    };

    [Fact]
    public void AUnitRecoversAtRestAndLessWhileItFights()
    {
        Hp.CurrentHP = 500;
        battle.Apply(Regeneration);
        battle.Step(9);
        Assert.Equal(600u, Hp.CurrentHP);

        battle.Apply(new TrueDamageEffectData { Damage = 100 });
        battle.Step(7);
        Assert.Equal(540u, Hp.CurrentHP);
        battle.Step(4);
        Assert.Equal(590u, Hp.CurrentHP);
    }

    [Fact]
    public void AHeroRecoversByTheHpThatItsGearGives()
    {
        var (battle, hero) = StartWithGear(Regeneration);
        hero().Hp.CurrentHP = 500;
        battle.Step(5);
        Assert.Equal((2000u, 600u), (hero().Stats.MaxHP, hero().Hp.CurrentHP));
    }

    [Fact]
    public void AHeroIsWeakAndGetsBetterByTheHpThatItsGearGives()
    {
        var (battle, hero) = StartWithGear(
            new UndyingVigorEffectData { WeakShare = FInt.Half, HealedShare = FInt.Half, Portions = 1 });
        hero().Hp.CurrentHP = 900;
        battle.Step(2);
        hero().Hp.CurrentHP = 800;
        battle.Step();
        Assert.Equal(1800u, hero().Hp.CurrentHP);
    }

    [Fact]
    public void AHeroCanLoseAShareOfTheHpThatItsGearGives()
    {
        var (battle, hero) = StartWithGear(new EnhancedDurabilityData { MaxShare = FInt.Half, Milliseconds = 500 });
        battle.Step();
        Assert.Equal(1000u, hero().Stats.DamageCap);
    }

    /// <summary>A hero of 1000 HP with 1000 more from its gear, who has a passive effect.</summary>
    static (TestBattle Battle, Func<UnitState> Hero) StartWithGear(SkillEffectData passiveEffect)
    {
        const uint gear = 11, passive = 12;
        var start = new TestBattle();
        var gearEffect = new AugmentStatsEffectData { Hp = Levels(1000), CastOnSelf = true };
        start.Put(new ActionData { ActionId = gear, Setups = [OnSelf(gearEffect)] });
        start.Put(new ActionData { ActionId = passive, Setups = [OnSelf(passiveEffect)] });
        start.Put(new HeroMstData { Id = 101, PassiveActionId = passive, HpGrowth = new() { BaseValue = 1000 } });
        uint id = start.AddHero(gear: [new(gear, 1)]);
        start.Start();
        return (start, () => start.State.Find<UnitState>(id)!);
    }

    static SingleTargetSkillSetupData OnSelf(SkillEffectData effect) => new() { Targets = TargetKind.Self, Effects = [effect] };

    [Fact]
    public void OthersMayFightWhileAUnitRests()
    {
        Hp.CurrentHP = 500;
        battle.Apply(Regeneration);
        battle.Apply(new TrueDamageEffectData { Damage = 100 }, target: battle.HeroId);
        battle.Step(5);
        Assert.Equal(550u, Hp.CurrentHP);
    }

    [Fact]
    public void ADeflectionStaysAMomentAfterAHitAndComesBackLater()
    {
        var start = new TrueDamageEffectData { Damage = 1 };
        battle.Apply(new DeflectionEffectData
        {
            Factor = FInt.Half,
            ActiveTime = 150,
            CycleTime = 500,
            Attribute = ModifiedAttribute.PHY_DAMAGE_REDUCTION,
            HitListener = new() { Event = LogicEventType.OnReceiveDamage },
            Setups = [new SingleTargetSkillSetupData { Targets = TargetKind.CreepEnemy, Effects = [start] }],
        });
        battle.Apply(start);
        var factors = new List<FInt>();
        for (int i = 0; i < 13; i++)
        {
            battle.Step();
            factors.Add(battle.Creep.Stats.PhysicalDamageReduction);
        }
        FInt on = FInt.Half, off = FInt.One;
        Assert.Equal([on, on, on, off, off, off, off, off, off, off, on, on, on], factors);
        Assert.Equal(998u, Hp.CurrentHP);
    }
}
