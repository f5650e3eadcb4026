namespace KelGameLogic;

public sealed partial class MissionState
{
    /// <summary>What the scripts have changed, by level and number of the obstacle.</summary>
    readonly StepMap<(int Level, int Obstacle), ObstacleToggle> obstacleToggles = new();

    /// <summary>Whether an obstacle of the running level blocks the way.</summary>
    public bool IsObstacleStanding(int index) =>
        (obstacleToggles.TryGet((LevelIndex, index), out ObstacleToggle toggle) ? toggle : Level.Obstacles[index].InitialToggle)
        == ObstacleToggle.On;

    /// <param name="index">The number of the obstacle in the running level; others are ignored.</param>
    public void ToggleObstacle(int index, ObstacleToggle toggle)
    {
        if ((uint)index < (uint)Level.Obstacles.Length) obstacleToggles.Set((LevelIndex, index), toggle);
    }
}
