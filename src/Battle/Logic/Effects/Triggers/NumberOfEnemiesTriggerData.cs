namespace KelGameLogic;

/// <summary>
/// Goes on by how many units are around the target. The teams are seen from the target's side, and it counts itself too.
/// </summary>
public sealed class NumberOfEnemiesTriggerData : ChoiceEffectData
{
    [StorageKey("setup_radius")] public FInt Radius { get; init; }
    [StorageKey("number_of_target")] public FInt Threshold { get; init; }
    [StorageKey("trigger_on_compare_value")] public CompareOperator Comparison { get; init; }
    [StorageKey("skill_setup_flag")] public TargetKind Targets { get; init; }

    public override void Apply(GameState state, in ActionContext context)
    {
        if (state.Find(context.TargetId) is not UnitState target) return;
        var filter = new RelationFilter(target, Targets, state.Find(context.Command.OwnerId));
        FInt count = TargetQueries.UnitsInCircle(state, filter, target.Position.Start, Radius).Length;
        Follow(state, context.FromCommander(state, target), TriggerNodeData.Compare(Comparison, count, Threshold));
    }
}
