namespace KelGameLogic;

/// <summary>Tells those who are warned of a charge how far it comes.</summary>
public static class ChargePreview
{
    static readonly FInt usualStep = FInt.Half;

    /// <summary>Where walls or the border of the field stop the runner.</summary>
    /// <param name="goal">Where it would come on an empty field.</param>
    public static FVector EndOf(SelfCollideParentStateData charge, UnitState runner, FVector goal, int level, GameState state)
    {
        var move = FindMove(charge, out var wallCheck);
        bool crossesWalls = move is MoveStateData { CollisionFlags: var flags } && (flags & CollisionFlags.Grid) != 0;
        var place = runner.Position.End;
        var way = (goal - place).Normalize(out var left);
        for (var step = StepOf(move, level); left > 0; left -= step)
        {
            var next = place + way * FInt.Min(step, left);
            if (!crossesWalls) next = runner.GoAlongWalls(place, next, state);
            place = state.Mission.Map.ClampToMap(place, next, runner.CollisionRadius);
            if (wallCheck != null && IsAtWall(place, wallCheck.WallRadius, state)) break;
        }
        return place;
    }

    /// <param name="wallCheck">What ends the charge at a wall; null if it runs along walls.</param>
    static ActionStateData? FindMove(SelfCollideParentStateData charge, out SelfCollideParentStateData? wallCheck)
    {
        wallCheck = null;
        ActionStateData? move = charge;
        for (; move is SelfCollideParentStateData check; move = check.Inner)
            if (check.StopsOnHit && check.Targets.Has(TargetKind.Grid)) wallCheck = check;
        return move;
    }

    static FInt StepOf(ActionStateData? move, int level)
    {
        var step = move switch
        {
            DirectionMoveStateData dash => dash.SpeedPerStepForLevel(level),
            MoveWithSpeedStateData run => GameLogicFacade.PerStep(run.Speed),
            _ => usualStep,
        };
        return step > 0 ? step : usualStep;
    }

    static bool IsAtWall(FVector place, FInt radius, GameState state) =>
        !state.Mission.Map.IsInsideMap(place, radius) || state.Space.ObstaclesInRange(place, radius).Length > 0;
}
