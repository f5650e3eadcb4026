using KelGameLogic;

namespace Vorsk.Client;

/// <summary>One thing that lasts on a unit, as the player sees it: an effect on the figure, and an icon.</summary>
public sealed class StatusEffectView
{
    BattleEffect? worldFx;
    int stacks;

    internal StatusLook Look { get; private set; } = null!;
    internal uint LastFrameStep { get; private set; }

    public string Icon => Look.Icon;

    /// <summary>A status that was applied several times is seen more.</summary>
    float Strength => 1 + (stacks - 1) * 0.5f;

    internal void Begin(StatusLook look) => (Look, LastFrameStep, stacks) = (look, 0, 1);

    /// <summary>Several effects may be behind one look; the greatest of them counts.</summary>
    internal void Update(EffectInstance effect, uint step)
    {
        int present = effect is IStackedEffect stacked ? stacked.StackCount : 1;
        if (LastFrameStep == step) present = Math.Max(present, stacks);
        (LastFrameStep, stacks) = (step, present);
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
