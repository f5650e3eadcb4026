namespace KelGameLogic;

/// <summary>A named polygon of a level: a wall, or an area that the level watches.</summary>
[Shared]
public sealed class ObstaclePoints
{
    ObstacleEdge[]? edges;

    [StorageKey("name")] public string Name { get; init; } = "";
    [StorageKey("level_obstacle_origin")] public FVector Origin { get; init; }
    [StorageKey("level_obstacle_points")] public FVector[] Points { get; init; } = [];

    /// <summary>
    /// 0 when the wall stands from the start. Whether it stands now is known to the <see cref="MissionState"/>.
    /// </summary>
    [StorageKey("level_obstacle_toggle")] public int InitialToggle { get; init; }

    public ObstacleEdge[] Edges => edges ??= ObstacleEdge.Around(Points);

    public override string ToString() => Name;
}
