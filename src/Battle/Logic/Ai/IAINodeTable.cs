namespace KelGameLogic;

/// <summary>Something that owns the nodes of a graph.</summary>
[Shared]
public interface IAINodeTable
{
    Dictionary<uint, AINodeData> Nodes { get; }
}
