namespace KelGameLogic;

/// <summary>
/// Finds the ways of the units round the walls. Every battle has its own, so that battles may run side by side on the
/// same grids.
/// </summary>
/// <param name="snapGoalToNearest">A goal outside all nodes stands for the nearest one.</param>
public sealed class Pathfinder(bool snapGoalToNearest = false)
{
    readonly AStarPathSearch search = new();
    readonly Dictionary<MapGraph, GraphBlockers> blockersByGraph = [];

    /// <summary>The way for a unit of some radius, or null. It starts and ends exactly at the points asked for.</summary>
    public MapPath? FindPath(MapGrid grid, MapPoint from, MapPoint to, FInt radius)
    {
        if (!grid.Contains(from) || !grid.Contains(to))
            return null;
        GraphBlockers blockers = BlockersOf(grid);
        MapNode? start = grid.NodeAt(from) ?? grid.NodeAtOrAround(from);
        MapNode? goal = snapGoalToNearest ? grid.NearestNode(to) : grid.NodeAt(to);
        if (start == null || goal == null || blockers.IsBlocked(start) || blockers.IsBlocked(goal))
            return null;
        if (start == goal)
            return new([from, to], blockers);
        MapPoint[]? points = search.Search(grid, blockers, start, goal, FInt.CeilToUInt(radius * grid.CellWidth));
        if (points == null)
            return null;
        points[0] = from;
        points[^1] = to;
        return new(points, blockers);
    }

    public void BlockPoint(string name, MapGrid grid, MapPoint point)
    {
        if (grid.CellOf(point, out int column, out int row))
            BlockCell(name, grid, column, row);
    }

    public void BlockCell(string name, MapGrid grid, int column, int row)
    {
        if (grid.GetNode(column, row) is { } node)
            BlockersOf(grid).Add(name, node);
    }

    public void Unblock(string name, MapGraph graph) => BlockersOf(graph).Remove(name);

    public List<MapNode> NodesBlockedBy(string name, MapGraph graph) => BlockersOf(graph).NodesBlockedBy(name);

    GraphBlockers BlockersOf(MapGraph graph)
    {
        if (!blockersByGraph.TryGetValue(graph, out GraphBlockers? blockers))
            blockersByGraph.Add(graph, blockers = new(graph));
        return blockers;
    }
}
