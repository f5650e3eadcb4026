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
        var target = Bearer(state);
        if (state.Tag == StartStep)
        {
            previous = target.Position.Start;
            return;
        }
        Ended = true;
        ((IsStayingSameSpotData)Data).Follow(state, Context.FromCommander(state, target), target.Position.Start == previous);
    }
}
