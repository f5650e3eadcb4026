using KelGameLogic;

namespace Vorsk.Client;

/// <summary>Shows the obstacles of the running level as long as they block the way.</summary>
sealed class LevelObstacles(PropModel? usual, BattleEffects effects, Template? dust)
{
    readonly List<SceneObject> barricades = [];

    /// <summary>Puts up those of another level, below its terrain.</summary>
    public void Show(LevelData level, LevelLook look, SceneObject terrain)
    {
        foreach (var old in barricades) old.Destroy();
        barricades.Clear();
        for (int i = 0; i < level.Obstacles.Length; i++)
        {
            var piece = look.Obstacles.Count == 0 ? usual : look.Obstacles[Math.Min(i, look.Obstacles.Count - 1)];
            barricades.Add(new SceneObject(level.Obstacles[i].Name, terrain));
            barricades[i].Add<Barricade>(barricade => barricade.Obstacle = Cover(level.Obstacles[i], piece));
        }
    }

    public void Update(MissionState mission)
    {
        for (int i = 0; i < barricades.Count; i++)
        {
            bool stands = mission.IsObstacleStanding(i);
            if (stands == barricades[i].ActiveSelf) continue;
            barricades[i].ActiveSelf = stands;
            effects.Play(dust, barricades[i].Get<Barricade>()!.Obstacle!.At.OnGround());
        }
    }

    /// <summary>
    /// How much the corners of the field are cut off: there is a triangle in each, which the arena shows itself.
    /// </summary>
    public static float CornerOf(LevelData level)
    {
        if (Array.Find(level.Obstacles, IsCorner) is not { } corner) return 0;
        var (low, high) = FieldPoints.Bounds(corner.Points);
        return high.X - low.X;
    }

    static bool IsCorner(ObstaclePoints obstacle) => obstacle.Points.Length == 3;

    static Obstacle Cover(ObstaclePoints obstacle, PropModel? piece)
    {
        var (low, high) = FieldPoints.Bounds(obstacle.Points);
        return new Obstacle { At = (low + high) / 2, Size = high - low, Piece = IsCorner(obstacle) ? null : piece };
    }
}
