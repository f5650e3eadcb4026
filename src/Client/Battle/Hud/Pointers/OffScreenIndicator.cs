using System.Numerics;
using KelGameLogic;

namespace Vorsk.Client;

/// <summary>
/// Points to the fighters who are out of sight, from those parts of the screen's rim that a HUD layout leaves free. Marks that
/// would crowd each other are one mark with a number.
/// </summary>
public sealed class OffScreenIndicator : InterfaceComponent, IBattleView
{
    /// <summary>Who has a mark of his own joins others later than he would leave them, so that marks don't flicker.</summary>
    const float Loyalty = 0.75f;

    /// <summary>From the middle of a mark to a foe in sight.</summary>
    const float Clear = 150;

    /// <summary>How far along the rim a mark looks for a free place, in steps.</summary>
    const int Steps = 4;

    readonly List<OffScreenMark> marks = [];

    /// <summary>Where foes are in sight: in this frame, and in the one before, by which marks choose their places.</summary>
    List<Vector2> inSight = [], seenBefore = [];
    bool hasBoss;

    public Template? CreepTemplate { get; set; }
    public Template? BossTemplate { get; set; }
    /// <summary>For the heroes of other players.</summary>
    public Template? IndicatorTemplate { get; set; }

    /// <summary>Lines, or thin areas, on which the middles of marks may be. They are children of this object.</summary>
    public List<RectTransform> FreeRim { get; set; } = [];

    /// <summary>One of them, over which the bar of a boss lies while there is one.</summary>
    public RectTransform? BossRim { get; set; }

    /// <summary>
    /// Where controls hide the field: who stands behind them is as good as out of sight. Children of this object too.
    /// </summary>
    public List<RectTransform> Covered { get; set; } = [];

    /// <summary>Marks keep so far apart.</summary>
    public float Gap { get; set; } = 200;

    void IBattleView.OnFrame(GameState state, float fraction)
    {
        if (!Running || state.OwnHero() is not { } hero || MapSingleton.Instance is not { } map) return;
        foreach (var mark in marks) mark.Units = 0;
        hasBoss = BossWatch.Find(state) is not null;
        (inSight, seenBefore) = (seenBefore, inSight);
        inSight.Clear();
        if (state.Mission.IsLevelRunning)
        {
            // Whoever comes first is shown; no boss hides in a crowd.
            PointToAll(BossTemplate, state, hero, map, fraction);
            PointToAll(CreepTemplate, state, hero, map, fraction);
            PointToAll(IndicatorTemplate, state, hero, map, fraction);
        }
        foreach (var mark in marks) mark.Refresh();
    }

    void IBattleView.End()
    {
        foreach (var mark in marks) mark.Object.ActiveSelf = false;
    }

    void PointToAll(Template? template, GameState state, HeroState hero, MapSingleton map, float fraction)
    {
        if (template == null) return;
        foreach (var item in state.Objects)
        {
            if (item is not UnitState { IsDead: false, IsUnselected: false } unit
                || TemplateFor(unit, hero) != template) continue;
            var place = unit.Position.OnGround(fraction);
            var seen = map.GameplayCamera.ToViewport(map.GetWorldPos(place));
            if (IsSeen(seen))
            {
                inSight.Add(FromViewport(new(seen.X, seen.Y)));
                continue;
            }
            var way = place - hero.Position.OnGround(fraction);
            Point(unit, template, ClearOf(seenBefore, FromViewport(EdgePoint(seen))), MathF.Atan2(way.Z, way.X));
        }
    }

    Template? TemplateFor(UnitState unit, HeroState hero) => unit switch
    {
        HeroState => unit.TeamId == hero.TeamId && unit.PlayerId != hero.PlayerId ? IndicatorTemplate : null,
        _ when unit.TeamId == hero.TeamId => null,
        _ => unit.TypeFlag() == ObjectTypeFlag.Boss ? BossTemplate : CreepTemplate,
    };

    void Point(UnitState unit, Template template, Vector2 place, float angle)
    {
        OffScreenMark? own = null, free = null;
        foreach (var mark in marks)
        {
            if (mark.UnitId == unit.Id) own = mark;
            else if (mark is { Units: 0, Object.ActiveSelf: false } && mark.Template == template) free = mark;
        }
        float gap = own is { Object.ActiveSelf: true } ? Gap * Loyalty : Gap;
        foreach (var mark in marks)
        {
            if (mark.Units == 0 || Vector2.Distance(mark.Place, place) >= gap) continue;
            mark.Units++;
            return;
        }
        own ??= free;
        if (own == null) marks.Add(own = template.Create(Object).Get<OffScreenMark>()!);
        own.Show(unit, template, place, angle);
    }

    Vector2 FromViewport(Vector2 seen) => Rect.FromScreen(seen * Interface.Screen);

    /// <param name="seen">0 to 1 across the screen; z is the distance in front of the camera.</param>
    internal bool IsSeen(Vector3 seen)
    {
        if (seen is not { X: >= 0 and <= 1, Y: >= 0 and <= 1, Z: > 0 }) return false;
        var place = FromViewport(new(seen.X, seen.Y));
        foreach (var part in Covered)
            if (Nearest(part, place) == place) return false;
        return true;
    }

    /// <summary>Where the way from the middle of the screen to a point, and beyond it, meets the edge.</summary>
    static Vector2 EdgePoint(Vector3 seen)
    {
        if (seen.Z < 0) seen = Vector3.One - seen;
        var way = new Vector2(seen.X, seen.Y) - new Vector2(0.5f);
        float farthest = Math.Max(MathF.Abs(way.X), MathF.Abs(way.Y));
        return farthest > 0 ? way / (2 * farthest) + new Vector2(0.5f) : new(0.5f, 0);
    }

    /// <summary>
    /// The nearest place for a mark at which it covers none of these; just the nearest if there is no such place close by.
    /// </summary>
    internal Vector2 ClearOf(List<Vector2> taken, Vector2 edge)
    {
        var nearest = OnFreeRim(edge);
        for (int step = 0; step <= Steps; step++)
            foreach (var way in (ReadOnlySpan<Vector2>)[Vector2.UnitX, -Vector2.UnitX, Vector2.UnitY, -Vector2.UnitY])
            {
                var place = OnFreeRim(nearest + way * (step * Clear));
                if (IsClearOf(taken, place)) return place;
            }
        return nearest;
    }

    static bool IsClearOf(List<Vector2> taken, Vector2 place)
    {
        foreach (var other in taken)
            if (Vector2.DistanceSquared(place, other) < Clear * Clear) return false;
        return true;
    }

    /// <summary>The nearest place for a mark.</summary>
    internal Vector2 OnFreeRim(Vector2 edge)
    {
        var nearest = edge;
        float least = float.MaxValue;
        foreach (var part in FreeRim)
        {
            if (hasBoss && part == BossRim) continue;
            var place = Nearest(part, edge);
            float distance = Vector2.DistanceSquared(edge, place);
            if (distance < least) (nearest, least) = (place, distance);
        }
        return nearest;
    }

    static Vector2 Nearest(RectTransform part, Vector2 place)
    {
        var origin = new Vector2(part.LocalPosition.X, part.LocalPosition.Y);
        return Vector2.Clamp(place, origin + part.Rect.Min, origin + part.Rect.Max);
    }
}
