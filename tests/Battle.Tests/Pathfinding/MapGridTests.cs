/*
 * Checks MapGrid, which turns an array of cell values into linked nodes, and the MapGraph, MapNode
 * and MapPath types around it. Cells are stored row by row, and row 0 has the lowest y. A cell of
 * value 1 gets no node, while zero and negative values do. The order of links, their costs and the
 * borders of cells are pinned because searches build on them.
 */
namespace KelGameLogic.Tests;

public sealed class MapGridTests
{
    [Fact]
    public void LinksFollowTheOrderThatThePathsDependOn()
    {
        MapGrid open = new(FVector.Zero, 10, 6, 5, 3, new int[15]);
        Assert.Equal("NW N NE W E S SW SE", Directions(open.GetNode(2, 1)));
        // Cells are 2 wide, and the costs are squared distances: 4 straight and 4 + 4 = 8 across a
        // corner.
        Assert.Equal((4, 4, 8), (
            (int)open.GetNode(0)!.LinkCost(MapDirection.E),
            (int)open.GetNode(0)!.LinkCost(MapDirection.S),
            (int)open.GetNode(0)!.LinkCost(MapDirection.SE)));
        // N leads to the row before, which row 0 lacks, and a missing link costs MaxValue.
        Assert.Equal(FInt.MaxValue, open.GetNode(0)!.LinkCost(MapDirection.N));

        MapGrid walled = new(FVector.Zero, 3, 2, 3, 2, [0, 1, 0, 0, 0, 0]);
        Assert.Null(walled.GetNode(1));
        // The wall lies to the N of this cell. The diagonals on both sides of it stay, so ways may
        // cut past a wall's corner.
        Assert.Equal("NW NE W E", Directions(walled.GetNode(4)));
    }

    /// <summary>
    /// The grid has 6 cells: with 4 values the last two stay without nodes, and with 8 the surplus
    /// is ignored.
    /// </summary>
    [Theory]
    [InlineData(4, 4)]
    [InlineData(8, 6)]
    public void CellsWithoutAValueHaveNoNode(int values, int nodes) =>
        Assert.Equal(nodes, new MapGrid(FVector.Zero, 3, 2, 3, 2, new int[values]).Nodes.Count);

    [Fact]
    public void CellsCanBeGivenAnotherValue()
    {
        MapGrid grid = new(FVector.Zero, 3, 1, 3, 1, [-1, 1, -1]);
        Assert.True(grid.Changed);
        grid.Changed = false;
        // None of these three counts as a change: the value is the same, the cell is a wall
        // without a node, or the column lies outside.
        grid.SetCellData(0, -1);
        grid.SetCellData(1, 0, -1);
        grid.SetCellData(3, 0, -1);
        Assert.Equal((false, null), (grid.Changed, grid.GetNode(1)));

        grid.SetCellData(2, 0, -4);
        Assert.Equal((true, -4), (grid.Changed, grid.GetNode(2)!.CellValue));
    }

    [Fact]
    public void TheEdgesBelongToTheGrid()
    {
        MapGrid grid = new(FVector.Zero, 10, 6, 5, 3, new int[15]);
        Assert.Equal(new(-4, -2), grid.CellCenter(0, 0));
        // The outer edge still belongs to the last cell, though one Epsilon farther there is no
        // node.
        Assert.Same(grid.GetNode(4, 2), grid.NodeAt(new(5, 3)));
        Assert.Same(grid.GetNode(0, 0), grid.NodeAt(new(-5, -3)));
        Assert.Null(grid.NodeAt(new(5 + FInt.Epsilon, 3)));
        Assert.Null(grid.NodeAt(new(-5 - FInt.Epsilon, 3)));

        MapNode node = grid.GetNode(1, 1)!;
        // A single cell owns its lower corner but not its upper one, so neighbouring cells don't
        // both claim a shared border.
        Assert.True(grid.CellContains(node, new(-3, -1)));
        Assert.False(grid.CellContains(node, new(-1, 1)));
    }

    [Fact]
    public void AGraphCanBeBuiltAndChangedByHand()
    {
        MapGraph graph = new(FVector.Zero, 10, 2);
        MapNode node = new(new(-3, 1)), other = new(new(1, 0));
        graph.Add(node);
        node.AddLink(MapDirection.E, other, 16);
        // A direction that already has a link keeps it, so the cost below is still 16.
        node.AddLink(MapDirection.E, node, 0);
        // Linking to a node doesn't add it to the graph.
        Assert.Equal((true, false, 16), (graph.HasNode(node), graph.HasNode(other), (int)node.LinkCost(MapDirection.E)));
        node.RemoveLink(MapDirection.E);
        // Removing a link that is already gone does nothing.
        node.RemoveLink(MapDirection.E);
        Assert.Empty(node.Links);
        Assert.Equal((4, 5), ((int)node.Point.ChebyshevDistance(other.Point), (int)node.Point.ManhattanDistance(other.Point)));
        Assert.Equal("-3,1 -> 1,0", new MapPath([node.Point, other.Point]).ToText());
    }

    static string Directions(MapNode? node) => string.Join(' ', node!.Links.Select(link => link.Direction));
}
