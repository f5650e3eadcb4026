using System.Numerics;
using KelGameLogic;

namespace Vorsk.Client;

/// <summary>Where the blow is going to land that a mark on the ground announces.</summary>
public static class WarnedArea
{
    public static HitArea? Of(IndicatorEntityState mark, GameState state)
    {
        if (mark.Running is not IndicatorState running || state.Find(running.Context.SourceId) is not { } striker) return null;
        var area = HitArea.Ahead(running.Owner.Setup, striker, running.Context, state);
        return area is { Form: GroundForm.Rectangle } way && striker is UnitState { Running.Innermost: CastState cast } runner
            && cast.Data.NextState is SelfCollideParentStateData charge
            ? WayOf(charge, runner, way, running.Context, state) : area;
    }

    /// <summary>Walls and the border of the field end a charge, and who runs to a place, not in a direction, stops there.</summary>
    static HitArea WayOf(SelfCollideParentStateData charge, UnitState runner, HitArea way, in ActionContext cause, GameState state)
    {
        float body = way.Breadth / 2, length = way.Reach - body;
        if (charge.Inner is MoveWithSpeedStateData)
            length = Math.Min(length, Vector3.Distance(way.Origin, cause.TargetPoint(state).OnGround()));
        var goal = (way.Origin + way.Direction * length).OnField();
        var end = ChargePreview.EndOf(charge, runner, goal, cause.LevelIndex, state).OnGround();
        float reach = Vector3.Dot(end - way.Origin, way.Direction) + body;
        return way with { Reach = Math.Max(way.Breadth, reach), IsCharge = true };
    }
}
