namespace KelGameLogic;

/// <summary>The ground of a level: a rectangle of equal cells with a node in the middle of every walkable one.</summary>
public sealed class MapGrid : MapGraph
{
    readonly MapNode?[] cells;

    /// <param name="values">By rows, from the low edge: 1 and more is a wall, else the clearance as 0 or less. Cells without a
    /// value have no node.</param>
    public MapGrid(MapPoint centre, FInt width, FInt depth, int columns, int rows, ReadOnlySpan<int> values)
        : base(centre, width, width / columns)
    {
        Columns = columns;
        Rows = rows;
        CellDepth = depth / rows;
        MinCorner = new(centre.X - width / 2, centre.Y - depth / 2);
        MaxCorner = new(centre.X + width / 2, centre.Y + depth / 2);
        cells = new MapNode?[columns * rows];
        AddNodes(values.Length > cells.Length ? values[..cells.Length] : values);
        LinkNodes();
    }

    public int Columns { get; }
    public int Rows { get; }

    public FInt CellDepth { get; }
    public MapPoint MinCorner { get; }
    public MapPoint MaxCorner { get; }

    /// <summary>Set as long as nobody has taken note of the grid and of the values that cells were given since.</summary>
    public bool Changed { get; set; } = true;

    public static bool IsWalkable(int value) => value < 1;

    /// <summary>The number of a cell, or -1 outside the grid.</summary>
    public int KeyOf(int column, int row) =>
        (uint)column < (uint)Columns && (uint)row < (uint)Rows ? column + row * Columns : -1;

    public bool CellOfKey(int key, out int column, out int row)
    {
        bool inside = (uint)key < (uint)cells.Length;
        (row, column) = inside ? Math.DivRem(key, Columns) : default;
        return inside;
    }

    public MapNode? GetNode(int key) => (uint)key < (uint)cells.Length ? cells[key] : null;
    public MapNode? GetNode(int column, int row) => GetNode(KeyOf(column, row));

    /// <summary>Gives a cell that has a node another value, for all battles on this ground. Paths found before stay.</summary>
    public void SetCellData(int key, int value)
    {
        if (GetNode(key) is not { } node || node.CellValue == value) return;
        node.CellValue = value;
        Changed = true;
        Revision++;
    }

    public void SetCellData(int column, int row, int value) => SetCellData(KeyOf(column, row), value);

    public MapPoint CellCenter(int column, int row) => new(
        MinCorner.X + column * CellWidth + CellWidth / 2,
        MinCorner.Y + row * CellDepth + CellDepth / 2);

    /// <summary>The cell of a point. The far edges of the grid belong to its last cells.</summary>
    public bool CellOf(MapPoint point, out int column, out int row)
    {
        column = row = 0;
        if (!Contains(point))
            return false;
        column = point.X == MaxCorner.X ? Columns - 1 : ((point.X - MinCorner.X) / CellWidth).ToInt();
        row = point.Y == MaxCorner.Y ? Rows - 1 : ((point.Y - MinCorner.Y) / CellDepth).ToInt();
        return true;
    }

    public override bool Contains(MapPoint point) =>
        MinCorner.X <= point.X && point.X <= MaxCorner.X && MinCorner.Y <= point.Y && point.Y <= MaxCorner.Y;

    public override MapNode? NodeAt(MapPoint point) => CellOf(point, out int column, out int row) ? GetNode(column, row) : null;

    public override bool NodeContains(MapNode node, MapPoint point) =>
        CellOf(node.Point, out int column, out int row) && CellOf(point, out int otherColumn, out int otherRow)
        && column == otherColumn && row == otherRow;

    /// <summary>Whether a cell covers a point: its low edges belong to it, its high edges don't.</summary>
    public bool CellContains(MapNode node, MapPoint point)
    {
        FInt left = node.Point.X - CellWidth * FInt.Half, low = node.Point.Y - CellDepth * FInt.Half;
        return left <= point.X && point.X < left + CellWidth && low <= point.Y && point.Y < low + CellDepth;
    }

    void AddNodes(ReadOnlySpan<int> values)
    {
        for (int key = 0; key < values.Length; key++)
        {
            if (IsWalkable(values[key]))
                Add(cells[key] = new(CellCenter(key % Columns, key / Columns), values[key]));
        }
    }

    /// <summary>
    /// Links are made both ways from the lower key, so they stand at every node in the order NW, N, NE, W, E, S, SW, SE.
    /// </summary>
    void LinkNodes()
    {
        for (int key = 0; key < cells.Length; key++)
        {
            if (cells[key] is not { } node)
                continue;
            CellOfKey(key, out int column, out int row);
            Link(node, MapDirection.E, column + 1, row);
            Link(node, MapDirection.S, column, row + 1);
            Link(node, MapDirection.SW, column - 1, row + 1);
            Link(node, MapDirection.SE, column + 1, row + 1);
        }
    }

    void Link(MapNode node, MapDirection direction, int column, int row)
    {
        if (GetNode(column, row) is not { } neighbour)
            return;
        FInt cost = node.Point.SqrDistance(neighbour.Point);
        node.AddLink(direction, neighbour, cost);
        neighbour.AddLink(MapNode.Opposite(direction), node, cost);
    }
}
