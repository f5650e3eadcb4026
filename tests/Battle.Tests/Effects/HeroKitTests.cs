namespace KelGameLogic.Tests;

/// <summary>A hero who gets other skills for a while.</summary>
public class HeroKitTests
{
    const uint Strike = 1, Leap = 2, Jab = 3, Dodge = 4, OtherStrike = 11, OtherLeap = 12, OtherJab = 13, OtherDodge = 14;
    const uint Shout = 15;

    /// <summary>What the hero has learnt another way of.</summary>
    const uint PlainStrike = 21;

    static readonly CastStateData shouting = new() { StateType = ObjectStateType.BREAKABLE_CASTING, Duration = 200 };

    readonly TestBattle battle = new();
    readonly uint hero;

    public HeroKitTests()
    {
        foreach (uint id in new[] { Strike, Leap, Jab, Dodge, OtherStrike, OtherLeap, OtherJab, OtherDodge, Shout })
            battle.Put(new ActionData
            {
                ActionId = id,
                Resource = id == Leap ? null : new CooldownWithStackData
                {
                    StackCount = 3,
                    Duration = 60_000,
                    StartListener = new() { Event = LogicEventType.OnActionStart, ActionIds = [id] },
                },
                TargetSelf = id is Shout or OtherJab ? shouting : null,
            });
        battle.Put(Model(201, [PlainStrike, Leap], Dodge, Jab));
        battle.Put(Model(202, [PlainStrike, OtherLeap, OtherStrike, OtherLeap], OtherDodge, OtherJab));
        hero = battle.AddHero(201, [new(Strike, 4), new(Leap, 2)]);
        battle.Start();
        Use(Strike);
    }

    static HeroMstData Model(uint id, uint[] skills, uint dodge, uint attack) => new()
    {
        Id = id,
        ActiveSkillIds = skills,
        DodgeActionId = dodge,
        HpGrowth = new() { BaseValue = 1000 },
        AutoAttackHandle = new ComboAutoAttackHandleData { AttackActionIds = [attack] },
    };

    HeroState Hero => battle.State.Find<HeroState>(hero)!;

    void Apply(SkillEffectData effect) => effect.Apply(battle.State, battle.ContextOf(hero, hero));

    uint ChargesOf(uint action) => (Hero.Resource(action) as StackedCooldown)?.StackCount ?? 0;

    void Use(uint action)
    {
        battle.State.Post(LogicEventType.OnActionStart, battle.ContextOf(hero, hero, action), 0);
        battle.Step();
    }

    /// <summary>The skills with their levels, the dodge and the attack.</summary>
    string Kit => string.Join(' ', Hero.Skills.Select(skill => $"{skill.ActionID}:{skill.ActionLevel}"))
        + $" {Hero.DodgeActionId} {Hero.CurrentAutoAttack!.ActionId}";

    [Theory]
    [InlineData(0u, "11:4 4 13")]
    [InlineData(OtherDodge, "11:4 14 13")]
    public void AnotherFormLeavesTheOwnSkillsAsTheyWere(uint dodge, string expected)
    {
        const string own = "1:4 2:2 4 3";
        Use(Dodge);
        Assert.Equal(own, Kit);
        Apply(new SwitchHeroActionData
        {
            Kind = StatusKind.MechaGuard,
            Duration = 500,
            SkillIds = [OtherStrike],
            DodgeActionId = dodge,
            AutoAttackHandle = new ComboAutoAttackHandleData { AttackActionIds = [OtherJab] },
        });
        Assert.Equal(expected, Kit);
        Assert.Equal(dodge == 0 ? 2u : 3, ChargesOf(Hero.DodgeActionId));
        battle.Step(9);
        Assert.Equal(expected, Kit);
        battle.Step();
        Assert.Equal(own, Kit);
        Assert.Equal((2u, 0u), (ChargesOf(Strike), ChargesOf(OtherStrike)));
    }

    [Fact]
    public void ASkillThatBothFormsHaveStaysAsItWasLearntAndGoesOn()
    {
        Apply(new SwitchHeroActionData { Duration = 500, SkillIds = [PlainStrike, OtherLeap] });
        Assert.Equal([new(Strike, 4), new(OtherLeap, 2)], Hero.Skills);
        Use(Strike);
        battle.Step(9);
        Assert.Equal("1:4 2:2 4 3", Kit);
        Assert.Equal(1u, ChargesOf(Strike));
    }

    [Fact]
    public void TakingAwayTheStatusOfAnotherFormEndsIt()
    {
        Apply(new SwitchHeroActionData { Kind = StatusKind.MechaGuard, Duration = 5000, SkillIds = [OtherStrike] });
        Assert.False(Hero.CanUseAction(Strike));
        Hero.ClearStatus(StatusKind.MechaGuard);
        Assert.Equal("1:4 2:2 4 3", Kit);
    }

    [Fact]
    public void AnEventEndsAnotherFormEarly()
    {
        Apply(new SwitchHeroActionData
        {
            Duration = 5000,
            SkillIds = [OtherStrike, Shout],
            EndListener = new() { Event = LogicEventType.OnActionStart, ActionIds = [Shout] },
        });
        Use(OtherStrike);
        Assert.True(Hero.CanUseAction(Shout));
        Use(Shout);
        Assert.False(Hero.CanUseAction(Shout));
        battle.Step();
        Assert.False(Hero.HasStatus(StatusKind.TAUNTED));
    }

    [Fact]
    public void OneSkillIsAnotherForAWhile()
    {
        Use(Dodge);
        Apply(new ChangeActionData { OriginalActionId = Strike, ActionId = OtherStrike, Duration = 100 });
        Assert.Equal("11:4 2:2 4 3", Kit);
        Assert.Equal((0u, 3u, 3u), (ChargesOf(Strike), ChargesOf(OtherStrike), ChargesOf(Dodge)));
        battle.Step(2);
        Assert.Equal("11:4 2:2 4 3", Kit);
        battle.Step();
        Assert.Equal("1:4 2:2 4 3", Kit);
        Assert.Equal((3u, 0u), (ChargesOf(Strike), ChargesOf(OtherStrike)));
    }

    /// <summary>The change names all ways of a skill, and the hero has learnt one of them.</summary>
    [Fact]
    public void ASkillComesBackAsTheHeroHadLearntIt()
    {
        foreach (uint way in (uint[])[Shout, Strike])
            Apply(new ChangeActionData
            {
                OriginalActionId = way,
                ActionId = OtherStrike,
                Duration = 100,
                AllowDuplicate = true,
            });
        Assert.Equal("11:4 2:2 4 3", Kit);
        battle.Step(3);
        Assert.Equal("1:4 2:2 4 3", Kit);
    }

    [Fact]
    public void WhoTurnsBackGoesOnLookingAhead()
    {
        Hero.Position.Set(new(3, 0));
        Hero.SetFacing(FVector.Up);
        Apply(new TransformationStateData { HeroId = 202, RevertHeroId = 201, Duration = 100, EndActionId = Shout });
        battle.Step(4);
        Assert.Equal((Shout, FVector.Up), (((ActionStateInstance)Hero.Running!).ActionId, Hero.Facing.End));
    }

    [Fact]
    public void WhoeverWearsGearIsAsHealthyInAnotherForm()
    {
        Apply(new AugmentStatsEffectData { Hp = new() { Values = [500] } });
        battle.Step();
        Assert.Equal((1500u, 1500u), (Hero.Hp.CurrentHP, Hero.Stats.MaxHP));
        Apply(new TransformationStateData { HeroId = 202, RevertHeroId = 201, MaxHp = 2, Duration = 100 });
        Assert.Equal((2500u, 2500u), (Hero.Hp.CurrentHP, Hero.Stats.MaxHP));
        battle.Step(3);
        Assert.Equal((1500u, 1500u), (Hero.Hp.CurrentHP, Hero.Stats.MaxHP));
    }

    [Fact]
    public void ATransformedHeroIsAnotherOneAndTurnsBackWithItsLastAction()
    {
        Hero.AddStatus(battle.State, StatusKind.SILENCE, Mark.Create(Hero, 99, null), 0);
        Hero.Hp.CurrentHP = 800;
        Assert.Equal(1000u, Hero.Stats.MaxHP);
        Apply(new TransformationStateData
        {
            HeroId = 202,
            RevertHeroId = 201,
            UltimateActionId = Shout,
            MaxHp = 2,
            Duration = 500,
            EndActionId = Shout,
        });
        Assert.Equal("21:1 12:1 11:1 15:1 14 13", Kit);
        Hero.Heal(100);
        battle.Step();
        Assert.Equal((1700u, 2000u, false), (Hero.Hp.CurrentHP, Hero.Stats.MaxHP, Hero.HasStatus(StatusKind.SILENCE)));
        battle.Step(9);
        Assert.Equal("21:1 12:1 11:1 15:1 14 13", Kit);
        battle.Step();
        Assert.Equal("1:4 2:2 4 3", Kit);
        Assert.Equal((850u, 1000u), (Hero.Hp.CurrentHP, Hero.Stats.MaxHP));
        battle.Step();
        Assert.Equal(Shout, ((ActionStateInstance)Hero.Running!).ActionId);
    }

    [Fact]
    public void AttacksOfAnotherFormDontCutEachOtherEither()
    {
        Apply(new SwitchHeroActionData
        {
            Kind = StatusKind.MechaGuard,
            Duration = 5000,
            AutoAttackHandle = new ComboAutoAttackHandleData { AttackActionIds = [OtherJab] },
        });
        battle.Step();
        battle.Command(hero, OtherJab, hero);
        battle.Step(2);
        uint start = Hero.Running!.StartStep;
        battle.Command(hero, OtherJab, hero);
        battle.Step();
        Assert.Equal(start, Hero.Running!.StartStep);
    }
}
