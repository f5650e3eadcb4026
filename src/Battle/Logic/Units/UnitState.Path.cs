namespace KelGameLogic;

/// <summary>The way that a unit follows round the walls, over many steps.</summary>
public abstract partial class UnitState
{
    MapPath? path;
    int waypointIndex = -1;

    /// <summary>How near to a waypoint is near enough.</summary>
    FInt arrivalTolerance;

    /// <summary>Where the path was to lead.</summary>
    FVector pathGoal;

    /// <summary>The last step in which the unit kept to its path.</summary>
    uint pathStep;

    /// <summary>A wall stands between the unit and the one it chases, so it follows a path.</summary>
    [Dump] public bool DidLostLineOfSight { get; set; }
    [Dump] public uint LostLineOfSightTag { get; set; }

    /// <summary>Steps until the unit looks again whether the wall is gone.</summary>
    [Dump("RemainingTagNumToLOSCheck")] public int StepsToSightCheck { get; set; }

    public bool HasPath => path != null;

    /// <summary>The point to walk to next; null without a path or at its end.</summary>
    public FVector? CurrentWaypoint => path != null && (uint)waypointIndex < (uint)path.Count ? path[waypointIndex] : null;

    /// <summary>The unit stands at the end of its path, or has been there and was moved away.</summary>
    public bool IsPathFinished => path != null && (waypointIndex >= path.Count || IsWaypointReached(path.Count - 1));

    /// <summary>Whether the unit began the step at the point that it walks to.</summary>
    public bool IsCurrentWaypointReached => CurrentWaypoint != null && IsWaypointReached(waypointIndex);

    /// <summary>A unit that is sent to another place looks for a new path.</summary>
    public void UpdatePathToPoint(GameState state, FVector target)
    {
        if (pathGoal != target) ClearPath();
        UpdatePath(state, target, FInt.Zero);
    }

    /// <summary>
    /// Keeps to the path while it leads on, else looks for one to the target. Whoever has done something else meanwhile may
    /// have come to the other side of a wall.
    /// </summary>
    public void UpdatePath(GameState state, FVector target, FInt radius)
    {
        arrivalTolerance = FInt.Max(FInt.Zero, radius);
        if (path == null || path.Stale || IsPathFinished || state.Tag > pathStep + 1)
        {
            ClearPath();
            SearchPath(state, target, radius);
        }
        pathStep = state.Tag;
        if (IsCurrentWaypointReached) waypointIndex++;
    }

    void SearchPath(GameState state, FVector target, FInt radius)
    {
        if (state.Mission.Level.Grid is not { } grid) return;
        var pathfinder = state.Logic.Pathfinder;
        // Who has landed on a wall walks down from it first.
        var start = pathfinder.OpenNodeAt(grid, Position.Start) ?? grid.NearestNode(Position.Start);
        if (start == null || pathfinder.OpenNodeAt(grid, target) is not { } goal) return;
        var found = pathfinder.FindPath(grid, PlaceOn(start, Position.Start, grid), PlaceOn(goal, target, grid), radius);
        if (MapPath.IsNullOrEmpty(found)) return;
        path = found;
        pathGoal = target;
        waypointIndex = 0;
    }

    static MapPoint PlaceOn(MapNode node, MapPoint place, MapGrid grid) => grid.NodeContains(node, place) ? place : node.Point;

    /// <summary>The unit has gone as near to its waypoint as the walls let it.</summary>
    public void PassWaypoint()
    {
        if (waypointIndex + 1 < path!.Count) waypointIndex++;
    }

    public void ClearPath()
    {
        path = null;
        waypointIndex = -1;
        arrivalTolerance = FInt.Zero;
    }

    bool IsWaypointReached(int index) => path![index].Distance(Position.Start) <= FInt.Epsilon + arrivalTolerance;
}
