namespace KelGameLogic.Tests;

/// <summary>Graphs made in code. The first node of a flow is its entry, the first one of a phase's trigger decides.</summary>
static class TestGraph
{
    /// <summary>What a phase does that only waits.</summary>
    public static AINodeData[] Wait => [new EmptyActionNodeData { Id = 1 }];

    public static void PutGraph(this TestBattle battle, uint id, AINodeData[] flow,
        params (AINodeData[] Trigger, AINodeData[] Flow)[] phases)
    {
        uint flowId = id * 100;
        battle.Data.Put(typeof(AIMasterData), id, new AIMasterData
        {
            Id = id,
            DefaultPhase = Phase(flow, 0),
            Phases = [.. phases.Select(phase => Phase(phase.Flow, phase.Trigger[0].Id))],
            Nodes = Table(phases.SelectMany(phase => phase.Trigger)),
        });

        AIPhaseData Phase(AINodeData[] nodes, uint trigger)
        {
            battle.Data.Put(typeof(AIFlowData), ++flowId,
                new AIFlowData { Id = flowId, EntryNodeId = nodes[0].Id, Nodes = Table(nodes) });
            return new() { TriggerId = trigger, FlowId = flowId };
        }
    }

    public static Dictionary<uint, AINodeData> Table(IEnumerable<AINodeData> nodes) => nodes.ToDictionary(node => node.Id);
}
