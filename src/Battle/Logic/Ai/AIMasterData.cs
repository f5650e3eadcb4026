namespace KelGameLogic;

/// <summary>The AI of a creep or of a hero on auto-play: phases in order of importance, each with a flow of nodes.</summary>
[Shared]
public sealed class AIMasterData : IAINodeTable
{
    [StorageKey("id"), RecordIdMarker] public uint Id { get; init; }
    [StorageKey("name"), RecordNameMarker] public string Name { get; init; } = "";
    [StorageKey("ai_phase_list")] public AIPhaseData[] Phases { get; init; } = [];

    /// <summary>Runs when no other phase's trigger holds.</summary>
    [StorageKey("default_ai_phase")] public AIPhaseData? DefaultPhase { get; init; }
    [StorageKey("local_foreign_table"), IdMapMember] public Dictionary<uint, AINodeData> Nodes { get; init; } = [];
}

[Shared]
public sealed class AIPhaseData
{
    /// <summary>The node that decides whether the phase runs.</summary>
    [StorageKey("ai_trigger")] public uint TriggerId { get; init; }
    [StorageKey("ai_flow_id"), RecordReference(typeof(AIFlowData))] public uint FlowId { get; init; }
}
