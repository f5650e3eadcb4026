namespace KelGameLogic.Tests;

static partial class LongMission
{
    static object[] Minds() =>
    [
        Flow(HeroAi, Hunt(TargetKind.CreepEnemy, range: 3, first: 10),
            SkillNode(10, 0, next: 11), SkillNode(11, 1, next: 12), SkillNode(12, 3, next: 20),
            new AutoAttackNodeData { Id = 20, NextNodeId = 1 }),
        new AIMasterData { Id = HeroAi, DefaultPhase = new() { FlowId = HeroAi } },

        Flow(GruntAi, Hunt(TargetKind.Hero, range: 2, first: 10), Pause(10, 500, next: 11),
            new ActionNodeData { Id = 11, ActionId = Bite, NextNodeId = 1 }),
        new AIMasterData { Id = GruntAi, DefaultPhase = new() { FlowId = GruntAi } },

        Flow(SpitterAi, Hunt(TargetKind.Hero, range: 6, first: 10),
            new ActionNodeData { Id = 10, ActionId = Spit, NextNodeId = 11 },
            Pause(11, 900, next: 12),
            new RandomTriggerData { Id = 12, PositiveNodeId = 13, NegativeNodeId = 1 },
            new TargetMoveAwayPointData { Id = 13, Distance = 3, MovesAway = true, NextNodeId = 14 },
            new MoveNodeData { Id = 14, NextNodeId = 1 }),
        new AIMasterData { Id = SpitterAi, DefaultPhase = new() { FlowId = SpitterAi } },

        Flow(BossAi, Hunt(TargetKind.Hero, range: 4, first: 10), Pause(10, 1200, next: 11),
            new ActionNodeData { Id = 11, ActionId = Stomp, NextNodeId = 1 }),
        Flow(BossAi + 1,
            new ActionNodeData { Id = 1, ActionId = Roar, NextNodeId = 2 },
            new TargetingClosetData { Id = 2, Kinds = TargetKind.Hero, Range = 30, NextNodeId = 3 },
            Pause(3, 2500, next: 4), new ActionNodeData { Id = 4, ActionId = Stomp, NextNodeId = 1 }),
        new AIMasterData
        {
            Id = BossAi,
            DefaultPhase = new() { FlowId = BossAi },
            Phases = [new() { TriggerId = 1, FlowId = BossAi + 1 }],
            Nodes = TestGraph.Table([new HPPercentTriggerData { Id = 1, Comparison = CompareOperator.LESS, Percent = 50 }]),
        },
    ];

    static AIFlowData Flow(uint id, AINodeData[] first, params AINodeData[] then) => Flow(id, [.. first, .. then]);

    static AIFlowData Flow(uint id, params AINodeData[] nodes) =>
        new() { Id = id, EntryNodeId = 1, Nodes = TestGraph.Table(nodes) };

    /// <summary>Looks for the nearest prey and walks to it until it is in range.</summary>
    static AINodeData[] Hunt(TargetKind prey, int range, uint first) =>
    [
        new TargetingClosetData { Id = 1, Priority = TargetPriority.KeepCurrent, Kinds = prey, Range = 30, NextNodeId = 2 },
        new DistanceTriggerData
        {
            Id = 2,
            Comparison = CompareOperator.LESS,
            Distance = range,
            PositiveNodeId = first,
            NegativeNodeId = 3,
        },
        new MoveNodeData { Id = 3, NextNodeId = 1 },
    ];

    static IdleTimerTriggerData Pause(uint id, int milliseconds, uint next) =>
        new() { Id = id, Duration = milliseconds, PositiveNodeId = next };

    static HeroSkillAINodeData SkillNode(uint id, int index, uint next) =>
        new() { Id = id, SkillIndex = index, PositiveNodeId = 1, NegativeNodeId = next, CooldownOffset = 500 };
}
