namespace KelGameLogic;

/// <summary>The AI of a creep or of a hero on auto-play: phases in order of importance, each with a flow of nodes.</summary>
[Shared]
public sealed class AIMasterData : IAINodeTable
{
    readonly Preparation preparation = new();

    [StorageKey("id"), RecordIdMarker] public uint Id { get; init; }
    [StorageKey("name"), RecordNameMarker] public string Name { get; init; } = "";

    /// <summary>Part of the record only: phases may always repeat.</summary>
    [StorageKey("no_repeat_phase")] public bool AvoidsRepeats { get; init; }

    [StorageKey("ai_phase_list")] public AIPhaseData[] Phases { get; init; } = [];

    /// <summary>Runs when no other phase's trigger holds.</summary>
    [StorageKey("default_ai_phase")] public AIPhaseData? DefaultPhase { get; init; }

    /// <summary>The phases' triggers and what these ask.</summary>
    [StorageKey("local_foreign_table"), IdMapMember] public Dictionary<uint, AINodeData> Nodes { get; init; } = [];

    /// <summary>Comes before the first unit uses the graph.</summary>
    public void Prepare(MstDataManager data) => preparation.Run(() =>
    {
        foreach (var node in Nodes.Values) node.Prepare(this);
        if (DefaultPhase == null) LogicLog.Error($"can not find default phase for ai master data {Id}");
        DefaultPhase?.FindFlow(data);
        for (int i = 0; i < Phases.Length; i++)
        {
            Phases[i].FindFlow(data);
            if (!Phases[i].FindTrigger(this)) LogicLog.Error($"can not find phase trigger {i} for ai master data {Id}");
        }
    });

    public override string ToString() => $"AI {Id}";
}

[Shared]
public sealed class AIPhaseData
{
    /// <summary>The condition under which the phase runs. The default phase needs none.</summary>
    [StorageKey("ai_trigger"), NodeReference] public uint TriggerId { get; init; }
    [StorageKey("ai_flow_id"), RecordReference(typeof(AIFlowData))] public uint FlowId { get; init; }

    public TriggerNodeData? Trigger { get; private set; }
    public AIFlowData? Flow { get; private set; }

    internal void FindFlow(MstDataManager data)
    {
        Flow = data.GetData<AIFlowData>(FlowId);
        if (Flow == null) LogicLog.Error($"can not find AI flow {FlowId}");
        Flow?.Prepare();
    }

    internal bool FindTrigger(AIMasterData graph)
    {
        Trigger = graph.Nodes.GetValueOrDefault(TriggerId) as TriggerNodeData;
        return Trigger != null;
    }
}
