namespace KelGameLogic;

/// <summary>Goes on by whether the target stays where it is for one step.</summary>
public sealed class IsStayingSameSpotData : ListChoiceEffectData
{
    public override EffectInstance? CreateInstance(GameState state, in ActionContext context) =>
        Create<SameSpotTriggerEffect>(state, context);
}

public sealed partial class SameSpotTriggerEffect : TestEffect
{
    [Dump("prevPos")] FVector previous;

    public override void Next(GameState state)
    {
        var position = Bearer(state).Position.Start;
        if (state.Tag == StartStep)
        {
            previous = position;
            return;
        }
        Ended = true;
        ((IsStayingSameSpotData)Data).Follow(state, Context, position == previous);
    }
}
