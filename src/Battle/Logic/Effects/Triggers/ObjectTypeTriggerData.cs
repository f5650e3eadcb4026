namespace KelGameLogic;

/// <summary>Goes on by what kind of object the target is.</summary>
public sealed class ObjectTypeTriggerData : ListChoiceEffectData
{
    [StorageKey("object_type")] public ObjectTypeFlag Types { get; init; }

    public override void Apply(GameState state, in ActionContext context)
    {
        if (state.Find(context.TargetId) is { } target)
            Follow(state, context.FromCommander(state, target), (target.TypeFlag() & Types) != 0);
    }
}
