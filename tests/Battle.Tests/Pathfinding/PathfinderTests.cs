/*
 * Checks Pathfinder on small maps drawn as text. Grid turns the drawing into a MapGrid, Find gives
 * the centre of a marked cell, and CellAt turns path points back into "column,row" so that
 * expected ways can be read against the drawing. Besides plain searches, the tests cover nodes
 * closed under a key by cell, point, wall or polygon. Such closings belong to the pathfinder
 * together with a grid, and they decide whether ways are found and whether earlier paths are
 * stale.
 */
namespace KelGameLogic.Tests;

public sealed class PathfinderTests
{
    readonly Pathfinder pathfinder = new();

    /// <summary>
    /// Ways over cells of size 1 whose first row lies lowest: from a to b, '#' for walls, '.' for cells without clearance.
    /// </summary>
    [Theory]
    [InlineData("a..|...|..b", 0, "0,0 1,1 2,2")]
    [InlineData("a#b|.#.|...", 0, "0,0 0,1 1,2 2,1 2,0")]
    [InlineData("..#..|a.#.b|..#..|.....", 0, "0,1 1,2 2,3 3,2 4,1")]
    [InlineData("a#b|.#.|.#.", 0, null)]
    [InlineData("#a.b", 0, "1,0 2,0 3,0")]
    [InlineData("a.-|-.-|--b", 1, "0,0 0,1 1,2 2,2")]
    [InlineData("a-b", 2, null)]
    public void TheWayLeadsRoundTheWalls(string map, int radius, string? cells)
    {
        string[] rows = map.Split('|');
        MapGrid grid = Grid(rows);
        // A body of radius 1 can't use cells of value 0, so in the sixth map it goes round the
        // dots by 0,1 and 1,2. Value -1 isn't enough for radius 2, so the last map has no way.
        MapPath? path = pathfinder.FindPath(grid, Find(grid, rows, 'a'), Find(grid, rows, 'b'), radius);
        Assert.Equal(cells, path == null
            ? null : string.Join(' ', Enumerable.Range(0, path.Count).Select(i => CellAt(grid, path[i]))));
    }

    /// <summary>The straight way leads through the second cell of the middle row.</summary>
    [Fact]
    public void WhoeverAsksCanSayThroughWhichNodesAWayLeads()
    {
        MapGrid grid = Grid("...", "...", "...");
        MapPoint from = grid.CellCenter(0, 1), to = grid.CellCenter(2, 1);
        MapNode middle = grid.GetNode(1, 1)!;
        Assert.Same(middle, Through());
        Assert.NotSame(middle, Through((_, node) => node != middle));
        // The goal has to pass the predicate too, so refusing it leaves no way.
        Assert.Null(pathfinder.FindPath(grid, from, to, 0, (_, node) => node.Point != to));

        pathfinder.BlockCell("gate", grid, 1, 1);
        Assert.NotSame(middle, Through());
        // A predicate given by the caller takes the place of the check for closed nodes, so this
        // way leads through the shut gate.
        Assert.Same(middle, Through((_, _) => true));
        pathfinder.Unblock("gate", grid);
        // From here on the cell itself is a wall, which stays after the gate has been unblocked.
        grid.SetCellData(1, 1, 1);
        Assert.NotSame(middle, Through());
        grid.SetCellData(2, 1, 1);
        Assert.Null(pathfinder.FindPath(grid, from, to, 0));

        // The ends lie two columns apart, so the second point of the path is the node in between.
        MapNode Through(NodePredicate? isOpen = null) => grid.NodeAt(pathfinder.FindPath(grid, from, to, 0, isOpen)![1])!;
    }

    [Fact]
    public void AWayStartsAndEndsAtThePointsAskedFor()
    {
        MapGrid grid = Grid("....", "#...");
        MapPoint inWall = new(FInt.FromDouble(-1.75), FInt.FromDouble(0.25)),
            to = new(FInt.FromDouble(1.75), FInt.FromDouble(0.75));
        // A start inside a wall is accepted, and the path keeps the exact points asked for instead
        // of the centres of their cells.
        MapPath path = pathfinder.FindPath(grid, inWall, to, 0)!;
        Assert.Equal((inWall, to), (path[0], path[path.Count - 1]));

        MapPoint near = new(FInt.FromDouble(1.25), FInt.FromDouble(0.5));
        // Both points lie in one cell, and the path still has a start and an end.
        Assert.Equal(2, pathfinder.FindPath(grid, near, to, 0)!.Count);
        // A goal inside a wall is refused unless the pathfinder was made to snap it to the nearest
        // node.
        Assert.Null(pathfinder.FindPath(grid, to, inWall, 0));
        Assert.NotNull(new Pathfinder(snapGoalToNearest: true).FindPath(grid, to, inWall, 0));
        // x = 3 lies outside the grid, which ends at 2, so there is no start node.
        Assert.Null(pathfinder.FindPath(grid, new(3, 0), to, 0));
    }

    [Fact]
    public void ClosedNodesOpenAgainAndMakePathsStale()
    {
        MapGrid grid = Grid("...");
        MapPoint from = grid.CellCenter(0, 0), to = grid.CellCenter(2, 0);
        MapPath path = pathfinder.FindPath(grid, from, to, 0)!;
        // Both calls close the same node under the same key. The closings are counted, so it takes
        // two Unblock calls to open it, yet the node is listed once.
        pathfinder.BlockPoint("gate", grid, grid.CellCenter(1, 0));
        pathfinder.BlockCell("gate", grid, 1, 0);
        Assert.True(path.Stale);
        Assert.Equal([grid.GetNode(1)!], pathfinder.NodesBlockedBy("gate", grid));

        pathfinder.Unblock("gate", grid);
        Assert.Null(pathfinder.FindPath(grid, from, to, 0));
        Assert.False(pathfinder.HasWay(grid, from, to));
        pathfinder.Unblock("gate", grid);
        Assert.True(pathfinder.HasWay(grid, from, to));
        Assert.False(pathfinder.FindPath(grid, from, to, 0)!.Stale);

        // A battle that goes back to before the gate shut finds its old path as it was.
        Assert.False(path.Stale);
    }

    [Fact]
    public void AWallClosesTheCellsThatItKeepsABodyFrom()
    {
        MapGrid grid = Grid("....", "....", "....", "....");
        // The bar fills y from -0.2 to 0. Centres of row 1 are 0.3 away from it and get closed,
        // while those of row 2 are 0.5 away and stay open.
        pathfinder.BlockWall("bar", grid, [new(-2, FInt.FromDouble(-0.2)), new(2, FInt.FromDouble(-0.2)), new(2, 0), new(-2, 0)]);
        Assert.Equal("0,1 1,1 2,1 3,1",
            string.Join(' ', pathfinder.NodesBlockedBy("bar", grid).Select(node => CellAt(grid, node.Point))));
    }

    [Fact]
    public void APolygonClosesTheCellsThatHaveACornerInIt()
    {
        MapGrid grid = Grid("....", "....", "....", "....");
        FVector[] square = [new(FInt.FromDouble(-0.5), -1), new(FInt.FromDouble(0.5), -1), new(FInt.FromDouble(0.5), 1),
            new(FInt.FromDouble(-0.5), 1)];
        // The cell corners that matter lie at x = 0. The one at (0, 1) on the top edge counts and
        // closes row 3 as well, but (0, -1) on the bottom edge leaves row 0 open.
        pathfinder.BlockPolygon("rock", grid, square);
        Assert.Equal("1,1 2,1 1,2 2,2 1,3 2,3",
            string.Join(' ', pathfinder.NodesBlockedBy("rock", grid).Select(node => CellAt(grid, node.Point))));
    }

    /// <summary>
    /// The rows on both sides have to be free as well: a single row fails, and so does one wall
    /// beside the line.
    /// </summary>
    [Theory]
    [InlineData("a....b", null)]
    [InlineData("......|a....b|......", "0,1 5,1")]
    [InlineData("......|a....b|...#..", null)]
    public void AStraightWayNeedsRoomOnBothSides(string map, string? cells)
    {
        string[] rows = map.Split('|');
        MapGrid grid = Grid(rows);
        MapPath? path = pathfinder.DirectLineTest(grid, grid.NodeAt(Find(grid, rows, 'a'))!, grid.NodeAt(Find(grid, rows, 'b'))!);
        Assert.Equal(cells, path == null ? null : $"{CellAt(grid, path[0])} {CellAt(grid, path[1])}");
    }

    /// <summary>
    /// Cells are 1 by 1 and centred on the origin as a whole. Letters and '-' become -1, a walkable
    /// cell with some clearance. The rows need equal lengths, because they are joined into one
    /// array.
    /// </summary>
    static MapGrid Grid(params string[] rows) => new(
        FVector.Zero, rows[0].Length, rows.Length, rows[0].Length, rows.Length,
        string.Concat(rows).Select(cell => cell switch { '#' => 1, '.' => 0, _ => -1 }).ToArray());

    static MapPoint Find(MapGrid grid, string[] rows, char mark)
    {
        int row = Array.FindIndex(rows, text => text.Contains(mark));
        return grid.CellCenter(rows[row].IndexOf(mark), row);
    }

    static string CellAt(MapGrid grid, MapPoint point)
    {
        // The check keeps a point outside the grid from being reported as a cell.
        Assert.True(grid.CellOf(point, out int column, out int row));
        return $"{column},{row}";
    }
}
