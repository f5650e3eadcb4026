namespace KelGameLogic;

/// <summary>The closed nodes of one graph, each under the names of those who closed it.</summary>
public sealed class GraphBlockers(MapGraph graph)
{
    readonly List<string>?[] namesByNode = new List<string>?[graph.Nodes.Count];

    /// <summary>Rises with every change, which makes the paths found before stale.</summary>
    public int Version { get; private set; }

    public bool IsBlocked(MapNode node) => namesByNode[node.Index] is { Count: > 0 };

    /// <summary>A node that is closed twice under one name has to be opened twice.</summary>
    public void Add(string name, MapNode node)
    {
        (namesByNode[node.Index] ??= []).Add(name);
        Version++;
    }

    public void Remove(string name)
    {
        bool changed = false;
        foreach (List<string>? names in namesByNode)
            changed |= names != null && names.Remove(name);
        if (changed)
            Version++;
    }

    public List<MapNode> NodesBlockedBy(string name)
    {
        List<MapNode> nodes = [];
        foreach (MapNode node in graph.Nodes)
        {
            if (namesByNode[node.Index]?.Contains(name) == true)
                nodes.Add(node);
        }
        return nodes;
    }
}
