namespace KelGameLogic;

/// <summary>Goes on by chance.</summary>
public sealed class ChanceToTriggerData : ChoiceEffectData
{
    [StorageKey("percentage")] public int Percentage { get; init; }

    public override void Apply(GameState state, in ActionContext context)
    {
        if (state.Find(context.TargetId) is not UnitState target) return;
        bool succeeds = state.Logic.Random.Next(0, 100) < Percentage;
        Follow(state, context.FromCommander(state, target), succeeds);
    }
}
