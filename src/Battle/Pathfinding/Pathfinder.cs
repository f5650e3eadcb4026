namespace KelGameLogic;

/// <summary>Whether a way may lead through a node.</summary>
public delegate bool NodePredicate(GraphBlockers blockers, MapNode node);

/// <summary>
/// Finds the ways of the units round the walls. Every battle has its own, so that battles may run side by side on the
/// same grids.
/// </summary>
/// <param name="snapGoalToNearest">A goal outside all nodes stands for the nearest one.</param>
public sealed class Pathfinder(bool snapGoalToNearest = false)
{
    /// <summary>
    /// Ways keep so far from walls that a body gets round the corners. A unit that touches a wall still stands on an open cell
    /// or beside one.
    /// </summary>
    static readonly FInt wallMargin = (FInt)3 / 8;

    readonly AStarPathSearch search = new();
    readonly Dictionary<MapGraph, GraphBlockers> blockersByGraph = [];

    /// <summary>The way for a unit of some radius, or null. It starts and ends exactly at the points asked for.</summary>
    /// <param name="isOpen">Asked about every node in place of <see cref="IsWalkable"/>.</param>
    public MapPath? FindPath(MapGrid grid, MapPoint from, MapPoint to, FInt radius, NodePredicate? isOpen = null)
    {
        isOpen ??= IsWalkable;
        if (!grid.Contains(from) || !grid.Contains(to))
            return null;
        GraphBlockers blockers = BlockersOf(grid);
        MapNode? start = grid.NodeAt(from) ?? grid.NodeAtOrAround(from);
        MapNode? goal = snapGoalToNearest ? grid.NearestNode(to) : grid.NodeAt(to);
        if (start == null || goal == null || !isOpen(blockers, start) || !isOpen(blockers, goal))
            return null;
        if (isOpen == IsWalkable && !blockers.AreConnected(start, goal))
            return null;
        if (start == goal)
            return new([from, to], blockers);
        MapPoint[]? points = search.Search(grid, blockers, isOpen, start, goal, FInt.CeilToUInt(radius * grid.CellWidth));
        if (points == null)
            return null;
        points[0] = from;
        points[^1] = to;
        return new(points, blockers);
    }

    /// <summary>Neither a wall nor closed.</summary>
    public static bool IsWalkable(GraphBlockers blockers, MapNode node) =>
        MapGrid.IsWalkable(node.CellValue ?? 0) && !blockers.IsBlocked(node);

    /// <summary>Whether any way leads from one point to another, without looking for it.</summary>
    public bool HasWay(MapGrid grid, MapPoint from, MapPoint to) =>
        OpenNodeAt(grid, from) is { } start && grid.NodeAt(to) is { } goal && BlockersOf(grid).AreConnected(start, goal);

    /// <summary>
    /// The node of a unit's place. Whoever touches a wall may stand on a cell that it closes; then it is the nearest open one
    /// beside that.
    /// </summary>
    public MapNode? OpenNodeAt(MapGrid grid, MapPoint place)
    {
        if (!grid.CellOf(place, out int column, out int row)) return null;
        GraphBlockers blockers = BlockersOf(grid);
        if (grid.GetNode(column, row) is { } own && IsWalkable(blockers, own)) return own;
        MapNode? nearest = null;
        for (int i = 0; i < 9; i++)
        {
            if (grid.GetNode(column - 1 + i % 3, row - 1 + i / 3) is not { } node || !IsWalkable(blockers, node)) continue;
            if (nearest == null || node.Point.SqrDistance(place) < nearest.Point.SqrDistance(place)) nearest = node;
        }
        return nearest;
    }

    /// <summary>The straight way between two nodes when a corridor of half a cell's diagonal to each side is free.</summary>
    /// <remarks>Spare: for code.</remarks>
    public MapPath? DirectLineTest(MapGrid grid, MapNode start, MapNode goal)
    {
        FInt reach = new FVector(grid.CellWidth, grid.CellDepth).Length * FInt.Half;
        FVector from = start.Point, to = goal.Point;
        FVector side = FVector.PerpendicularClockwise((to - from).Normalized) * reach;
        return IsFree(grid, from + side, to + side, reach) && IsFree(grid, from - side, to - side, reach)
            ? new([from, to], BlockersOf(grid))
            : null;
    }

    /// <summary>Closes every node of the polygon's bounds that has a corner in the polygon.</summary>
    public void BlockPolygon(string name, MapGrid grid, IReadOnlyList<FVector> polygon)
    {
        if (FPolygon.GetBounds(polygon) is not { } bounds
            || !grid.CellOf(bounds.Min, out int firstColumn, out int firstRow)
            || !grid.CellOf(bounds.Max, out int lastColumn, out int lastRow))
            return;
        for (int row = firstRow; row <= lastRow; row++)
        {
            for (int column = firstColumn; column <= lastColumn; column++)
            {
                if (grid.GetNode(column, row) is { } node && HasCornerIn(polygon, node, grid.CellWidth / 2))
                    BlockersOf(grid).Add(name, node);
            }
        }
    }

    /// <summary>Closes the cells that a wall keeps units from.</summary>
    public void BlockWall(string name, MapGrid grid, IReadOnlyList<FVector> corners)
    {
        foreach (MapNode node in grid.Nodes)
        {
            if (IsClosedBy(corners, node.Point))
                BlockersOf(grid).Add(name, node);
        }
    }

    /// <summary>Whether a wall closes the cell around a point.</summary>
    public static bool IsClosedBy(IReadOnlyList<FVector> wall, FVector point) =>
        FPolygon.GetBounds(wall) is { } bounds
        && bounds.Min.x - wallMargin <= point.x && point.x <= bounds.Max.x + wallMargin
        && bounds.Min.y - wallMargin <= point.y && point.y <= bounds.Max.y + wallMargin
        && FVector.CircleIntersectsPolygon(point, wallMargin, wall);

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

    bool IsFree(MapGrid grid, FVector from, FVector to, FInt step)
    {
        foreach (FVector point in FGeometry.SamplePoints(step, from, to))
        {
            if (grid.NodeAt(point) is not { } node || BlockersOf(grid).IsBlocked(node))
                return false;
        }
        return true;
    }

    static bool HasCornerIn(IReadOnlyList<FVector> polygon, MapNode node, FInt half)
    {
        FInt left = node.Point.X - half, right = node.Point.X + half, low = node.Point.Y - half, high = node.Point.Y + half;
        return FPolygon.ContainsPoint(new(left, low), polygon, true) || FPolygon.ContainsPoint(new(right, low), polygon, true)
            || FPolygon.ContainsPoint(new(left, high), polygon, true) || FPolygon.ContainsPoint(new(right, high), polygon, true);
    }
}
