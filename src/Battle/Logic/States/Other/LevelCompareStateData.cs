namespace KelGameLogic;

/// <summary>Not a state of its own: it stands for one of two others, chosen by the levels of the unit and its target.</summary>
public sealed class LevelCompareStateData : ActionStateData
{
    [StorageKey("then_data")] public ActionStateData? StateIfTrue { get; init; }
    [StorageKey("else_data")] public ActionStateData? StateIfFalse { get; init; }
    [StorageKey("comparison")] public CompareOperator Comparison { get; init; }

    public override IEnumerable<BaseActionData> Children => [.. base.Children, .. Present(StateIfTrue, StateIfFalse)];

    public override ActionStateInstance CreateState(uint startStep, Entity owner, in ActionContext context, bool isFirstState)
    {
        var before = owner.Logic.FindState(startStep - 1);
        bool holds = before?.Find(owner.Id) is UnitState unit && before.Find(context.TargetId) is UnitState target
            && TriggerNodeData.Compare(Comparison, unit.Entity.Growth.Level, target.Entity.Growth.Level);
        return (holds ? StateIfTrue : StateIfFalse)?.CreateState(startStep, owner, context, isFirstState)
            ?? Create<StopState>(startStep, owner, context, isFirstState);
    }
}
