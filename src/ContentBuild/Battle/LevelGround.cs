using System.Text.Json.Nodes;
using KelGameLogic;

namespace Vorsk.ContentBuild.Battle;

/// <summary>Cuts the ground of a level into cells, on which units find their ways round the walls.</summary>
sealed class LevelGround
{
    const int CellsPerUnit = 4, Wall = 1, Open = -1;

    /// <summary>
    /// Ways keep so far from walls that a body gets round the corners. A unit that touches a wall still stands on an open cell,
    /// since nobody finds a way to a closed one.
    /// </summary>
    static readonly FInt margin = (FInt)3 / 8;

    readonly int columns, rows;
    int[] cells;

    LevelGround(LevelData level)
    {
        columns = level.MapWidth.ToInt() * CellsPerUnit;
        rows = level.MapHeight.ToInt() * CellsPerUnit;
        cells = [.. Enumerable.Repeat(Open, columns * rows)];
        var moved = level.Nodes.Values.OfType<LevelObstacleToggleData>().Select(node => node.ObstacleIndex).ToHashSet();
        for (int i = 0; i < level.Obstacles.Length; i++) Close(level.Obstacles[i], isMoved: moved.Contains(i));
    }

    public static void AddTo(JsonObject document)
    {
        var ground = new LevelGround(MstDataMapper.ReadRecord<LevelData>(document.ToJsonString())!);
        if (!ground.cells.Contains(Wall)) return;
        document["navgrid_columns"] = ground.columns;
        document["navgrid_rows"] = ground.rows;
        document["navgrid_grid"] = new JsonArray([.. CellCodec.EncodeCells(ground.cells).Select(part => JsonValue.Create(part))]);
    }

    /// <summary>
    /// The ground never changes. So ways lead round a wall that the script takes away, also when it is gone; only where there is
    /// no way round it, they lead through.
    /// </summary>
    void Close(ObstaclePoints wall, bool isMoved)
    {
        int[] closed = [.. cells.Select((cell, i) =>
            FVector.CircleIntersectsPolygon(CentreOf(i), margin, wall.Points) ? Wall : cell)];
        if (!isMoved || IsInOnePiece(closed)) cells = closed;
    }

    FVector CentreOf(int cell) => new(Along(cell % columns, columns), Along(cell / columns, rows));

    static FInt Along(int cell, int count) => (FInt)(2 * cell + 1 - count) / (2 * CellsPerUnit);

    bool IsInOnePiece(int[] ground)
    {
        var reached = new HashSet<int>();
        var next = new Stack<int>([Array.IndexOf(ground, Open)]);
        while (next.TryPop(out int cell))
        {
            if (ground[cell] == Wall || !reached.Add(cell)) continue;
            int column = cell % columns, row = cell / columns;
            if (column > 0) next.Push(cell - 1);
            if (column < columns - 1) next.Push(cell + 1);
            if (row > 0) next.Push(cell - columns);
            if (row < rows - 1) next.Push(cell + columns);
        }
        return reached.Count == ground.Count(cell => cell == Open);
    }
}
