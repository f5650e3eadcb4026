using KelGameLogic;

namespace Vorsk.Client;

/// <summary>
/// Gives every fighter on the field a health bar: heroes until they have fallen, creeps once they were hurt or always. Bosses have theirs
/// at the upper edge.
/// </summary>
public sealed class UnitHealthBars : Component, IBattleView
{
    readonly Dictionary<uint, UnitHealthBar> bars = [];
    readonly Dictionary<Template, Stack<UnitHealthBar>> free = [];
    readonly List<uint> gone = [];
    BattleActors? actors;

    /// <summary>By whose the unit is.</summary>
    public Template Self { get; set; } = null!;
    public Template Mate { get; set; } = null!;
    /// <summary>For those whom the player's heroes have called.</summary>
    public Template Helper { get; set; } = null!;
    public Template Foe { get; set; } = null!;

    /// <summary>The bar over a unit; null while none is seen.</summary>
    public UnitHealthBar? Find(uint unitId) => bars.TryGetValue(unitId, out var bar) && bar.IsShown ? bar : null;

    public void Begin(GameLogicFacade logic) => actors = Scene.Get<BattleActors>();

    public void OnFrame(GameState state, float fraction)
    {
        if (actors == null) return;
        bool isBetweenLevels = state.Mission.Running is LevelIntroState or LevelTransitionState;
        foreach (var item in state.Objects)
            if (item is UnitState unit && HasBar(unit) && actors.FindUnit(unit.Id) is { } actor)
            {
                bool isShown = !isBetweenLevels && (actor.Look.Highlight || IsShown(unit, state)) && actor.Figure.Running;
                BarOf(unit, actor).Follow(unit, actor, isShown, state.Tag);
            }
        LetGo(state.Tag);
    }

    static bool HasBar(UnitState unit) => (!unit.IsDead || unit is HeroState) && unit.TypeFlag() != ObjectTypeFlag.Boss;

    static bool IsShown(UnitState unit, GameState state) => unit is HeroState hero
        ? !hero.IsUnselected && hero.Running is not HeroSwitchState && !IsReplaced(hero, state)
        : unit.Hp.CurrentHP != unit.Stats.MaxHP;

    /// <summary>The next hero comes while the fallen one still lies there.</summary>
    static bool IsReplaced(HeroState hero, GameState state) =>
        hero.IsDead && state.Find<PlayerState>(hero.PlayerId)?.SelectedHero(state) != hero;

    UnitHealthBar BarOf(UnitState unit, UnitController actor)
    {
        if (bars.TryGetValue(unit.Id, out var bar)) return bar;
        var template = actor.PlayerID == actors!.PlayerId ? unit is HeroState ? Self : Helper : actor.IsFriend ? Mate : Foe;
        if (!free.TryGetValue(template, out var unused)) free[template] = unused = [];
        if (!unused.TryPop(out bar)) bar = template.Create(Object).Get<UnitHealthBar>()!;
        bar.Begin(unit, unused);
        return bars[unit.Id] = bar;
    }

    void LetGo(uint step)
    {
        foreach (var (id, bar) in bars)
            if (bar.SeenStep != step) gone.Add(id);
        foreach (uint id in gone)
        {
            bars.Remove(id, out var bar);
            bar!.Object.ActiveSelf = false;
            bar.Home.Push(bar);
        }
        gone.Clear();
    }
}
