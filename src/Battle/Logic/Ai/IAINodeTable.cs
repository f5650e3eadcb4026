namespace KelGameLogic;

/// <summary>Something that owns the nodes of a script.</summary>
public interface IAINodeTable
{
    Dictionary<uint, AINodeData> Nodes { get; }
}
