using System.Numerics;
using Core;
using Core.UI;
using KelGameLogic;
using Vorsk.Client;
using Vorsk.Engine;
using static Core.TutorialComponents;

namespace Vorsk.Game;

/// <summary>Does in the first battle what its lessons ask for, with the keys of the player.</summary>
/// <param name="reaction">Seconds that he takes to read each hint.</param>
class LessonPupil(Input input, float reaction = 0)
{
    /// <summary>A key that is to be pressed is down for a part of each beat, in seconds.</summary>
    const float Beat = 0.8f, Down = 0.2f;

    /// <summary>How far he may be off his way, and how near he goes to a foe.</summary>
    const float Tolerance = 0.4f, Reach = 1.6f;

    static readonly Dictionary<string, Key> asked = new()
    {
        [nameof(MISSION_T0_DODGE_TUTORIAL)] = Key.Space,
        [nameof(MISSION_T0_SKILL_TUTORIAL)] = Key.Digit1,
        [nameof(MISSION_T0_ULTIMATE_SKILL_TUTORIAL)] = Key.Digit4,
        [nameof(MISSION_T0_SWITCH_HEROES_TUTORIAL)] = Key.Q,
        [nameof(MISSION_T0_TURN_AUTO_BATTLE_ON)] = Key.Tab,
    };

    readonly HashSet<Key> held = [];
    CoreUIPage? hint;
    float clock, reading;

    public void Update(float seconds)
    {
        clock = (clock + seconds) % Beat;
        ReadOn();
        Use(TutorialHelper.IsInTutorialMissionT0() && HasRead(seconds) ? Wanted().ToHashSet() : []);
    }

    /// <summary>Presses away the words for which a battle stands still.</summary>
    public static void ReadOn()
    {
        if (Scene.Current.Get<TutorialBattlePopupHandler>() is { Data.UseButton: true } asking) asking.OnButtonClicked();
    }

    /// <param name="wanted">The keys that are to be down.</param>
    protected virtual void Use(HashSet<Key> wanted)
    {
        foreach (var key in held.Except(wanted)) input.ReleaseKey(key);
        foreach (var key in wanted.Except(held)) input.PressKey(key);
        held.Clear();
        held.UnionWith(wanted);
    }

    bool HasRead(float seconds)
    {
        var shown = Scene.Current.Get<TutorialBattlePopupHandler>();
        reading = shown == hint ? reading + seconds : 0;
        hint = shown;
        return shown is null || reading >= reaction;
    }

    IEnumerable<Key> Wanted()
    {
        if (ClientManager.Instance is not { CurrentGameState: { Mission.IsLevelRunning: true } state } client) yield break;
        if (clock < Down && asked.TryGetValue(App.Tutor.Runner!.CurrentTutorialComponent, out var key)) yield return key;
        if (client is not { PlayerState.IsAutoBattle: false, CurrentSelectedHeroState: { } hero }) yield break;
        var ring = state.Mission.Ai.CurrentNode as ZoneEnterTriggerData;
        if (ring is null && clock < Beat - Down) yield return Key.J;
        var here = PlaceOf(hero.Position.End);
        var way = (ring is null ? NearestFoe(state, here) : MiddleOf(state.Mission.Level.LogicAreas[ring.AreaIndex])) - here;
        if (ring is null && way.Length() < Reach) yield break;
        if (way.X > Tolerance) yield return Key.D;
        if (way.X < -Tolerance) yield return Key.A;
        if (way.Y > Tolerance) yield return Key.W;
        if (way.Y < -Tolerance) yield return Key.S;
    }

    static Vector2 NearestFoe(GameState state, Vector2 here)
    {
        var nearest = here;
        float least = float.MaxValue;
        foreach (var item in state.Objects)
            if (item is CreepState { IsDead: false } && PlaceOf(item.Position.End) is var place
                && Vector2.Distance(place, here) is var distance && distance < least)
                (nearest, least) = (place, distance);
        return nearest;
    }

    static Vector2 MiddleOf(ObstaclePoints area) => area.Points.Select(PlaceOf).Aggregate(Vector2.Add) / area.Points.Length;

    static Vector2 PlaceOf(FVector place) => new(place.x.ToFloat(), place.y.ToFloat());
}
