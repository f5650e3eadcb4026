namespace KelGameLogic;

/// <summary>Goes on by whether the target and the object that hits it look towards each other.</summary>
public sealed class IsFacingOwnerTriggerData : ListChoiceEffectData
{
    public override void Apply(GameState state, in ActionContext context)
    {
        if (state.Find(context.TargetId) is not UnitState target || state.Find(context.SourceId) is not { } source) return;
        Follow(state, context.FromCommander(state, target), FVector.Dot(target.Facing.End, source.Facing.End) < 0);
    }
}
