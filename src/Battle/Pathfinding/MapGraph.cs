namespace KelGameLogic;

/// <summary>The walkable ground as nodes and links: in general round, with round nodes.</summary>
public class MapGraph(MapPoint centre, FInt width, FInt cellWidth)
{
    readonly List<MapNode> nodes = [];

    public MapPoint Centre { get; } = centre;
    public FInt Width { get; } = width;

    /// <summary>The size of a node, and how far around a point its neighbourhood is probed.</summary>
    public FInt CellWidth { get; } = cellWidth;

    /// <summary>All lookups take the first node that fits, so the order of adding decides.</summary>
    public IReadOnlyList<MapNode> Nodes => nodes;

    /// <summary>Rises whenever a node gets another value.</summary>
    internal int Revision { get; set; }

    public void Add(MapNode node)
    {
        node.Index = nodes.Count;
        nodes.Add(node);
    }

    public bool HasNode(MapNode node) => (uint)node.Index < (uint)nodes.Count && nodes[node.Index] == node;

    public virtual bool Contains(MapPoint point) => point.IsWithin(Width / 2, Centre);

    public virtual bool NodeContains(MapNode node, MapPoint point) => point.IsWithin(CellWidth / 2, node.Point);

    public virtual MapNode? NodeAt(MapPoint point)
    {
        foreach (MapNode node in nodes)
        {
            if (NodeContains(node, point))
                return node;
        }
        return null;
    }

    /// <summary>The node at a point, else the one whose centre is closest.</summary>
    public MapNode? NearestNode(MapPoint point)
    {
        MapNode? nearest = null;
        FInt least = FInt.Zero;
        foreach (MapNode node in nodes)
        {
            if (NodeContains(node, point))
                return node;
            FInt distance = node.Point.SqrDistance(point);
            if (nearest == null || distance < least)
                (nearest, least) = (node, distance);
        }
        return nearest;
    }

    /// <summary>A node one cell away. The point itself is not probed: ask <see cref="NodeAt"/> first.</summary>
    public MapNode? NodeAtOrAround(MapPoint point)
    {
        FInt left = point.X - CellWidth, right = point.X + CellWidth;
        FInt low = point.Y - CellWidth, high = point.Y + CellWidth;
        return NodeAt(new(left, low)) ?? NodeAt(new(point.X, low)) ?? NodeAt(new(right, low)) ?? NodeAt(new(right, point.Y))
            ?? NodeAt(new(right, high)) ?? NodeAt(new(point.X, high)) ?? NodeAt(new(left, high)) ?? NodeAt(new(left, point.Y));
    }
}
