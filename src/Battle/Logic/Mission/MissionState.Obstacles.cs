namespace KelGameLogic;

public sealed partial class MissionState
{
    /// <summary>What the scripts have changed, by level and number of the obstacle.</summary>
    readonly StepMap<(int Level, int Obstacle), int> obstacleToggles = new();

    /// <summary>Whether an obstacle of the running level blocks the way.</summary>
    public bool IsObstacleStanding(int index) =>
        (obstacleToggles.TryGet((LevelIndex, index), out int toggle) ? toggle : Level.Obstacles[index].InitialToggle) == 0;

    /// <param name="index">The number of the obstacle in the running level; others are ignored.</param>
    /// <param name="toggle">0 puts the obstacle up, anything else takes it away.</param>
    public void ToggleObstacle(int index, int toggle)
    {
        if ((uint)index < (uint)Level.Obstacles.Length) obstacleToggles.Set((LevelIndex, index), toggle);
    }
}
