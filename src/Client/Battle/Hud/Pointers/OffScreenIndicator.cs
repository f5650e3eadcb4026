using System.Numerics;
using KelGameLogic;

namespace Vorsk.Client;

/// <summary>Points to each fighter who is out of sight, from those parts of the screen's rim that a HUD layout leaves free.</summary>
public sealed class OffScreenIndicator : InterfaceComponent, IBattleView
{
    /// <summary>By the fighters' ids.</summary>
    readonly Dictionary<uint, OffScreenMark> marks = [];
    bool hasBoss;

    BattleActors? Actors => field ??= Scene.Get<BattleActors>();

    public Template? CreepTemplate { get; set; }
    public Template? BossTemplate { get; set; }
    /// <summary>For the heroes of other players.</summary>
    public Template? IndicatorTemplate { get; set; }

    /// <summary>The arrow of each mark turns to its fighter.</summary>
    public bool IndicatorFaceEnemy { get; set; } = true;

    /// <summary>Lines, or thin areas, on which the middles of marks may be. They are children of this object.</summary>
    public List<RectTransform> FreeRim { get; set; } = [];

    /// <summary>One of them, over which the bar of a boss lies while there is one.</summary>
    public RectTransform? BossRim { get; set; }

    void IBattleView.OnFrame(GameState state, float fraction)
    {
        if (!Running || state.OwnHero() is not { } hero || MapSingleton.Instance is not { } map) return;
        hasBoss = BossWatch.Find(state) is not null;
        foreach (var (id, mark) in marks)
        {
            if (TemplateFor(state.Find(id), hero) is not null) continue;
            mark.Object.Destroy();
            marks.Remove(id);
        }
        foreach (var item in state.Objects)
        {
            if (TemplateFor(item, hero) is not { } template) continue;
            if (!marks.TryGetValue(item.Id, out var mark))
            {
                marks.Add(item.Id, mark = template.Create(Object).Get<OffScreenMark>()!);
                mark.Begin((UnitState)item);
            }
            var place = item.Position.OnGround(fraction);
            var seen = map.GameplayCamera.ToViewport(map.GetWorldPos(place));
            mark.Object.ActiveSelf = state.Mission.IsLevelRunning && !IsSeen(seen);
            var way = place - hero.Position.OnGround(fraction);
            mark.Point(OnFreeRim(Rect.FromScreen(EdgePoint(seen) * Interface.Screen)),
                IndicatorFaceEnemy ? MathF.Atan2(way.Z, way.X) : 0);
        }
    }

    void IBattleView.End()
    {
        foreach (var mark in marks.Values) mark.Object.Destroy();
        marks.Clear();
    }

    Template? TemplateFor(EntityState? item, HeroState hero) => item switch
    {
        not UnitState { IsDead: false, IsUnselected: false } => null,
        _ when Actors?.FindUnit(item.Id) is not { Look.HideFromOffScreenIndicator: false } => null,
        HeroState other => other.TeamId == hero.TeamId && other.PlayerId != hero.PlayerId ? IndicatorTemplate : null,
        _ when item.TeamId == hero.TeamId => null,
        _ => item.TypeFlag() == ObjectTypeFlag.Boss ? BossTemplate : CreepTemplate,
    };

    /// <param name="seen">0 to 1 across the screen.</param>
    internal static bool IsSeen(Vector3 seen) => seen is { X: >= 0 and <= 1, Y: >= 0 and <= 1 };

    /// <summary>Where the way from the middle of the screen to a point, and beyond it, meets the edge.</summary>
    static Vector2 EdgePoint(Vector3 seen)
    {
        if (seen.Z < 0) seen = Vector3.One - seen;
        var way = new Vector2(seen.X, seen.Y) - new Vector2(0.5f);
        float farthest = Math.Max(MathF.Abs(way.X), MathF.Abs(way.Y));
        return farthest > 0 ? way / (2 * farthest) + new Vector2(0.5f) : new(0.5f, 0);
    }

    /// <summary>The nearest place for a mark.</summary>
    internal Vector2 OnFreeRim(Vector2 edge)
    {
        var nearest = edge;
        float least = float.MaxValue;
        foreach (var part in FreeRim)
        {
            if (hasBoss && part == BossRim) continue;
            var origin = new Vector2(part.LocalPosition.X, part.LocalPosition.Y);
            var place = Vector2.Clamp(edge, origin + part.Rect.Min, origin + part.Rect.Max);
            float distance = Vector2.DistanceSquared(edge, place);
            if (distance < least) (nearest, least) = (place, distance);
        }
        return nearest;
    }
}
