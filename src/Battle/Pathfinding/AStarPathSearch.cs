namespace KelGameLogic;

/// <summary>
/// Looks for a way between two nodes. Costs and estimates are squared distances, which draws the search towards the goal;
/// the way found need not be the shortest. Its buffers are kept from search to search.
/// </summary>
sealed class AStarPathSearch
{
    readonly OpenList open = new();
    MapNode?[] parents = [];
    bool[] closed = [];

    /// <returns>The points of all nodes from start to goal, or null without a way.</returns>
    /// <param name="blockers">The closed nodes of the graph, for <paramref name="isOpen"/>.</param>
    /// <param name="clearance">How much clearance a node has to have. The start is not tested.</param>
    public MapPoint[]? Search(
        MapGraph graph, GraphBlockers blockers, NodePredicate isOpen, MapNode start, MapNode goal, uint clearance)
    {
        Reset(graph.Nodes.Count);
        open.Push(new(start, FInt.Zero, start.Point.SqrDistance(goal.Point)));
        while (open.Count > 0)
        {
            SearchRecord current = open.Pop();
            if (current.Node == goal)
                return Trace(start, goal);
            closed[current.Node.Index] = true;
            foreach (ref readonly MapNodeLink link in current.Node.LinkSpan)
            {
                MapNode next = link.Target;
                if (!closed[next.Index] && HasClearance(next, clearance) && isOpen(blockers, next))
                    Reach(next, current, goal);
            }
        }
        return null;
    }

    void Reset(int nodeCount)
    {
        open.Reset(nodeCount);
        if (closed.Length < nodeCount)
        {
            closed = new bool[nodeCount];
            parents = new MapNode?[nodeCount];
        }
        Array.Clear(closed);
    }

    static bool HasClearance(MapNode node, uint clearance) => node.CellValue is not { } value || -(long)value >= clearance;

    void Reach(MapNode node, in SearchRecord from, MapNode goal)
    {
        FInt cost = from.G + node.Point.SqrDistance(from.Node.Point);
        int index = open.Find(node);
        if (index < 0)
            open.Push(new(node, cost, node.Point.SqrDistance(goal.Point)));
        else if (cost < open[index].G)
            open.Replace(index, open[index] with { G = cost });
        else
            return;
        parents[node.Index] = from.Node;
    }

    MapPoint[] Trace(MapNode start, MapNode goal)
    {
        int count = 1;
        for (MapNode node = goal; node != start; node = parents[node.Index]!)
            count++;
        var points = new MapPoint[count];
        for (MapNode node = goal; count > 0; node = parents[node.Index]!)
            points[--count] = node.Point;
        return points;
    }
}
