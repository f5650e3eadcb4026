namespace KelGameLogic;

/// <summary>What an AI does while one of its phases holds. Several graphs may use the same flow.</summary>
[Shared]
public sealed class AIFlowData : IAINodeTable
{
    readonly Preparation preparation = new();

    [StorageKey("id"), RecordIdMarker] public uint Id { get; init; }
    [StorageKey("name"), RecordNameMarker] public string Name { get; init; } = "";
    [StorageKey("entry_node"), NodeReference] public uint EntryNodeId { get; init; }
    [StorageKey("local_foreign_table"), IdMapMember] public Dictionary<uint, AINodeData> Nodes { get; init; } = [];

    public AINodeData? EntryNode => Nodes.GetValueOrDefault(EntryNodeId);

    internal void Prepare() => preparation.Run(() =>
    {
        foreach (var node in Nodes.Values) node.Prepare(this);
        if (EntryNode == null) LogicLog.Error($"{this} has no entry node {EntryNodeId}");
    });

    public override string ToString() => $"AI flow {Id}";
}
