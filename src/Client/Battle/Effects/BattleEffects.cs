using System.Numerics;

namespace Vorsk.Client;

/// <summary>Shows effects on the field and keeps their objects for the next time.</summary>
public sealed class BattleEffects : Component, IBattleView
{
    readonly Dictionary<Template, Stack<BattleEffect>> free = [];
    readonly List<BattleEffect> shown = [];

    public bool IsPaused { get; private set; }

    /// <summary>Shows an effect at a place of the field.</summary>
    public BattleEffect? Play(Template? template, Vector3 position, Vector3 direction = default, float scale = 1) =>
        Play(template, position, direction, new Vector3(scale));

    /// <summary>Shows an effect that fills the area of a blow.</summary>
    public BattleEffect? Play(Template? template, in HitArea area) =>
        Play(template, area.Middle, area.Direction, area.Scale, opening: area.Form == GroundForm.Fan ? area.Breadth : 360);

    /// <summary>Shows an effect that goes along with something.</summary>
    public BattleEffect? Follow(Template? template, Transform leader, float scale = 1) =>
        Play(template, default, default, new Vector3(scale), leader);

    /// <summary>Makes the objects of an effect before they are wanted.</summary>
    public void Prepare(Template? template)
    {
        if (template is not null && !free.ContainsKey(template)) free[template] = new([Make(template)]);
    }

    public void OnPause(bool paused)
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

    BattleEffect? Play(Template? template, Vector3 position, Vector3 direction, Vector3 scale,
        Transform? leader = null, float opening = 360)
    {
        if (template is null) return null;
        var effect = Take(template);
        effect.MoveTo(position);
        effect.Transform.LocalRotation = direction == default ? Quaternion.Identity : Angles.Look(direction, Vector3.UnitY);
        effect.Transform.LocalScale = scale;
        effect.Begin(leader, opening);
        shown.Add(effect);
        return effect;
    }

    BattleEffect Take(Template template)
    {
        if (!free.TryGetValue(template, out var stack)) free.Add(template, stack = []);
        return stack.TryPop(out var effect) ? effect : Make(template);
    }

    BattleEffect Make(Template template)
    {
        var effect = template.Create(Object, static root => root.ActiveSelf = false).Add<BattleEffect>();
        effect.Prepare(this, template);
        return effect;
    }
}
