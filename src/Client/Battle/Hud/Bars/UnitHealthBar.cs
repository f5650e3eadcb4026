using KelGameLogic;

namespace Vorsk.Client;

/// <summary>The health bar over a hero or a creep.</summary>
public sealed class UnitHealthBar : Component
{
    /// <summary>The parts of the gauge, from back to front.</summary>
    enum Part { HealOverTime, Heal, Damage, Shield, Hp, DamageOverTime }

    /// <summary>Over the head, and over whatever is worn on it.</summary>
    const float Height = 0.45f, Gap = 0.6f;

    static readonly Color Good = Color.Parse("#FFE08A"), Bad = Color.Parse("#FF8B73");

    readonly HealthBar bar = new();
    Gauge gauge = null!;

    /// <summary>For the player's own hero a strip tells how long a status lasts.</summary>
    public bool ShowsStatus { get; set; }

    public bool IsShown => gauge.Enabled;

    /// <summary>The last step in which the unit was there.</summary>
    internal uint SeenStep { get; private set; }

    /// <summary>Where it goes when its unit is gone.</summary>
    internal Stack<UnitHealthBar> Home { get; private set; } = null!;

    internal void Begin(UnitState unit, Stack<UnitHealthBar> home)
    {
        Home = home;
        // A bar that is made while the interface is hidden wakes up later.
        gauge = Get<Gauge>()!;
        bar.Init((int)unit.Stats.MaxHP);
        // Of things that only stand there, the class doesn't matter.
        gauge.Sign = unit.TypeFlag() == ObjectTypeFlag.NonCreep
            ? default(SpriteName?) : ClassSprites.NameOf("class", unit.Entity.ModelType);
        Object.ActiveSelf = true;
    }

    /// <param name="isShown">Whether the player should see it now.</param>
    internal void Follow(UnitState unit, UnitController actor, bool isShown, uint step)
    {
        SeenStep = step;
        bar.Follow(unit);
        bar.Advance(Time.Delta);
        gauge.Enabled = isShown;
        if (!isShown) return;
        var head = actor.GetHitBox(MODEL_HIT_BOX.HEAD).Position;
        Transform.Position = head with { Y = Math.Max(head.Y + Height * actor.BodyScale, actor.Figure.Top + Gap) };
        Show(Part.HealOverTime, 0, bar.HealOverTime);
        Show(Part.Heal, 0, bar.Heal);
        Show(Part.Damage, 0, bar.Damage);
        Show(Part.Shield, 0, bar.Shield);
        Show(Part.Hp, 0, bar.Hp);
        Show(Part.DamageOverTime, bar.DamageOverTimeStart, bar.DamageOverTimeStart + bar.DamageOverTime);
        gauge.Flash = bar.Whiteness;
        gauge.Division = bar.Division;
        gauge.Strip = 0;
        if (ShowsStatus) ShowStatus(actor.Statuses, step);
    }

    /// <summary>How long the newest of what lasts on the unit still does.</summary>
    void ShowStatus(IReadOnlyList<StatusEffectView> statuses, uint step)
    {
        for (int i = statuses.Count - 1; i >= 0; i--)
        {
            if (statuses[i] is not { Icon.Length: > 0 } status || status.Left(step) is not (> 0 and var left)) continue;
            (gauge.Strip, gauge.StripColor) = (left, status.IsBad ? Bad : Good);
            return;
        }
    }

    void Show(Part part, float from, float to) => gauge.Show((int)part, from, Math.Min(to, 1));
}
