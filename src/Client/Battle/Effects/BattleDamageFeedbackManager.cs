using System.Numerics;
using KelGameLogic;

namespace Vorsk.Client;

/// <summary>Shows numbers and words over units. Newer ones are drawn over older ones, and make room for them.</summary>
public sealed class BattleDamageFeedbackManager : Component, IBattleView
{
    /// <summary>Where a number goes if its place is taken, in widths to the right and heights upwards.</summary>
    static readonly Vector2[] Slots =
    [
        new(0, 0), new(1, 0), new(-1, 0), new(0, 1), new(1, 1), new(-1, 1), new(0, 2), new(1, 2), new(-1, 2),
        new(0, 3), new(1, 3), new(-1, 3),
    ];

    /// <summary>The room for the name and the health of the player's hero, and how far above the bar its middle is.</summary>
    static readonly Vector2 HeroBar = new(1.9f, 0.75f);
    const float AboveBar = 0.15f;

    readonly List<DamageFeedback> shown = [];
    readonly DamageObject?[] styles = new DamageObject?[Enum.GetValues<DAMAGE_TYPE>().Length];
    int currentSortOrder;
    UnitHealthBars? bars;
    Vector3? heroBar;

    /// <summary>Of several entries for one type the first counts; a type without any shows nothing.</summary>
    public List<DamageObject> DamageObjects { get; set; } = [];

    /// <summary>The size of all numbers in a window that is higher than wide: more of the field is seen there.</summary>
    public float PortraitScale { get; set; } = 0.85f;

    public bool IsPaused { get; private set; }

    Pooler Pool => field ??= Object.Add<Pooler>(static pool => pool.Init(0, Make));

    public void Begin(GameLogicFacade logic) => bars = Scene.Get<UnitHealthBars>();

    public void OnFrame(GameState state, float fraction) => heroBar =
        state.OwnHero() is { } hero && bars?.Find(hero.Id) is { } bar ? Transform.ToLocal(bar.Transform.Position) : null;

    public void OnPause(bool paused) => IsPaused = paused;

    /// <param name="place">In the space of the map's models.</param>
    /// <param name="size">Against the usual size of its kind.</param>
    public void SpawnDamage(uint amount, DAMAGE_TYPE damageType, Vector3 place, float size = 1)
    {
        if (styles[(int)damageType] is { } style) Spawn(style.Write(amount), style, place, size);
    }

    /// <inheritdoc cref="SpawnDamage(uint, DAMAGE_TYPE, Vector3, float)"/>
    public void SpawnDamage(string word, DAMAGE_TYPE damageType, Vector3 place)
    {
        if (styles[(int)damageType] is { } style) Spawn(word, style, place);
    }

    protected override void Created()
    {
        foreach (var style in DamageObjects) styles[(int)style.DamageType] ??= style;
    }

    void Spawn(string text, DamageObject style, Vector3 place, float size = 1)
    {
        var feedback = Pool.GetPoolObject().Get<DamageFeedback>()!;
        var screen = ScreenPlane.OfBattle;
        feedback.Prepare(style, text, size * (Interface.Current.IsUpright ? PortraitScale : 1));
        feedback.Begin(this, FindRoom(place, feedback.Extent, screen), screen.Up, currentSortOrder++);
        shown.Add(feedback);
    }

    static SceneObject Make(SceneObject below)
    {
        var made = new SceneObject("Damage", below) { ActiveSelf = false };
        made.Add<SpriteText>();
        made.Add<DamageFeedback>();
        return made;
    }

    internal void TakeBack(DamageFeedback feedback)
    {
        shown.Remove(feedback);
        feedback.Death();
    }

    Vector3 FindRoom(Vector3 place, Vector2 extent, in ScreenPlane screen)
    {
        foreach (var slot in Slots)
        {
            var at = place + screen.Way(slot * extent);
            if (IsFree(at, extent, screen)) return at;
        }
        return place;
    }

    bool IsFree(Vector3 place, Vector2 extent, in ScreenPlane screen)
    {
        if (heroBar is { } bar && Touch(place - bar - screen.Up * AboveBar, extent + HeroBar, screen)) return false;
        foreach (var other in shown)
            if (!other.IsPale && Touch(place - other.Start, extent + other.Extent, screen)) return false;
        return true;
    }

    static bool Touch(Vector3 way, Vector2 extents, in ScreenPlane screen)
    {
        var apart = Vector2.Abs(screen.Across(way)) * 2.01f;
        return apart.X < extents.X && apart.Y < extents.Y;
    }
}
