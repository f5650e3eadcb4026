namespace KelGameLogic.Tests;

public class DeedTests
{
    const uint Graph = 1, Strike = 11, Walk = 12, Attack = 13, Heal = 14, Foe = 101;

    readonly TestBattle battle = new();
    readonly uint hero;

    public DeedTests()
    {
        foreach (uint action in (uint[])[Strike, Walk, Attack])
        {
            var cast = new CastStateData { StateType = ObjectStateType.UNBREAKABLE_CASTING, Duration = 100 };
            battle.Put(new ActionData { ActionId = action, TargetCreepEnemy = cast, TargetGrid = cast, MaxRange = 5 });
        }
        battle.Put(new ActionData
        {
            ActionId = Heal,
            SkillType = 1,
            TargetSelf = new CastStateData { StateType = ObjectStateType.UNBREAKABLE_CASTING, Duration = 100 },
        });
        battle.Put(new HeroMstData
        {
            Id = 201,
            AiId = Graph,
            MoveActionId = Walk,
            AutoAttackHandle = new ComboAutoAttackHandleData { AttackActionIds = [Attack] },
            HpGrowth = new() { BaseValue = 1000 },
        });
        hero = battle.AddHero(201, [new(Strike, 1), new(Heal, 1)]);
        battle.AddCreep(new(0, 4));
    }

    HeroState Hero => battle.State.Find<HeroState>(hero)!;
    PlayerState Player => battle.State.Find<PlayerState>(1)!;

    void Start(params AINodeData[] flow)
    {
        battle.PutGraph(Graph, flow);
        battle.Start();
        Hero.Position.Set(FVector.Zero);
        Player.IsAutoBattle = true;
    }

    /// <summary>The action that runs two steps later: one to decide, one to begin.</summary>
    ActionContext? Performed()
    {
        battle.Step(2);
        return (Hero.Running as CastState)?.Context;
    }

    static readonly Dictionary<string, AINodeData> deeds = new()
    {
        ["an action"] = new ActionNodeData { Id = 2, ActionId = Strike },
        ["either action"] = new RandomActionNodeData { Id = 2, FirstActionId = Strike, SecondActionId = Strike },
        ["the basic attack"] = new AutoAttackNodeData { Id = 2 },
        ["walking"] = new MoveNodeData { Id = 2 },
    };

    [Theory]
    [InlineData("an action", Strike)]
    [InlineData("either action", Strike)]
    [InlineData("the basic attack", Attack)]
    [InlineData("walking", Walk)]
    public void HeroesOnAutoPlayActAgainstTheirTarget(string deed, uint action)
    {
        Start(new TargetingClosetData { Id = 1, Kinds = TargetKind.CreepEnemy, Range = 9, NextNodeId = 2 }, deeds[deed]);
        var context = Performed()!.Value;
        Assert.Equal((action, Foe, false), (context.ActionId, context.TargetId, context.IsCreatedByPlayer));
    }

    [Theory]
    [InlineData("no target")]
    [InlineData("no auto-play")]
    [InlineData("silence")]
    public void HeroesDoNothingByThemselvesWith(string obstacle)
    {
        int range = obstacle == "no target" ? 1 : 9;
        Start(new TargetingClosetData { Id = 1, Kinds = TargetKind.CreepEnemy, Range = range, NextNodeId = 2 },
            deeds["an action"]);
        if (obstacle == "no auto-play") Player.IsAutoBattle = false;
        if (obstacle == "silence") Hero.AddStatus(battle.State, StatusKind.SILENCE, Mark.Create(Hero, 9, null), 0);
        Assert.Null(Performed());
    }

    [Fact]
    public void WithoutAFoeTheHeroGoesUpTheField()
    {
        Start(new HeroMoveUpNodeData { Id = 1 });
        var context = Performed()!.Value;
        Assert.Equal((Walk, new FVector(0, 1000)), (context.ActionId, context.TargetPosition));
    }

    [Fact]
    public void OnlyHeroesAreSentUpTheField()
    {
        const uint creepGraph = 2;
        battle.PutGraph(creepGraph, [new HeroMoveUpNodeData { Id = 1, NextNodeId = 2 }, new EmptyActionNodeData { Id = 2 }]);
        uint creep = battle.AddCreep(new(0, 6), ai: creepGraph);
        using var log = TestLog.Expect();
        Start(TestGraph.Wait);
        battle.Step(3);
        Assert.IsType<HeroMoveUpNodeData>(battle.State.Find<CreepState>(creep)!.Ai!.CurrentNode);
        Assert.Single(log.Lines, line => line.EndsWith("is not hero."));
    }

    [Theory]
    [InlineData(0, 9, 1000, Strike)]
    [InlineData(0, 1, 1000, 0)]
    [InlineData(1, 9, 500, 0)]
    [InlineData(1, 9, 499, Heal)]
    [InlineData(1, 1, 499, Heal)]
    public void SkillsNeedATargetInReachOrBadHealth(int skill, int range, uint hp, uint expected)
    {
        Start(
            new TargetingClosetData { Id = 1, Kinds = TargetKind.CreepEnemy, Range = range, NextNodeId = 2, NotFoundNodeId = 2 },
            new HeroSkillAINodeData { Id = 2, SkillIndex = skill, Comparison = CompareOperator.LESS, Percent = 50 });
        Hero.Hp.CurrentHP = hp;
        Assert.Equal(expected, Performed()?.ActionId ?? 0);
    }

    [Theory]
    [InlineData(0, 10)]
    [InlineData(1000, 30)]
    public void ASkillRestsAfterTheAiCouldUseItAgain(uint cooldown, int rest)
    {
        battle.Put(new ActionData
        {
            ActionId = Strike,
            TargetCreepEnemy = new CastStateData { StateType = ObjectStateType.UNBREAKABLE_CASTING, Duration = 100 },
            MaxRange = 5,
            Resource = new CooldownData
            {
                Duration = cooldown,
                StartListener = new() { Event = LogicEventType.OnActionStart, ActionIds = [Strike] },
            },
        });
        Start(new TargetingClosetData { Id = 1, Kinds = TargetKind.CreepEnemy, Range = 9, NextNodeId = 2 },
            new HeroSkillAINodeData { Id = 2, CooldownOffset = 500, PositiveNodeId = 1 });
        List<int> starts = [];
        for (int i = 0; starts.Count < 3; i++)
        {
            battle.Step();
            if (Hero.Running is CastState cast && cast.StartStep == battle.Tag) starts.Add(i);
        }
        Assert.All(starts.Zip(starts.Skip(1)), pair => Assert.InRange(pair.Second - pair.First, rest, rest + 4));
    }

    [Fact]
    public void TheEndOfAMissionHandsOnToNoNode()
    {
        Start(new MissionEndData { Id = 1, NextNodeId = 2 }, new EmptyActionNodeData { Id = 2 });
        battle.Step(2);
        Assert.IsType<MissionEndData>(Hero.Ai!.CurrentNode);
    }

    [Theory]
    [InlineData(10u, 1, 0)]
    [InlineData(StatisticData.LastStep + 1, 0, 1)]
    public void SwitchingToAutoPlayIsCountedForAsLongAsThereAreStatistics(uint step, int counted, int faults)
    {
        battle.Put(new ActionData { ActionId = 15, TargetSelf = new ChangeAutoPlayData { IsOn = true } });
        battle.PutGraph(Graph, TestGraph.Wait);
        battle.Start();
        battle.Step((int)(step - 1 - battle.Tag));
        using var log = TestLog.Expect();
        battle.Command(1, 15, target: 1);
        battle.Step(2);
        Assert.True(Player.IsAutoBattle);
        Assert.Equal((counted, faults), (battle.Logic.Statistics.AutoPlaySwitches, log.Lines.Count));
    }
}
