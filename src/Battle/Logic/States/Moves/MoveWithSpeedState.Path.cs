namespace KelGameLogic;

/// <summary>Ways round the walls.</summary>
public partial class MoveWithSpeedState
{
    /// <summary>Steps between two looks whether the walls still hide the target.</summary>
    const int StepsBetweenLooks = 20;

    /// <summary>A wall that the way touches at a smaller angle than this cosine stands for doesn't block it.</summary>
    static FInt GrazingCosine => FInt.FromRaw(3277);

    FVector Goal(FVector point, UnitState walker) =>
        Context.TowardsTarget ? point : walker.Position.Start + (walker.Position.Start - point);

    /// <summary>Where no way can be looked for, walkers go straight on. Elsewhere they stay when there is none.</summary>
    static bool HasGround(GameState state) => state.Mission.Level.Grid != null;

    StateInstance? FollowPath(UnitState walker, GameState state)
    {
        if (walker.IsPathFinished) return LeavePath(walker, state);
        // Beside a wall the point may be too narrow for the walker.
        var waypoint = walker.GoAlongWalls(walker.CurrentWaypoint!.Value, walker.CurrentWaypoint.Value, state);
        var way = waypoint - walker.Position.Start;
        var speed = SpeedPerStep(state);
        if (way.SqrLength > speed * speed) return Walk(way.Normalized, speed, walker, state);
        walker.MoveTo(waypoint, way.Normalized);
        walker.PassWaypoint();
        return GoOn(state);
    }

    /// <summary>Follows a path to a unit behind walls.</summary>
    StateInstance? FollowPathAfter(UnitState target, UnitState walker, GameState state)
    {
        if (walker.IsPathFinished) return LeavePath(walker, state);
        var way = walker.CurrentWaypoint!.Value - walker.Position.Start;
        var speed = SpeedPerStep(state);
        var contact = ContactDistance(walker, target);
        Distance = way.Length;
        if (way.SqrLength > FInt.Square(speed + contact)) return Walk(way.Normalized, speed, walker, state);
        // Stops short of the target, but never goes back for it.
        if (walker.IsCurrentWaypointReached && !PassesThroughUnits) speed = Distance = FInt.Max(FInt.Zero, Distance - contact);
        walker.MoveTo(walker.Position.Start + way.Normalized * speed, way.Normalized);
        return GoOn(state);
    }

    StateInstance? LeavePath(UnitState walker, GameState state)
    {
        walker.ClearPath();
        return Finish(state);
    }

    /// <summary>Looks from time to time whether the walls still hide the target.</summary>
    static bool SeesAgain(UnitState target, UnitState walker, GameState state)
    {
        if (walker.StepsToSightCheck >= 1)
        {
            walker.StepsToSightCheck--;
            return false;
        }
        if (!IsInSight(target, walker, state))
        {
            walker.StepsToSightCheck = StepsBetweenLooks;
            return false;
        }
        walker.DidLostLineOfSight = false;
        walker.LostLineOfSightTag = 0;
        walker.ClearPath();
        return true;
    }

    /// <summary>A wall ahead sends the walker along a path, from the next step on.</summary>
    static void LookForWalls(UnitState walker, FVector direction, FInt speed, GameState state)
    {
        FInt radius = walker.CollisionRadius;
        FVector position = walker.Position.Start, half = direction * (2 * radius + speed) / 2;
        foreach (ref readonly var wall in state.Space.ObstaclesInRange(position + half, radius + half.Length))
        {
            if (!IsTouched(wall, position, position + direction * radius, radius)) continue;
            if (FInt.Abs(FVector.Dot(direction, wall.Direction)) > GrazingCosine) continue;
            walker.DidLostLineOfSight = true;
            walker.LostLineOfSightTag = state.Tag;
            walker.StepsToSightCheck = StepsBetweenLooks;
            return;
        }
    }

    static bool IsInSight(UnitState target, UnitState walker, GameState state)
    {
        FVector position = walker.Position.Start, half = (target.Position.Start - position) / 2;
        foreach (ref readonly var wall in state.Space.ObstaclesInRange(position + half, walker.CollisionRadius + half.Length))
            if (IsTouched(wall, position, target.Position.Start, walker.CollisionRadius)) return false;
        return true;
    }

    static bool IsTouched(in ObstacleEdge wall, FVector from, FVector to, FInt radius) =>
        CollisionGeometry.SweepCircleAgainstSegment(from, to, radius, wall.Start, wall.End, out _);
}
