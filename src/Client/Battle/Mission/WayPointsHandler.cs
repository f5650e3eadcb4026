using System.Numerics;
using KelGameLogic;

namespace Vorsk.Client;

/// <summary>Lays the levels of a mission out one behind the other, each with its land.</summary>
public sealed class WayPointsHandler : Component
{
    readonly List<SceneObject> wayPoints = [];

    /// <summary>From each level to the next, farther than any camera sees.</summary>
    public Vector3 Offset { get; set; } = new(0, 0, -1000);

    /// <summary>For levels that name none.</summary>
    public ArenaTheme? Theme { get; set; }

    public SceneObject GetWayPoint(int level) => wayPoints[level];

    /// <summary>The heroes come to this level. The land of the next one is drawn while they fight there.</summary>
    public void Enter(int level)
    {
        if (level > 0) ArenaOf(level - 1).ForgetGround();
        if (level + 1 < wayPoints.Count) ArenaOf(level + 1).PrepareGround();
    }

    public void Init(MissionEntity mission, MissionLook look)
    {
        foreach (var old in wayPoints) old.Destroy();
        wayPoints.Clear();
        for (int i = 0; i < mission.Levels.Length; i++) wayPoints.Add(CreateLevel(i, mission.Levels[i], look.Level(i)));
        ArenaOf(0).PrepareGround();
    }

    Arena ArenaOf(int level) => wayPoints[level].GetInChildren<Arena>()!;

    SceneObject CreateLevel(int index, LevelData level, LevelLook look)
    {
        var wayPoint = new SceneObject($"waypoint_{index}", Object);
        wayPoint.Transform.LocalPosition = Offset * index;
        var terrain = new SceneObject("Terrain", wayPoint);
        terrain.Transform.LocalPosition = level.PositionOffset.OnGround();
        terrain.Add<Arena>(arena =>
        {
            (arena.Width, arena.Depth) = (level.MapWidth.ToFloat(), level.MapHeight.ToFloat());
            (arena.Theme, arena.Plan, arena.Corner) = (look.Theme ?? Theme, look.Plan, LevelObstacles.CornerOf(level));
            (arena.Seed, arena.Sign) = ((int)level.Id, look.Sign);
        });
        look.Surroundings?.Create(terrain);
        look.Weather?.Create(terrain);
        return wayPoint;
    }
}
