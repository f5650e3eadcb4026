namespace KelGameLogic;

/// <summary>A script of nodes, shared by the AIs that use it.</summary>
[Shared]
public sealed class AIFlowData : IAINodeTable
{
    [StorageKey("id"), RecordIdMarker] public uint Id { get; init; }
    [StorageKey("name"), RecordNameMarker] public string Name { get; init; } = "";
    [StorageKey("entry_node")] public uint EntryNodeId { get; init; }
    [StorageKey("local_foreign_table"), IdMapMember] public Dictionary<uint, AINodeData> Nodes { get; init; } = [];
}
