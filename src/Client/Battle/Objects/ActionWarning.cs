using KelGameLogic;

namespace Vorsk.Client;

/// <summary>
/// Marks the ground where a unit's action is going to strike, for actions whose records put no mark of their own there. The marks
/// stay for as long as the action feeds them.
/// </summary>
sealed class ActionWarning
{
    readonly List<GroundMark> marks = [];

    public void Show(UnitState unit, GameState state, float fraction, BattleActors battle)
    {
        // Whatever turns its owner strikes all the time; the mark is always full.
        var (setups, filled) = unit.Running switch
        {
            CastState cast => (cast.Data.EndSetups, StepProgress.Of(cast, state.Tag, fraction)),
            RotateState turn => (turn.Data.TickSetups, 1),
            _ => ([], 0f),
        };
        int count = 0;
        foreach (var setup in setups)
            if (HitArea.Ahead(setup, unit, ((ActionStateInstance)unit.Running!).Context, state) is { } area)
                MarkAt(count++, unit, battle).Show(area, 1, filled);
        End(count);
    }

    /// <param name="from">The marks before this one stay.</param>
    public void End(int from = 0)
    {
        while (marks.Count > from)
        {
            marks[^1].End();
            marks.RemoveAt(marks.Count - 1);
        }
    }

    GroundMark MarkAt(int index, UnitState unit, BattleActors battle)
    {
        if (index == marks.Count) marks.Add(battle.Marks.Add(unit.TeamId == battle.TeamId ? MarkColors.Own : MarkColors.Danger));
        return marks[index];
    }
}
