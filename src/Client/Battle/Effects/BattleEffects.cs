using System.Numerics;

namespace Vorsk.Client;

/// <summary>Shows effects on the field and keeps their objects for the next time.</summary>
public sealed class BattleEffects : Component
{
    /// <summary>What lies on the ground must not lie in it.</summary>
    static readonly Vector3 Lift = new(0, 0.03f, 0);

    readonly Dictionary<Template, Stack<BattleEffect>> free = [];
    readonly List<BattleEffect> shown = [];

    public bool IsPaused { get; private set; }

    /// <summary>Shows an effect at a place of the field.</summary>
    public BattleEffect? Play(Template? template, Vector3 position, Vector3 direction = default, float scale = 1) =>
        Play(template, position, direction, new Vector3(scale), null);

    /// <summary>Shows an effect that fills the area of a blow.</summary>
    public BattleEffect? Play(Template? template, in HitArea area)
    {
        var effect = Play(template, area.Middle, area.Direction, area.Scale, null);
        effect?.Open(area.Form == GroundForm.Fan ? area.Breadth : 360);
        return effect;
    }

    /// <summary>Shows an effect that goes along with something.</summary>
    public BattleEffect? Follow(Template? template, Transform leader, float scale = 1) =>
        Play(template, Transform.ToLocal(leader.Position), default, new Vector3(scale), leader);

    public void Pause(bool paused)
    {
        IsPaused = paused;
        foreach (var effect in shown) effect.Pause(paused);
    }

    internal void TakeBack(BattleEffect effect)
    {
        effect.Object.ActiveSelf = false;
        shown.Remove(effect);
        free[effect.Template].Push(effect);
    }

    BattleEffect? Play(Template? template, Vector3 position, Vector3 direction, Vector3 scale, Transform? leader)
    {
        if (template is null) return null;
        var effect = Take(template);
        effect.Transform.LocalPosition = position + Lift;
        effect.Transform.LocalRotation = direction == default ? Quaternion.Identity : Angles.Look(direction, Vector3.UnitY);
        effect.Transform.LocalScale = scale;
        effect.Begin(leader);
        shown.Add(effect);
        return effect;
    }

    BattleEffect Take(Template template)
    {
        if (!free.TryGetValue(template, out var stack)) free.Add(template, stack = []);
        if (stack.TryPop(out var effect)) return effect;
        var made = template.Create(Object, static root => root.ActiveSelf = false);
        effect = made.Add<BattleEffect>();
        effect.Prepare(this, template);
        return effect;
    }
}
