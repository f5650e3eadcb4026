using System.Numerics;
using KelGameLogic;

namespace Vorsk.Client;

/// <summary>Points from the edge of the screen, or rather of its own rectangle, to the fighters who are out of sight.</summary>
public sealed class OffScreenIndicator : InterfaceComponent, IBattleView
{
    readonly List<OffScreenMark> marks = [];

    public Template? CreepTemplate { get; set; }
    public Template? BossTemplate { get; set; }
    /// <summary>For the heroes of other players.</summary>
    public Template? IndicatorTemplate { get; set; }

    /// <summary>How far out the marks are: 1 for the very edge.</summary>
    public float DistanceFromEdge { get; set; } = 0.9f;

    /// <summary>The share of the screen's height at its lower edge that is left to the player's hands.</summary>
    public float BottomAxisYOffset { get; set; } = 0.17f;

    /// <summary>Width and height at the upper left that are left to the hero's icons in a lying window.</summary>
    public Vector2 Corner { get; set; }

    void IBattleView.OnFrame(GameState state, float fraction)
    {
        if (ClientManager.Instance?.CurrentSelectedHeroState is not { } hero || MapSingleton.Instance is not { } map) return;
        foreach (var mark in marks) mark.IsWanted = false;
        if (state.Mission.IsLevelRunning)
            foreach (var item in state.Objects)
                if (item is UnitState { IsDead: false, IsUnselected: false } unit && TemplateFor(unit, hero) is { } template)
                    Point(unit, hero, template, map, fraction);
        foreach (var mark in marks) mark.Object.ActiveSelf = mark.IsWanted;
    }

    void IBattleView.End()
    {
        foreach (var mark in marks) mark.Object.ActiveSelf = false;
    }

    Template? TemplateFor(UnitState unit, HeroState hero) => unit switch
    {
        HeroState => unit.TeamId == hero.TeamId && unit.PlayerId != hero.PlayerId ? IndicatorTemplate : null,
        _ when unit.TeamId == hero.TeamId => null,
        _ => unit.TypeFlag() == ObjectTypeFlag.Boss ? BossTemplate : CreepTemplate,
    };

    void Point(UnitState unit, HeroState hero, Template template, MapSingleton map, float fraction)
    {
        var place = unit.Position.OnGround(fraction);
        if (EdgePoint(map.GameplayCamera.ToViewport(map.GetWorldPos(place))) is not { } edge) return;
        var mark = MarkFor(unit, template);
        mark.IsWanted = true;
        mark.Rect.AnchoredPosition = BelowCorner((edge - new Vector2(0.5f)) * Rect.Size * DistanceFromEdge, Rect.Size);
        var way = place - hero.Position.OnGround(fraction);
        mark.Turn(MathF.Atan2(way.Z, way.X) * 180 / MathF.PI);
    }

    /// <summary>Where the way from the middle of the screen to a point beyond it meets the edge; null for a point on the screen.</summary>
    /// <param name="seen">0 to 1 across the screen; z is the distance in front of the camera.</param>
    internal Vector2? EdgePoint(Vector3 seen)
    {
        if (seen is { X: >= 0 and <= 1, Y: >= 0 and <= 1 }) return null;
        if (seen.Z < 0) seen = Vector3.One - seen;
        var way = new Vector2(seen.X, seen.Y) - new Vector2(0.5f);
        float farthest = Math.Max(MathF.Abs(way.X), MathF.Abs(way.Y));
        var edge = farthest > 0 ? way / (2 * farthest) + new Vector2(0.5f) : new(0.5f, 0);
        if (edge.Y < BottomAxisYOffset) edge.Y += BottomAxisYOffset;
        return edge;
    }

    /// <param name="place">From the middle of the rectangle.</param>
    internal Vector2 BelowCorner(Vector2 place, Vector2 size)
    {
        bool isLying = size.X > size.Y;
        if (isLying && place.X < Corner.X - size.X / 2) place.Y = Math.Min(place.Y, size.Y / 2 - Corner.Y);
        return place;
    }

    /// <summary>The unit's own mark, or one of the same kind that is free.</summary>
    OffScreenMark MarkFor(UnitState unit, Template template)
    {
        OffScreenMark? free = null;
        foreach (var mark in marks)
        {
            if (mark.UnitId == unit.Id) return mark;
            if (!mark.IsWanted && !mark.Object.ActiveSelf && mark.Template == template) free = mark;
        }
        if (free == null) marks.Add(free = template.Create(Object).Get<OffScreenMark>()!);
        free.Show(unit, template);
        return free;
    }
}
