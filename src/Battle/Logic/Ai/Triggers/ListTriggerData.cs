namespace KelGameLogic;

/// <summary>Puts the answers of other conditions together. Those after the deciding one are not asked.</summary>
public abstract class ListTriggerData : TriggerNodeData
{
    TriggerNodeData?[] triggers = [];

    [StorageKey("trigger_list"), NodeReference] public uint[] TriggerIds { get; init; } = [];

    public override IEnumerable<uint> Links => [.. base.Links, .. TriggerIds];

    /// <summary>The answer of one condition that settles the matter; without it the opposite holds.</summary>
    protected abstract bool DecidingAnswer { get; }

    internal override void Prepare(IAINodeTable table)
    {
        base.Prepare(table);
        triggers = [.. TriggerIds.Select(Find).Select(node => IsAskedBy(node, []) ? null : node as TriggerNodeData)];
        if (triggers.Contains(null)) LogicLog.Error($"AI node {Id} of {table} asks what is no condition, or asks itself");
    }

    bool IsAskedBy(AINodeData? node, HashSet<uint> seen) =>
        node == this || node is ListTriggerData list && seen.Add(list.Id) && list.TriggerIds.Any(id => IsAskedBy(Find(id), seen));

    public override bool Holds(GameState state, AIInstance ai)
    {
        foreach (var trigger in triggers)
            if ((trigger?.Holds(state, ai) == true) == DecidingAnswer) return DecidingAnswer;
        return !DecidingAnswer;
    }

    public override bool Evaluate(GameState state, AIInstance ai)
    {
        foreach (var trigger in triggers)
            if ((trigger?.Evaluate(state, ai) == true) == DecidingAnswer) return DecidingAnswer;
        return !DecidingAnswer;
    }
}

/// <summary>All conditions hold.</summary>
public sealed class ANDTriggerData : ListTriggerData
{
    protected override bool DecidingAnswer => false;
}

/// <summary>At least one condition holds.</summary>
public sealed class ORTriggerData : ListTriggerData
{
    protected override bool DecidingAnswer => true;
}
