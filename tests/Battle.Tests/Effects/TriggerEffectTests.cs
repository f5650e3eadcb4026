namespace KelGameLogic.Tests;

/// <summary>Every condition is met once and missed once. The answer is a status of the creep.</summary>
public class TriggerEffectTests
{
    const uint Blow = 7;

    static readonly BoolStatusEffectData met = Status(StatusKind.MOMENTUM), missed = Status(StatusKind.GLITCHED);

    readonly EffectBattle battle = new();

    static BoolStatusEffectData Status(StatusKind kind) => new() { Kind = kind, AddsStatus = true, Duration = 5000 };

    static SingleTargetSkillSetupData Setup(SkillEffectData effect) =>
        new() { Targets = TargetKind.CreepEnemy, Effects = [effect] };

    bool IsMet
    {
        get
        {
            Assert.NotEqual(battle.Creep.HasStatus(StatusKind.MOMENTUM), battle.Creep.HasStatus(StatusKind.GLITCHED));
            return battle.Creep.HasStatus(StatusKind.MOMENTUM);
        }
    }

    [Theory]
    [InlineData(0, false)]
    [InlineData(100, true)]
    public void Chance(int percentage, bool expected)
    {
        battle.Apply(new ChanceToTriggerData { Percentage = percentage, WhenTrue = met, WhenFalse = missed });
        Assert.Equal(expected, IsMet);
    }

    [Theory]
    [InlineData(CompareOperator.LESS_EQUAL, 90, true)]
    [InlineData(CompareOperator.LESS, 90, false)]
    [InlineData(CompareOperator.GREATER, 30, true)]
    [InlineData((CompareOperator)5, 30, false)]
    public void Health(CompareOperator comparison, uint percent, bool expected)
    {
        battle.Creep.Hp.CurrentHP = 907;
        battle.Apply(new HPPercentTriggerEffectData
        {
            Comparison = comparison,
            Percent = percent,
            WhenMet = met,
            SetupsWhenNotMet = [Setup(missed)],
        });
        Assert.Equal(expected, IsMet);
    }

    [Theory]
    [InlineData(TargetKind.CreepFriend, 3, 1, true)]
    [InlineData(TargetKind.CreepFriend, 3, 2, false)]
    [InlineData(TargetKind.Hero, 3, 1, false)]
    [InlineData(TargetKind.Hero, 4, 1, true)]
    public void UnitsAroundTheTarget(TargetKind kind, int radius, int threshold, bool expected)
    {
        battle.Apply(new NumberOfEnemiesTriggerData
        {
            Targets = kind,
            Radius = radius,
            Threshold = threshold,
            Comparison = CompareOperator.GREATER_EQUAL,
            WhenTrue = met,
            WhenFalse = missed,
        });
        Assert.Equal(expected, IsMet);
    }

    [Theory]
    [InlineData(30, true, false)]
    [InlineData(10, false, true)]
    [InlineData(20, false, false)]
    public void Weight(uint mass, bool isHeavier, bool isLighter)
    {
        var other = new EffectBattle(
            new HeroMstData { Id = 101, Mass = 20, HpGrowth = new() { BaseValue = 100 } },
            new CreepMstData { Id = 501, Mass = mass, Hp = 100 });
        other.Apply(new CheckMassTriggerData { WhenHeavier = [met], WhenLighter = [missed] });
        Assert.Equal(isHeavier, other.Creep.HasStatus(StatusKind.MOMENTUM));
        Assert.Equal(isLighter, other.Creep.HasStatus(StatusKind.GLITCHED));
    }

    [Theory]
    [InlineData(0, -1, true)]
    [InlineData(0, 1, false)]
    [InlineData(1, 0, false)]
    public void LookingAtEachOther(int x, int y, bool expected)
    {
        battle.Creep.SetFacing(new FVector(x, y));
        battle.Apply(new IsFacingOwnerTriggerData { WhenTrue = [met], WhenFalse = [missed] });
        Assert.Equal(expected, IsMet);
    }

    [Theory]
    [InlineData(ObjectTypeFlag.Mob | ObjectTypeFlag.Hero, true)]
    [InlineData(ObjectTypeFlag.Boss, false)]
    public void KindOfObject(ObjectTypeFlag types, bool expected)
    {
        battle.Apply(new ObjectTypeTriggerData { Types = types, WhenTrue = [met], WhenFalse = [missed] });
        Assert.Equal(expected, IsMet);
    }

    [Theory]
    [InlineData(StatusKind.SILENCE, StatusKind.NA, false)]
    [InlineData(StatusKind.SILENCE, StatusKind.DISARMED, true)]
    [InlineData(StatusKind.DISARMED, StatusKind.NA, false)]
    [InlineData(StatusKind.DISARMED, StatusKind.CHILL, true)]
    public void Statuses(StatusKind first, StatusKind second, bool expected)
    {
        battle.AddStatus(battle.Creep, first);
        battle.AddStatus(battle.Creep, second);
        battle.Apply(new BoolTriggerData
        {
            Kind = StatusKind.SILENCE,
            AndKinds = [StatusKind.DISARMED],
            OrKinds = [StatusKind.CHILL, StatusKind.FROZEN_GROUND],
            ChecksTarget = true,
            WhenTrue = met,
            SetupsWhenFalse = [Setup(missed)],
        });
        Assert.Equal(expected, IsMet);
    }

    [Theory]
    [InlineData(MoveSpeedChange.Slowed, 50, true)]
    [InlineData(MoveSpeedChange.Slowed, 150, false)]
    [InlineData(MoveSpeedChange.Hastened, 150, true)]
    [InlineData(MoveSpeedChange.Hastened, 100, false)]
    public void Speed(MoveSpeedChange change, int percent, bool expected)
    {
        TestModifierData.Add(battle.Creep, UnitStat.MoveSpeedModifier, (FInt)percent / 100);
        battle.Step();
        battle.Apply(new MoveSpeedCheckData
        {
            Change = change,
            WaitsForTarget = true,
            SetupsWhenTrue = [Setup(met)],
            SetupsWhenFalse = [Setup(missed)],
        });
        Assert.Equal(expected, IsMet);
    }

    [Theory]
    [InlineData(0, true)]
    [InlineData(1, false)]
    public void StayingOnTheSpot(int moved, bool expected)
    {
        battle.Apply(new IsStayingSameSpotData { WhenTrue = [met], WhenFalse = [missed] });
        battle.Creep.MoveTo(battle.Creep.Position.End + new FVector(FInt.FromRaw(moved), FInt.Zero));
        battle.Step();
        Assert.Equal(expected, IsMet);
    }

    /// <param name="damaged">Steps after the application.</param>
    [Theory]
    [InlineData(1, true)]
    [InlineData(7, true)]
    [InlineData(8, false)]
    public void BeingHitForAWhile(int damaged, bool expected)
    {
        var hits = new LogEventListenerData { Event = LogicEventType.OnActionDoDamage, ActionIds = [Blow] };
        battle.Apply(new EventTriggerEffectData
        {
            Kind = StatusKind.CONCUSSIVE_BLOW,
            Duration = 500,
            Listeners = [hits],
            IsAtBearer = true,
            Setups = [new CircleSkillSetupData { Radius = 1, Targets = TargetKind.CreepEnemy, Effects = [met] }],
        });
        battle.Step(damaged);
        battle.Hero.TakeDamage(battle.State, 1, battle.Battle.ContextOf(battle.HeroId, battle.HeroId, Blow));
        battle.Step();
        Assert.False(battle.Creep.HasStatus(StatusKind.MOMENTUM));
        battle.Creep.TakeDamage(battle.State, 1, battle.Battle.ContextOf(battle.HeroId, battle.CreepId, Blow));
        battle.Step();
        Assert.Equal(expected, battle.Creep.HasStatus(StatusKind.MOMENTUM));
    }

    [Fact]
    public void EachWoundOfABlowIsAnswered()
    {
        battle.Apply(new EventTriggerEffectData
        {
            Duration = 5000,
            Listeners = [new() { Event = LogicEventType.OnActionDoDamage, ActionIds = [Blow] }],
            IsAtBearer = true,
            Setups = [new CircleSkillSetupData
            {
                Radius = 1,
                Targets = TargetKind.CreepEnemy,
                Effects = [new TrueDamageEffectData { Damage = 10 }],
            }],
        });
        var cause = battle.Battle.ContextOf(battle.HeroId, battle.CreepId, Blow);
        for (int i = 0; i < 3; i++)
        {
            battle.Creep.TakeDamage(battle.State, 1, cause);
            battle.Step();
        }
        Assert.Equal(1000u - 3 * (10 + 1), battle.Creep.Hp.CurrentHP);
    }

    [Fact]
    public void AWeakUnitThatIsHurtAgainRecoversInPortionsAndThenRests()
    {
        battle.Apply(new UndyingVigorEffectData
        {
            WeakShare = FInt.Half,
            HealedShare = (FInt)3 / 8,
            Interval = 100,
            Portions = 3,
            Cooldown = 500,
        });
        Assert.Equal([300, 300, 415, 415, 540, 540, 665, 665, 465, 455], Hurt(700, 0, 10, 0, 0, 0, 0, 0, 200, 10));
        // It has rested when it is hurt once more.
        Assert.Equal([455, 455, 455, 455, 455, 570, 570, 695, 695, 820], Hurt(0, 0, 0, 0, 0, 10, 0, 0, 0, 0));
    }

    /// <summary>The creep's health after each step that begins with so much damage.</summary>
    uint[] Hurt(params uint[] damage) => [.. damage.Select(amount =>
    {
        battle.Creep.TakeDamage(battle.State, amount, battle.Context());
        battle.Step();
        return battle.Creep.Hp.CurrentHP;
    })];

    [Fact]
    public void AHiddenUnitIsHiddenForTwoSteps()
    {
        battle.Apply(new HideMeshData { Hides = true });
        var hidden = new List<bool>();
        for (int i = 0; i < 3; i++, battle.Step()) hidden.Add(battle.Creep.Hp.HasItems);
        Assert.Equal([true, true, false], hidden);
    }

    [Theory]
    [InlineData(0, 0)]
    [InlineData(100, 3)]
    public void ObjectiveItemsAreFoundByChance(int percentage, int expected)
    {
        battle.Apply(new IncrementObjectiveCountData { Kind = ObjectiveKind.GEM, Throws = 3, Chance = percentage });
        Assert.Equal(expected, battle.State.Mission.Objectives.Items.Count);
    }

    [Theory]
    [InlineData(0, "first")]
    [InlineData(1, "common")]
    [InlineData(5, "common")]
    public void ADescriptionHasATextForEachLevel(int level, string expected)
    {
        var data = new DescriptionData { Description = "common", DescriptionByLevel = new() { Values = ["first", ""] } };
        Assert.Equal(expected, data.Describe(DescriptionVariableType.Percent, level));
    }
}
