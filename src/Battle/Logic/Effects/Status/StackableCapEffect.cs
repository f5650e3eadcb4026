namespace KelGameLogic;

/// <summary>Gives the stacks of one kind another cap for a while.</summary>
public sealed class ModifyStackableCapEffectData : StackableStatusEffectData<StackableCapEffect>;

/// <summary>It is no stack itself.</summary>
public sealed partial class StackableCapEffect : EffectInstance
{
    public new ModifyStackableCapEffectData Data => (ModifyStackableCapEffectData)base.Data;

    public override uint Duration => Data.GetSteps(Context.LevelIndex);

    public override void Next(GameState state)
    {
        Ended = state.Tag + 1 >= StartStep + Duration;
        if (Bearer(state).GetStatus(Data.Kind) is not { } list) return;
        foreach (var effect in list.Items)
            if (effect is IStackedEffect stacks) stacks.ChangeCap(state, Ended ? null : Data.MaxStack);
    }

    public override bool Absorbs(EffectInstance newcomer) => false;
}
