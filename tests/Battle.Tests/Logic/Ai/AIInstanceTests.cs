namespace KelGameLogic.Tests;

public class AIInstanceTests
{
    const uint Graph = 1;

    readonly TestBattle battle = new();

    UnitState Unit => battle.State.Find<UnitState>(101)!;
    AIInstance Ai => Unit.Ai!;

    void Start(AINodeData[] flow, params (AINodeData[] Trigger, AINodeData[] Flow)[] phases)
    {
        battle.PutGraph(Graph, flow, phases);
        battle.AddCreep(FVector.Zero, ai: Graph);
        battle.Start();
    }

    static AINodeData[] Ring(int length) =>
        [.. Enumerable.Range(1, length)
            .Select(i => new EmptyActionNodeData { Id = (uint)i, NextNodeId = (uint)(i % length) + 1 })];

    static AINodeData[] Bears(uint node, StatusKind status) => [new StatusEffectTriggerData { Id = node, Status = status }];

    [Fact]
    public void APhaseGoesOnWhereItWasLeftAndTheFirstThatHoldsWins()
    {
        Start(Ring(9), (Bears(1, StatusKind.CHILL), Ring(7)), (Bears(2, StatusKind.SILENCE), Ring(5)));
        Assert.Equal((-1, 2u), (Ai.PhaseIndex, Ai.CurrentNode!.Id));

        var steps = new List<(int, uint)>();
        for (int i = 0; i < 8; i++)
        {
            if (i == 0) Unit.AddStatus(battle.State, StatusKind.SILENCE, Mark.Create(Unit, 6, null), 0);
            if (i == 1) Unit.AddStatus(battle.State, StatusKind.CHILL, Mark.Create(Unit, 3, null), 0);
            battle.Step();
            steps.Add((Ai.PhaseIndex, Ai.CurrentNode!.Id));
        }
        Assert.Equal([(1, 1), (0, 1), (0, 2), (1, 2), (1, 3), (-1, 3), (-1, 4), (-1, 5)], steps);
    }

    [Fact]
    public void AChangeOfPhaseForgetsTheTarget()
    {
        Start(TestGraph.Wait, (Bears(1, StatusKind.CHILL), TestGraph.Wait));
        Ai.SetTarget(7, FVector.One);
        battle.Step();
        Assert.Equal((true, 7u), (Ai.IsTargetSet, Ai.TargetID));

        Unit.AddStatus(battle.State, StatusKind.CHILL, Mark.Create(Unit, 5, null), 0);
        battle.Step();
        Assert.Equal((false, 0u, FVector.Zero), (Ai.IsTargetSet, Ai.TargetID, Ai.TargetPos));
    }

    [Theory]
    [InlineData(4u, 0)]
    [InlineData(1u, 1)]
    public void AnOrderThatAStunCutsIsGivenAgainOnlyWhenTheGraphAsksWhetherItHasBegun(uint afterOrder, int expected)
    {
        const uint blow = 11, hinder = 12;
        battle.Put(new ActionData
        {
            ActionId = hinder,
            Setups = [new SingleTargetSkillSetupData
            {
                Targets = TargetKind.CreepEnemy,
                Effects = [new StunEffectData { Duration = 200 }],
            }],
        });
        battle.Put(new ActionData
        {
            ActionId = blow,
            TargetHero = new CastStateData { StateType = ObjectStateType.UNBREAKABLE_CASTING, Duration = 500 },
        });
        uint hero = battle.AddHero(skills: [new(hinder, 1)]);
        Start([
            new ActionCounterTriggerData
            {
                Id = 1,
                ActionId = blow,
                Comparison = CompareOperator.GREATER_EQUAL,
                TriggerCount = 1,
                PositiveNodeId = 4,
                NegativeNodeId = 2,
            },
            new TargetingClosetData { Id = 2, Kinds = TargetKind.Hero, Range = 30, NextNodeId = 3 },
            new ActionNodeData { Id = 3, ActionId = blow, NextNodeId = afterOrder },
            new EmptyActionNodeData { Id = 4, NextNodeId = 4 },
        ]);
        battle.Command(hero, hinder, target: 101);
        int blows = 0;
        for (int i = 0; i < 60; i++)
        {
            battle.Step();
            if (Unit.Running is CastState { DidEnd: true }) blows++;
        }
        Assert.Equal(expected, blows);
    }

    [Fact]
    public void AGraphThatRunsInCirclesIsReportedOnceAndHarmsNobody()
    {
        using var log = TestLog.Expect();
        Start([new ORTriggerData { Id = 1, NegativeNodeId = 2 }, new ORTriggerData { Id = 2, NegativeNodeId = 1 }]);
        battle.Step(5);
        Assert.Single(log.Lines);
        Assert.Equal(ObjectStateType.IDLE, Unit.RunningType);
    }

    [Fact]
    public void BrokenLinksAreReportedWhenTheGraphIsFirstUsed()
    {
        using var log = TestLog.Expect();
        Start([new ANDTriggerData { Id = 1, PositiveNodeId = 8, TriggerIds = [1, 9] }],
            ([new EmptyActionNodeData { Id = 3 }], Ring(1)));
        battle.Step(5);
        Assert.Equal(4, log.Lines.Count);
        Assert.Equal(-1, Ai.PhaseIndex);
    }
}
