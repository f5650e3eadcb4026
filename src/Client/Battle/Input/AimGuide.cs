using System.Numerics;
using KelGameLogic;

namespace Vorsk.Client;

/// <summary>Marks the ground where the action that is being aimed will land.</summary>
sealed class AimGuide
{
    const float FadeSeconds = 0.1f;

    readonly List<HitArea> areas = [];
    readonly List<GroundMark> shown = [];
    GroundMarks? marks;
    PlayerActionData command = PlayerActionData.Empty;

    /// <summary>Every frame of the aim.</summary>
    /// <param name="entry">The state that the action will begin with.</param>
    /// <param name="aim">In the space of the map's models.</param>
    /// <param name="target">Whom the action is aimed at, if not at the ground.</param>
    public void Show(ActionStateData? entry, GameState state, HeroState hero, ActionData action, float fraction, Vector3 aim,
        UnitState? target = null)
    {
        // Records measure from where the hero was when the step began; on the screen he has gone on since.
        var gone = hero.Position.OnGround(fraction) - hero.Position.Start.OnGround();
        areas.Clear();
        if (command.ActionId != action.ActionId || command.OwnerId != hero.Id)
            command = new(state.Logic.Data, action.ActionId, hero.Id, hero.PlayerId, 0, default, state.Tag);
        new AimWalk(state, hero, command, areas).Follow(entry, (aim - gone).OnField(), target);
        if (marks == null && MapSingleton.Instance is { } map)
            marks = new SceneObject("Aim", map.ModelContainer).Add<GroundMarks>();
        if (marks == null) return;
        for (int i = 0; i < areas.Count; i++)
        {
            if (i == shown.Count) shown.Add(marks.Add(MarkColors.Own));
            shown[i].Show(areas[i] with { Origin = areas[i].Origin + gone });
        }
        Clear(areas.Count);
    }

    /// <param name="keep">So many marks stay.</param>
    public void Clear(int keep = 0)
    {
        for (int i = keep; i < shown.Count; i++) shown[i].End(FadeSeconds);
        if (shown.Count > keep) shown.RemoveRange(keep, shown.Count - keep);
    }
}
