using System.Numerics;
using KelGameLogic;

namespace Vorsk.Client;

/// <summary>Shows at the feet of the player's hero how often it can still dodge, and how soon once more.</summary>
public sealed class ModelDodgeUI : Component, IBattleView
{
    /// <summary>Before the ring at its feet, by the radius of its body.</summary>
    const float Distance = 1.8f;
    const float BlinkSeconds = 0.2f;

    uint heroId, lastCount;
    double blinksUntil;

    public void OnFrame(GameState state, float fraction)
    {
        var hero = state.OwnHero();
        var gauge = Get<Gauge>()!;
        gauge.Enabled = hero is { IsDead: false } && state.Mission.IsLevelRunning
            && hero.Resource(hero.DodgeActionId) is StackedCooldown;
        if (!gauge.Enabled || MapSingleton.Instance is not { } map) return;
        var dodges = (StackedCooldown)hero!.Resource(hero.DodgeActionId)!;
        var place = hero.Position.OnGround(fraction) - new Vector3(0, 0, hero.HitRadius.ToFloat() * Distance);
        Transform.Position = map.GetWorldPos(place);
        gauge.Pieces = (int)dodges.MaxStackCount;
        gauge.Show(0, 0, (dodges.StackCount + NextOne(dodges, state.Tag + fraction)) / dodges.MaxStackCount);
        gauge.Show(1, 0, (float)dodges.StackCount / dodges.MaxStackCount);
        Blink(gauge, hero.Id, dodges);
    }

    /// <summary>The dodge that was just used is seen a moment longer, in white.</summary>
    void Blink(Gauge gauge, uint hero, StackedCooldown dodges)
    {
        if (hero == heroId && dodges.StackCount < lastCount) blinksUntil = Time.Now + BlinkSeconds;
        (heroId, lastCount) = (hero, dodges.StackCount);
        float end = Time.Now < blinksUntil ? (dodges.StackCount + 1f) / dodges.MaxStackCount : 0;
        gauge.Show(2, (float)dodges.StackCount / dodges.MaxStackCount, end);
    }

    /// <summary>How much of the next one is back already.</summary>
    static float NextOne(StackedCooldown dodges, float now) => dodges.StackCount == dodges.MaxStackCount ? 0
        : Math.Clamp((now - dodges.CooldownStartStep) / Math.Max(dodges.Length, 1), 0, 0.99f);
}
