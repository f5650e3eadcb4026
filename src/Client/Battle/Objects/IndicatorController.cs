using System.Numerics;
using KelGameLogic;

namespace Vorsk.Client;

/// <summary>Shows where a skill is going to land, and how soon.</summary>
public sealed class IndicatorController : ClientObjectStateController
{
    /// <summary>A blow over a larger area, or with a longer warning, sounds dangerous.</summary>
    const float GreatReach = 3, GreatSeconds = 1.2f;

    GroundMark? mark;
    IndicatorPhases phases;
    HitArea? area;
    uint strikerId;

    protected override void Begin(EntityState item, GameState state)
    {
        mark = Battle.Marks.Add(IsFriend ? MarkColors.Own : MarkColors.Danger);
        area = null;
        OnStep(item, state);
        if (IsFriend || area is not { } place) return;
        var data = ((IndicatorEntity)LogicController!).Data;
        bool isGreat = place.Reach > GreatReach && (data.AppearTime + data.FillTime) / 1000f > GreatSeconds;
        if (isGreat) Battle.Play("warning-great");
        else Battle.PlayRarely("warning");
    }

    protected override void OnStep(EntityState item, GameState state)
    {
        if (item.Running is not IndicatorState running) return;
        strikerId = running.Context.SourceId;
        var data = running.Owner.Data;
        phases = IndicatorPhases.Of(data.AppearTime, data.FillTime, running.DurationSteps);
        if (state.Find(running.Context.SourceId) is not { } source
            || HitArea.Ahead(running.Owner.Setup, source, running.Context, state) is not { } ahead) return;
        var charge = ChargeOf(source);
        // Who has set off leaves the mark behind.
        if (charge == null && area is { IsCharge: true }) return;
        area = ahead.Form == GroundForm.Rectangle && charge != null
            ? WayOfCharge(UpToAim(ahead, charge, running.Context.TargetPoint(state)), state.Mission.Map) : ahead;
    }

    static SelfCollideParentStateData? ChargeOf(EntityState striker) =>
        (striker.Running?.Innermost as CastState)?.Data.NextState as SelfCollideParentStateData;

    /// <summary>Who runs to a place, and not in a direction, stops there.</summary>
    static HitArea UpToAim(HitArea way, SelfCollideParentStateData charge, FVector aim) =>
        charge.Inner is not MoveWithSpeedStateData ? way
        : way with { Reach = Math.Min(way.Reach, Vector3.Distance(way.Origin, aim.OnGround()) + charge.SweepWidth.ToFloat() / 2) };

    /// <summary>The border of the field ends a charge.</summary>
    static HitArea WayOfCharge(HitArea way, BattleMap map)
    {
        var start = way.Origin.OnField();
        var end = map.ClampToMap(start, (way.Origin + way.Direction * way.Reach).OnField(), FInt.Zero);
        return way with { Reach = Math.Max(way.Breadth, FVector.Distance(start, end).ToFloat()), IsCharge = true };
    }

    internal override void OnFrame(EntityState item, GameState state, float fraction)
    {
        if (mark == null || area is not { } place) return;
        var (grown, filled) = phases.At(state.Tag - item.Running!.StartStep + fraction);
        mark.Show(place, grown, filled);
        if (!IsFriend) Striker?.Brace(filled < 1 ? filled : 0);
        if (filled < 1) return;
        mark.End();
        mark = null;
    }

    UnitController? Striker => Battle.FindUnit(strikerId);

    internal override void Leave()
    {
        if (mark != null) Striker?.Brace(0);
        mark?.End(0.12f);
        mark = null;
        Release();
    }
}
