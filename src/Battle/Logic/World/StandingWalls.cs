namespace KelGameLogic;

/// <summary>
/// Closes for ways what walls cover as a step begins: gates that are shut, and what heroes have put up. All follows from the
/// worlds of the battle, so a step that runs again finds the same ways.
/// </summary>
sealed class StandingWalls(Pathfinder pathfinder)
{
    /// <summary>
    /// Those of the level by their place in it, others by their objects' ids, which are higher. A wall of several pieces is here
    /// once for each, as each closes cells that have to be opened again.
    /// </summary>
    readonly List<uint> standing = [];

    MapGrid? ground;

    /// <param name="mission">The mission in the step that begins.</param>
    /// <param name="before">The world before it: it has all that was put up.</param>
    public void Follow(MissionState mission, GameState before)
    {
        var level = mission.Level;
        for (int i = standing.Count - 1; i >= 0; i--)
            if (level.Grid != ground || !Stands(standing[i], mission, before)) Open(i);
        ground = level.Grid;
        if (ground == null) return;

        for (int i = 0; i < level.Obstacles.Length; i++)
            if (mission.IsObstacleStanding(i) && !standing.Contains((uint)i)) Close((uint)i, level.Obstacles[i].Points);
        for (int i = 0; i < before.PlacedObstacles.Count; i++)
        {
            uint id = before.PlacedObstacles.Keys[i];
            if (standing.Contains(id) || !Stands(id, mission, before)) continue;
            foreach (var polygon in before.PlacedObstacles.Values[i].Polygons) Close(id, polygon);
        }
    }

    static bool Stands(uint wall, MissionState mission, GameState before) =>
        wall < mission.Level.Obstacles.Length
            ? mission.IsObstacleStanding((int)wall)
            : before.PlacedObstacles.ContainsKey(wall) && before.Find(wall) is { Ended: false };

    void Close(uint wall, IReadOnlyList<FVector> corners)
    {
        standing.Add(wall);
        pathfinder.BlockWall(NameOf(wall), ground!, corners);
    }

    void Open(int index)
    {
        pathfinder.Unblock(NameOf(standing[index]), ground!);
        standing.RemoveAt(index);
    }

    static string NameOf(uint wall) => $"wall {wall}";
}
