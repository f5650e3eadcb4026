using KelGameLogic;

namespace Vorsk.Client;

/// <summary>One thing that lasts on a unit, as the player sees it: an effect on the figure, and an icon that runs down.</summary>
public sealed class StatusEffectView
{
    BattleEffect? worldFx;
    uint startStep, duration;

    internal StatusLook Look { get; private set; } = null!;
    internal uint LastFrameStep { get; private set; }

    public string Icon => Look.Icon;
    public int StackCount { get; private set; }
    public bool IsDebuff { get; private set; }

    /// <summary>The part of its time that is over; 0 for what has no end of its own.</summary>
    public float Elapsed => duration == 0 ? 0 : Math.Min((float)(LastFrameStep - startStep) / duration, 1);

    /// <summary>A status that was applied several times is seen more.</summary>
    float Strength => 1 + (StackCount - 1) * 0.5f;

    internal void Begin(StatusLook look) => (Look, LastFrameStep, StackCount) = (look, 0, 1);

    /// <summary>Several effects may be behind one look; the one that lasts longest counts.</summary>
    internal void Update(EffectInstance effect, uint step)
    {
        bool isFirst = LastFrameStep != step;
        LastFrameStep = step;
        int stacks = effect is IStackedEffect stacked ? stacked.StackCount : 1;
        if (!isFirst && effect.StartStep + effect.Duration <= startStep + duration) return;
        (startStep, duration, IsDebuff) = (effect.StartStep, effect.Duration, effect.IsDebuff);
        if (stacks == StackCount) return;
        StackCount = stacks;
        worldFx?.SetStrength(Strength);
    }

    internal void PutOn(UnitController unit, BattleEffects effects)
    {
        if (worldFx != null || effects.Follow(Look.Effect, unit.GetHitBox(Look.At), unit.BodyScale) is not { } effect) return;
        worldFx = effect.Hold();
        worldFx.SetStrength(Strength);
    }

    /// <summary>Ends what is seen on the unit, though its time runs on.</summary>
    internal void TakeOff()
    {
        worldFx?.End();
        worldFx = null;
    }
}
