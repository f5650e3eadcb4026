using KelGameLogic;

namespace Vorsk.Client;

/// <summary>One thing that lasts on a unit, as the player sees it: an effect on the figure, and an icon.</summary>
public sealed class StatusEffectView
{
    BattleEffect? worldFx;
    int stacks;
    uint start, length;

    internal StatusLook Look { get; private set; } = null!;
    internal uint LastFrameStep { get; private set; }

    public string Icon => Look.Icon;

    /// <summary>It is a burden for the unit.</summary>
    public bool IsBad { get; private set; }

    /// <returns>The part of its time that is left; 0 for what has no end of its own.</returns>
    public float Left(uint step) => length == 0 ? 0 : 1 - Math.Min(1, (step - start) / (float)length);

    /// <summary>A status that was applied several times is seen more.</summary>
    float Strength => 1 + (stacks - 1) * 0.5f;

    internal void Begin(StatusLook look) => (Look, LastFrameStep, stacks) = (look, 0, 1);

    /// <summary>Several effects may be behind one look; the greatest of them counts, and the one that ends last.</summary>
    internal void Update(EffectInstance effect, uint step)
    {
        int present = effect is IStackedEffect stacked ? stacked.StackCount : 1;
        bool isFirst = LastFrameStep != step;
        if (isFirst || effect.LatestStart + effect.Duration > start + length)
            (start, length, IsBad) = (effect.LatestStart, effect.Duration, effect.IsDebuff);
        (LastFrameStep, stacks) = (step, isFirst ? present : Math.Max(present, stacks));
    }

    internal void PutOn(UnitController unit, BattleEffects effects)
    {
        worldFx ??= effects.Follow(Look.Effect, unit.GetHitBox(Look.At), unit.BodyScale)?.Hold();
        worldFx?.SetStrength(Strength);
    }

    /// <summary>Ends what is seen on the unit, though its time runs on.</summary>
    internal void TakeOff()
    {
        worldFx?.End();
        worldFx = null;
    }
}
