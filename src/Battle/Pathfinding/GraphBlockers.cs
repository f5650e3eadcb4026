namespace KelGameLogic;

/// <summary>The closed nodes of one graph, each under the names of those who closed it, and how they part the others.</summary>
public sealed class GraphBlockers(MapGraph graph)
{
    readonly List<string>?[] namesByNode = new List<string>?[graph.Nodes.Count];

    /// <summary>By node: those with the same number can be reached from each other; 0 for closed ones.</summary>
    readonly int[] regions = new int[graph.Nodes.Count];

    readonly Stack<MapNode> reached = new();
    (ulong Version, int Revision)? regionsState;

    /// <summary>
    /// Differs whenever other nodes are closed, which makes the paths found before stale. It follows from these nodes alone, not
    /// from how often they changed: a battle that computes steps again has to keep to the same paths.
    /// </summary>
    public ulong Version { get; private set; }

    public bool IsBlocked(MapNode node) => namesByNode[node.Index] is { Count: > 0 };

    /// <summary>A node that is closed twice under one name has to be opened twice.</summary>
    public void Add(string name, MapNode node)
    {
        var names = namesByNode[node.Index] ??= [];
        names.Add(name);
        if (names.Count == 1) Version += Mark(node);
    }

    public void Remove(string name)
    {
        foreach (MapNode node in graph.Nodes)
        {
            if (namesByNode[node.Index] is { } names && names.Remove(name) && names.Count == 0) Version -= Mark(node);
        }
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

    /// <summary>Whether a way of any width leads from one node to another. It costs next to nothing until nodes change.</summary>
    public bool AreConnected(MapNode from, MapNode to)
    {
        if (regionsState != (Version, graph.Revision)) FindRegions();
        return regions[from.Index] != 0 && regions[from.Index] == regions[to.Index];
    }

    void FindRegions()
    {
        Array.Clear(regions);
        int count = 0;
        foreach (MapNode node in graph.Nodes)
        {
            if (regions[node.Index] == 0 && Pathfinder.IsWalkable(this, node)) Fill(node, ++count);
        }
        regionsState = (Version, graph.Revision);
    }

    void Fill(MapNode first, int region)
    {
        regions[first.Index] = region;
        reached.Push(first);
        while (reached.TryPop(out MapNode? node))
        {
            foreach (ref readonly MapNodeLink link in node.LinkSpan)
            {
                if (regions[link.Target.Index] != 0 || !Pathfinder.IsWalkable(this, link.Target)) continue;
                regions[link.Target.Index] = region;
                reached.Push(link.Target);
            }
        }
    }

    /// <summary>Spreads the numbers of nodes so far that different sets of them have different sums.</summary>
    static ulong Mark(MapNode node)
    {
        ulong mark = ((ulong)node.Index + 1) * 0x9E3779B97F4A7C15;
        mark = (mark ^ mark >> 30) * 0xBF58476D1CE4E5B9;
        return mark ^ mark >> 27;
    }
}
