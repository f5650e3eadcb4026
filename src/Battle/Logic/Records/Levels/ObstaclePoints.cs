namespace KelGameLogic;

/// <summary>A named polygon of a level: a wall, or an area that the level watches.</summary>
[Shared]
public sealed class ObstaclePoints
{
    [StorageKey("name")] public string Name { get; init; } = "";
    [StorageKey("level_obstacle_origin")] public FVector Origin { get; init; }
    [StorageKey("level_obstacle_points")] public FVector[] Points { get; init; } = [];

    /// <summary>How the wall begins. Whether it stands now is known to the <see cref="MissionState"/>.</summary>
    [StorageKey("level_obstacle_toggle")] public ObstacleToggle InitialToggle { get; init; }

    public override string ToString() => Name;
}

/// <summary>Any other value counts as <see cref="Off"/>.</summary>
public enum ObstacleToggle
{
    On = 0,
    Off = 1,
}
