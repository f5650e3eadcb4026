namespace KelGameLogic;

/// <summary>Compares how far the AI's target is with a range.</summary>
public abstract class TargetDistanceTriggerData : TriggerNodeData
{
    [StorageKey("trigger_on_compare_value")] public CompareOperator Comparison { get; init; }

    protected abstract FInt RangeOf(UnitState owner);

    public override bool Holds(GameState state, AIInstance ai)
    {
        if (!ai.IsTargetSet || state.Find<UnitState>(ai.Owner.Id) is not { } owner) return false;
        var target = state.Find(ai.TargetID);
        var point = target != null && IsFollowed(owner, target) ? target.Position.Start : ai.TargetPos;
        return Compare(Comparison, FVector.SqrDistance(point, owner.Position.Start), FInt.Square(RangeOf(owner)));
    }

    /// <summary>Whether the target's own place counts, not the one that was noted.</summary>
    protected virtual bool IsFollowed(UnitState owner, EntityState target) => TargetRules.IsTargetable(target);
}

public sealed class DistanceTriggerData : TargetDistanceTriggerData
{
    [StorageKey("trigger_distance")] public FInt Distance { get; init; }

    protected override FInt RangeOf(UnitState owner) => Distance;

    protected override bool IsFollowed(UnitState owner, EntityState target) => target == owner || base.IsFollowed(owner, target);
}

public sealed class IsInAutoAttackRangeData : TargetDistanceTriggerData
{
    protected override FInt RangeOf(UnitState owner) => owner.Model.AutoAttackHandle?.Range ?? FInt.Zero;
}
