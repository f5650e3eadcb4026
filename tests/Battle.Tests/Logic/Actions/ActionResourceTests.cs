namespace KelGameLogic.Tests;

public class ActionResourceTests
{
    const uint Skill = 1, Other = 2, Attack = 3;

    static readonly LogEventListenerData start = new() { Event = LogicEventType.OnActionStart, ActionIds = [Skill] };

    readonly TestBattle battle = new();
    uint hero, creep;

    HeroState Hero => battle.State.Find<HeroState>(hero)!;
    ActionResource Resource => Hero.Resource(Skill)!;

    void Start(ActionResourceData resource, uint level = 1)
    {
        battle.Put(new ActionData { ActionId = Skill, Resource = resource });
        battle.Put(new ActionData { ActionId = Other });
        battle.Put(new ActionData { ActionId = Attack });
        battle.Put(new GameMstData { Id = 1, UltimateChargePerHit = (FInt)1 / 4, UltimateChargePerKill = FInt.Half });
        var attacks = new ComboAutoAttackHandleData { AttackActionIds = [Attack] };
        battle.Put(new CreepMstData { Id = 501, Hp = 1000, AutoAttackHandle = attacks });
        hero = battle.AddHero(skills: [new(Skill, level)]);
        creep = battle.AddCreep(new FVector(9, 9));
        battle.Start();
    }

    /// <summary>Reports something in this step and lets the next one hear it.</summary>
    void Post(LogicEventType type, uint action = Skill, uint? source = null, uint? target = null)
    {
        battle.State.Post(type, battle.ContextOf(source ?? hero, target ?? creep, action), target ?? creep);
        battle.Step();
    }

    int StepsBlocked()
    {
        int steps = 0;
        for (; Resource.IsBlocking(battle.State); steps++) battle.Step();
        return steps;
    }

    [Theory]
    [InlineData(1020, 1, 20)]
    [InlineData(49, 1, 0)]
    [InlineData(0, 1, 4)]
    [InlineData(0, 3, 8)]
    [InlineData(0, 9, 8)]
    public void ACooldownBlocksForItsTimeAtTheLevel(uint duration, uint level, int expected)
    {
        Start(new CooldownData
        {
            Duration = duration,
            DurationByLevel = duration == 0 ? new() { Values = [200, 300, 400] } : null,
            StartListener = start,
        }, level);
        Assert.Equal(0, StepsBlocked());
        Post(LogicEventType.OnActionStart);
        Assert.Equal(expected, StepsBlocked());
    }

    [Fact]
    public void TheSameActionOfAnotherUnitStartsNoCooldown()
    {
        Start(new CooldownData { Duration = 1000, StartListener = start });
        Post(LogicEventType.OnActionStart, source: creep);
        Assert.False(Resource.IsBlocking(battle.State));
    }

    [Theory]
    [InlineData(Skill, true)]
    [InlineData(Other, false)]
    public void OfAllCastsOnlyANamedOneStartsACooldownAtItsEnd(uint cast, bool starts)
    {
        Start(new CooldownData
        {
            Duration = 1000,
            StartListener = new() { Event = LogicEventType.OnCastEnd, ActionIds = [Skill] },
        });
        Post(LogicEventType.OnCastEnd, cast);
        Assert.Equal(starts, Resource.IsBlocking(battle.State));
    }

    [Theory]
    [InlineData(false, 10)]
    [InlineData(true, 15)]
    public void EventsShortenACooldown(bool once, int expected)
    {
        Start(new CooldownData
        {
            Duration = 1000,
            StartListener = start,
            Refund = 150,
            IsRefundedOnce = once,
            RefundListeners =
            [
                new() { Event = LogicEventType.OnReceiveDamage },
                new() { Event = LogicEventType.OnActionKill, ActionIds = [Skill] },
            ],
        });
        Post(LogicEventType.OnActionStart);
        Post(LogicEventType.OnReceiveDamage, target: hero);
        Post(LogicEventType.OnReceiveDamage, target: creep);
        Post(LogicEventType.OnActionKill);
        Post(LogicEventType.OnActionKill, action: Other);
        Assert.Equal(expected, StepsBlocked() + (once ? 2 : 0));
    }

    [Fact]
    public void AnActionInProgressCountsAsSpentUntilItIsOver()
    {
        Start(new CooldownData { Duration = 1000 });
        Post(LogicEventType.OnActionStart);
        Assert.False(Resource.IsLastCharge(battle.State), "nothing runs");

        var cast = new CastStateData { StateType = ObjectStateType.UNBREAKABLE_CASTING, Duration = 200 };
        var running = cast.CreateState(battle.Tag, Hero.Entity, battle.ContextOf(hero, 0, Skill), isFirstState: false);
        Hero.PushState(running, battle.State);
        Hero.OfferNext(Hero.Running, battle.State);
        Post(LogicEventType.OnActionStart);
        Assert.True(Resource.IsLastCharge(battle.State));
        Post(LogicEventType.OnActionInterrupted);
        Assert.False(Resource.IsLastCharge(battle.State));
    }

    /// <param name="charges">At once after the third use, and then every ten steps.</param>
    [Theory]
    [InlineData(true, new uint[] { 0, 1, 2, 3 })]
    [InlineData(false, new uint[] { 0, 3, 3, 3 })]
    public void ChargesComeBackOneByOneOrTogether(bool singly, uint[] charges)
    {
        Start(new CooldownWithStackData { Duration = 500, StackCount = 3, RechargesSingly = singly, StartListener = start });
        var stacks = new List<uint>();
        battle.State.Post(LogicEventType.OnActionStart, battle.ContextOf(hero, 0, Skill), 0);
        battle.State.Post(LogicEventType.OnActionStart, battle.ContextOf(hero, 0, Skill), 0);
        Post(LogicEventType.OnActionStart);
        for (int i = 0; i < 4; i++, battle.Step(10)) stacks.Add(((StackedCooldown)Resource).StackCount);
        Assert.Equal(charges, stacks);
    }

    [Fact]
    public void AnEventGivesBackAllChargesAndAnEmptyActionUsesNone()
    {
        Start(new CooldownWithStackData
        {
            Duration = 5000,
            StackCountByLevel = new() { Values = [9, 2] },
            StartListener = start,
            RefundListeners = [new() { Event = LogicEventType.OnActionKill, ActionIds = [Skill] }],
        });
        Post(LogicEventType.OnActionStart);
        Post(LogicEventType.OnActionStart);
        Assert.True(Resource.IsBlocking(battle.State));
        using (var log = TestLog.Expect())
        {
            Post(LogicEventType.OnActionStart);
            Assert.Equal(["stack count is 0"], log.Lines);
        }
        Post(LogicEventType.OnActionKill);
        Assert.Equal(2u, ((StackedCooldown)Resource).StackCount);
    }

    [Fact]
    public void AnUltimateChargesByFightingAndIsSpentByItsUse()
    {
        Start(new UltimateResourceData { ByCreepAttack = (FInt)1 / 8, ByCreepSkill = (FInt)3 / 8, StartListener = start });
        var ultimate = () => ((UltimateResource)Resource).Charge;

        // Two targets of one use count once, as does a blocked use not at all.
        battle.State.Post(LogicEventType.OnActionDoDamage, battle.ContextOf(hero, creep, Other), creep);
        Post(LogicEventType.OnActionDoDamage, Other);
        Assert.Equal((FInt)1 / 4, ultimate());
        var blocked = battle.ContextOf(hero, creep, Attack);
        battle.State.Post(LogicEventType.OnBlockUltiCharge, blocked, creep);
        battle.State.Post(LogicEventType.OnActionDoDamage, blocked, creep);
        battle.Step();
        Assert.Equal((FInt)1 / 4, ultimate());

        Post(LogicEventType.OnActionDoDamage, Attack, source: creep, target: hero);
        Assert.Equal((FInt)3 / 8, ultimate());
        Post(LogicEventType.OnActionDoDamage, Other, source: creep, target: hero);
        Assert.Equal((FInt)3 / 4, ultimate());
        Post(LogicEventType.OnActionKill, Other);
        Assert.False(Resource.IsBlocking(battle.State));
        Post(LogicEventType.OnActionStart);
        Assert.Equal(FInt.Zero, ultimate());

        // What an earlier use still does takes nothing from the next one, though both come from the same command.
        battle.State.Post(LogicEventType.OnBlockUltiCharge, blocked, creep);
        battle.State.Post(LogicEventType.OnActionDoDamage, blocked with { SendTag = blocked.SendTag + 1 }, creep);
        battle.Step();
        Assert.Equal((FInt)1 / 4, ultimate());

        new ChargeUltimateData { Amount = 2 }.Apply(battle.State, battle.ContextOf(hero, hero));
        Assert.Equal(FInt.One, ultimate());
    }

    [Fact]
    public void ACreepHasTheResourcesOfWhatItsGraphLetsItDo()
    {
        battle.Put(new ActionData { ActionId = Skill, Resource = new CooldownData { Duration = 1000, StartListener = start } });
        var nodes = new Dictionary<uint, AINodeData> { [1] = new ActionNodeData { Id = 1, ActionId = Skill } };
        battle.Data.Put(typeof(AIFlowData), 7, new AIFlowData { Id = 7, EntryNodeId = 1, Nodes = nodes });
        battle.Data.Put(typeof(AIMasterData), 7, new AIMasterData { Id = 7, DefaultPhase = new() { FlowId = 7 } });
        battle.AddHero();
        creep = battle.AddCreep(new FVector(9, 9), ai: 7);
        battle.Start();
        Assert.NotNull(battle.State.Find<CreepState>(creep)!.Resource(Skill));
    }
}
