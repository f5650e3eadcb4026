namespace KelGameLogic.Tests;

/// <summary>The condition under test decides the phase of a hero with 1000 HP that stands between a friend and a foe.</summary>
public class TriggerTests
{
    const uint Graph = 1, FriendId = 101, FoeId = 102, Skill = 11, Attack = 12;
    const CompareOperator Least = CompareOperator.GREATER_EQUAL, Most = CompareOperator.LESS_EQUAL;

    readonly TestBattle battle = new();
    readonly uint hero;

    public TriggerTests()
    {
        battle.Put(new HeroMstData
        {
            Id = 201,
            AiId = Graph,
            AutoAttackHandle = new ComboAutoAttackHandleData { AttackActionIds = [Attack], Range = 4 },
            HpGrowth = new() { BaseValue = 1000 },
        });
        battle.Put(new CreepMstData { Id = 502, Hp = 300 });
        foreach (uint action in (uint[])[Skill, Attack]) battle.Put(new ActionData { ActionId = action });
        hero = battle.AddHero(201, [new(Attack, 1), new(Skill, 1)]);
        battle.AddCreep(new FVector(0, -2), team: 1, group: 7);
        battle.AddCreep(new FVector(0, 3), creepId: 502, group: 8);
    }

    UnitState Hero => Unit(hero);
    UnitState Unit(uint id) => battle.State.Find<UnitState>(id)!;

    void Start(params AINodeData[] trigger)
    {
        battle.PutGraph(Graph, TestGraph.Wait, (trigger, TestGraph.Wait));
        battle.Start();
        Hero.Position.Set(FVector.Zero);
    }

    void Post(LogicEventType type, uint source, uint target, uint action, bool byPlayer = false)
    {
        var command = byPlayer
            ? new PlayerActionData(battle.Data, action, source, 1, target, default, battle.Tag, battle.Tag, isQuickCast: true)
            : new PlayerActionData(battle.Data, action, source, 1, target, default, battle.Tag, isQuickCast: true);
        battle.State.Post(type, new ActionContext(battle.State, command), target);
    }

    static readonly Dictionary<string, (bool Expected, TriggerNodeData Trigger, Action<TriggerTests>? Prepare)> conditions = new()
    {
        ["999 of 1000 HP are 99 percent"] = (true, new HPPercentTriggerData { Percent = 99 }, t => t.Hero.Hp.CurrentHP--),
        ["999 of 1000 HP are not 100 percent"] = (false, new HPPercentTriggerData { Percent = 100 }, t => t.Hero.Hp.CurrentHP--),
        ["half a group's HP"] =
            (true, new CreepHPTriggerData { GroupId = 7, Comparison = Most, Percent = 50 },
                t => t.Unit(FriendId).Hp.CurrentHP = 150),
        ["the HP of a group that isn't there"] = (false, new CreepHPTriggerData { GroupId = 1, Comparison = Least }, null),
        ["two creeps left"] = (true, new UnitLeftTriggerData { TriggerCount = 2 }, null),
        ["one left but for a group"] = (true, new UnitLeftTriggerData { TriggerCount = 1, ExcludedGroups = [7] }, null),
        ["a creep that leaves isn't left"] =
            (false, new UnitLeftTriggerData { TriggerCount = 2 }, t => t.Unit(FoeId).Ended = true),
        ["one creep near by"] =
            (true, new NearByFriendCreepCountTriggerData { TriggerCount = 1, Range = FInt.FromParts(2, 500) }, null),
        ["no such creep near by"] =
            (false, new NearByFriendCreepCountTriggerData { TriggerCount = 1, Range = FInt.FromParts(2, 500), CreepId = 502 },
                null),
        ["bears a status"] = (true, new StatusEffectTriggerData { Status = StatusKind.CHILL }, t => t.Chill()),
        ["bears another status"] = (false, new StatusEffectTriggerData { Status = StatusKind.SILENCE }, t => t.Chill()),
        ["three stacks"] = (true, new StackTriggerData { Status = StatusKind.CHILL, Stacks = 3 }, t => t.Chill()),
        ["three stacks of two"] = (false, new StackTriggerData { Status = StatusKind.CHILL, Stacks = 2 }, t => t.Chill()),
        ["no stacks asked for"] = (true, new StackTriggerData { Status = StatusKind.CHILL }, null),
        ["target within the distance"] =
            (true, new DistanceTriggerData { Comparison = Most, Distance = 3 }, t => t.Hero.Ai!.SetTarget(FoeId, default)),
        ["place beyond the distance"] =
            (false, new DistanceTriggerData { Comparison = Most, Distance = 3 }, t => t.Hero.Ai!.SetTarget(0, new(4, 0))),
        ["no target at any distance"] = (false, new DistanceTriggerData { Comparison = Least }, null),
        ["target within reach of attacks"] =
            (true, new IsInAutoAttackRangeData { Comparison = Most }, t => t.Hero.Ai!.SetTarget(FoeId, default)),
        ["place beyond reach of attacks"] =
            (false, new IsInAutoAttackRangeData { Comparison = Most }, t => t.Hero.Ai!.SetTarget(0, new(5, 0))),
        ["three gems"] =
            (true, new ObjectiveCountTriggerData { Kind = ObjectiveKind.GEM, TriggerCount = 3 },
                t => t.Gather(ObjectiveKind.GEM)),
        ["no gems"] =
            (false, new ObjectiveCountTriggerData { Kind = ObjectiveKind.GEM, TriggerCount = 1 },
                t => t.Gather(ObjectiveKind.XP)),
        ["was hurt"] =
            (true, new LogicEventTriggerData { Event = LogicEventType.OnReceiveDamage },
                t => t.Post(LogicEventType.OnReceiveDamage, FoeId, t.hero, 1)),
        ["hurt somebody"] =
            (false, new LogicEventTriggerData { Event = LogicEventType.OnReceiveDamage },
                t => t.Post(LogicEventType.OnReceiveDamage, t.hero, FoeId, 1)),
        ["killed with this action"] =
            (true, new LogicEventTriggerData { Event = LogicEventType.OnActionKill, ActionIds = [Skill] },
                t => t.Post(LogicEventType.OnActionKill, t.hero, FoeId, Skill)),
        ["killed with another action"] =
            (false, new LogicEventTriggerData { Event = LogicEventType.OnActionKill, ActionIds = [Skill] },
                t => t.Post(LogicEventType.OnActionKill, t.hero, FoeId, Attack)),
        ["anybody's action"] =
            (true, new LevelLogicEventTriggerData { Event = LogicEventType.OnActionStart, ActionIds = [Skill] },
                t => t.Post(LogicEventType.OnActionStart, FoeId, t.hero, Skill)),
        ["no actions to wait for"] =
            (false, new LevelLogicEventTriggerData { Event = LogicEventType.OnActionStart },
                t => t.Post(LogicEventType.OnActionStart, FoeId, t.hero, Skill)),
        ["all of nothing"] = (true, new ANDTriggerData(), null),
        ["some of nothing"] = (false, new ORTriggerData(), null),
    };

    void Gather(ObjectiveKind kind) => battle.State.Mission.Objectives.Add(default, 3, kind);

    void Chill() => Hero.AddStatus(battle.State, StatusKind.CHILL, Mark.Create(Hero, 9, null), 0);

    public static TheoryData<string> Conditions => [.. conditions.Keys];

    [Theory, MemberData(nameof(Conditions))]
    public void AConditionHoldsOrNot(string name)
    {
        var (expected, trigger, prepare) = conditions[name];
        Start(trigger);
        prepare?.Invoke(this);
        battle.Step();
        Assert.Equal(expected, Hero.Ai!.PhaseIndex == 0);
    }

    static readonly Dictionary<string, TriggerNodeData> memories = new()
    {
        ["every third time"] = new CounterTriggerData { TriggerCount = 2 },
        ["two steps after it began to wait"] = new IdleTimerTriggerData { Duration = 100 },
        ["without a wait"] = new IdleTimerTriggerData { Duration = 49 },
        ["after two starts by anybody"] = new ActionCounterTriggerData { ActionId = Skill, Comparison = Least, TriggerCount = 2 },
        ["after two hits"] = new ActionHitTriggerData { ActionId = Skill, TriggerCount = 2 },
        ["for two steps after the player"] = new PlayerActionExeTriggerData { Delay = 100 },
        ["for a while after the second skill"] = new GlobalCooldownTriggerData(),
    };

    /// <summary>
    /// The condition was asked once before. In every second step the foe uses the skill; in the third one the player lets
    /// the hero use it, in the fifth one its AI.
    /// </summary>
    [Theory]
    [InlineData("every third time", ".X..X..X.")]
    [InlineData("two steps after it began to wait", ".X..X..X.")]
    [InlineData("without a wait", "XXXXXXXXX")]
    [InlineData("after two starts by anybody", "..X.X...X")]
    [InlineData("after two hits", "..X...X..")]
    [InlineData("for two steps after the player", "..XXX....")]
    [InlineData("for a while after the second skill", "....XX...")]
    public void AConditionWithAMemoryHolds(string name, string expected)
    {
        battle.Put(new GameMstData { Id = 1, GlobalCooldown = 50 });
        Start(memories[name]);
        string seen = "";
        for (int step = 1; step <= expected.Length; step++)
        {
            if (step % 2 == 1) Post(LogicEventType.OnActionStart, FoeId, hero, Skill);
            if (step % 2 == 1) Post(LogicEventType.OnActionDoDamage, FoeId, hero, Skill);
            if (step is 3 or 5) Post(LogicEventType.OnActionStart, hero, FoeId, Skill, byPlayer: step == 3);
            battle.Step();
            seen += Hero.Ai!.PhaseIndex == 0 ? 'X' : '.';
        }
        Assert.Equal(expected, seen);
    }
}
