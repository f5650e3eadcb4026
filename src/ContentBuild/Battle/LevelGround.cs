using System.Text.Json.Nodes;
using KelGameLogic;

namespace Vorsk.ContentBuild.Battle;

/// <summary>Cuts the ground of a level into cells, on which units find their ways round the walls.</summary>
sealed class LevelGround
{
    const int CellsPerUnit = 4, Wall = 1, Open = -1;

    readonly int columns, rows;
    readonly int[] cells;

    LevelGround(LevelData level)
    {
        columns = level.MapWidth.ToInt() * CellsPerUnit;
        rows = level.MapHeight.ToInt() * CellsPerUnit;
        // Each battle closes and opens the cells of gates by itself.
        var gates = level.Nodes.Values.OfType<LevelObstacleToggleData>().Select(node => node.ObstacleIndex).ToHashSet();
        FVector[][] walls = [.. level.Obstacles.Where((_, index) => !gates.Contains(index)).Select(wall => wall.Points)];
        cells = [.. Enumerable.Range(0, columns * rows)
            .Select(cell => Array.Exists(walls, wall => Pathfinder.IsClosedBy(wall, CentreOf(cell))) ? Wall : Open)];
    }

    /// <summary>Where nothing is in the way, nobody needs a ground to find one.</summary>
    public static void AddTo(JsonObject document)
    {
        var level = MstDataMapper.ReadRecord<LevelData>(document.ToJsonString())!;
        if (level.Obstacles.Length == 0) return;
        var ground = new LevelGround(level);
        document["navgrid_columns"] = ground.columns;
        document["navgrid_rows"] = ground.rows;
        document["navgrid_grid"] = new JsonArray([.. CellCodec.EncodeCells(ground.cells).Select(part => JsonValue.Create(part))]);
    }

    FVector CentreOf(int cell) => new(Along(cell % columns, columns), Along(cell / columns, rows));

    static FInt Along(int cell, int count) => (FInt)(2 * cell + 1 - count) / (2 * CellsPerUnit);
}
