using System.Text.Json.Nodes;
using KelGameLogic;

namespace Vorsk.ContentBuild.Battle;

/// <summary>Cuts the ground of a level into cells, on which units find their ways round the walls.</summary>
static class LevelGround
{
    const int CellsPerUnit = 4, Wall = 1, Open = -1;

    /// <summary>
    /// Ways keep so far from walls that a body gets round the corners. A unit that touches a wall still stands on an open cell,
    /// since nobody finds a way to a closed one.
    /// </summary>
    static readonly FInt margin = (FInt)3 / 8;

    /// <summary>Walls that the script moves aren't part of the ground, which never changes.</summary>
    public static void AddTo(JsonObject document)
    {
        var level = MstDataMapper.ReadRecord<LevelData>(document.ToJsonString())!;
        var moved = level.Nodes.Values.OfType<LevelObstacleToggleData>().Select(node => node.ObstacleIndex).ToHashSet();
        ObstaclePoints[] walls = [.. level.Obstacles.Where((_, index) => !moved.Contains(index))];
        if (walls.Length == 0) return;

        int columns = level.MapWidth.ToInt() * CellsPerUnit, rows = level.MapHeight.ToInt() * CellsPerUnit;
        int[] cells = [.. Enumerable.Range(0, columns * rows).Select(cell => IsNearWall(Middle(cell % columns, columns), Middle(cell / columns, rows)) ? Wall : Open)];
        document["navgrid_columns"] = columns;
        document["navgrid_rows"] = rows;
        document["navgrid_grid"] = new JsonArray([.. CellCodec.EncodeCells(cells).Select(part => JsonValue.Create(part))]);

        bool IsNearWall(FInt x, FInt y) => walls.Any(wall => FVector.CircleIntersectsPolygon(new FVector(x, y), margin, wall.Points));

        static FInt Middle(int cell, int count) => (FInt)(2 * cell + 1 - count) / (2 * CellsPerUnit);
    }
}
