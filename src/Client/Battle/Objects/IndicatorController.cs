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
        // Who has set off leaves the mark behind.
        if (WarnedArea.Of((IndicatorEntityState)item, state) is { } ahead && (ahead.IsCharge || area is not { IsCharge: true }))
            area = ahead;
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
