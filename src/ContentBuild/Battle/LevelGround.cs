using System.Text.Json.Nodes;
using KelGameLogic;

namespace Vorsk.ContentBuild.Battle;

/// <summary>Cuts the ground of a level into cells, on which units find their ways round the walls.</summary>
static class LevelGround
{
    const int CellsPerUnit = 2;
    const int Wall = 1;

    /// <summary>Walls that the script moves aren't part of the ground, since it never changes.</summary>
    public static void AddTo(JsonObject document)
    {
        var level = MstDataMapper.ReadRecord<LevelData>(document.ToJsonString())!;
        var moved = level.Nodes.Values.OfType<LevelObstacleToggleData>().Select(node => node.ObstacleIndex).ToHashSet();
        ObstaclePoints[] walls = [.. level.Obstacles.Where((_, index) => !moved.Contains(index))];
        if (walls.Length == 0) return;

        int columns = level.MapWidth.ToInt() * CellsPerUnit, rows = level.MapHeight.ToInt() * CellsPerUnit;
        var cells = new int[columns * rows];
        for (int i = 0; i < cells.Length; i++) cells[i] = walls.Any(wall => Covers(wall, i % columns, i / columns)) ? Wall : 0;
        document["navgrid_columns"] = columns;
        document["navgrid_rows"] = rows;
        document["navgrid_grid"] = new JsonArray([.. CellCodec.EncodeCells(AddClearance(cells, columns)).Select(part => JsonValue.Create(part))]);

        bool Covers(ObstaclePoints wall, int column, int row) =>
            FVector.CircleIntersectsPolygon(CentreOf(column, row), (FInt)1 / (2 * CellsPerUnit) - FInt.Epsilon, wall.Points);

        FVector CentreOf(int column, int row) => new(Along(column, columns), Along(row, rows));

        static FInt Along(int cell, int count) => (FInt)(2 * cell + 1 - count) / (2 * CellsPerUnit);
    }

    /// <summary>Gives each free cell the number of cells to the next wall, as a negative number.</summary>
    static int[] AddClearance(int[] cells, int columns)
    {
        var result = (int[])cells.Clone();
        for (int i = 0; i < cells.Length; i++)
            if (cells[i] != Wall)
                result[i] = -Enumerable.Range(0, cells.Length).Where(other => cells[other] == Wall)
                    .Min(wall => Math.Max(Math.Abs(wall % columns - i % columns), Math.Abs(wall / columns - i / columns)));
        return result;
    }
}
