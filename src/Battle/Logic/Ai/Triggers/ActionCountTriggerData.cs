namespace KelGameLogic;

/// <summary>Counts what an action does, whoever performs it, and begins anew when the count is reached.</summary>
public abstract class ActionCountTriggerData : TriggerNodeData<ActionCounter>
{
    [StorageKey("action_id"), RecordReference(typeof(ActionData))] public uint ActionId { get; init; }
    [StorageKey("trigger_on_compare_value")] public CompareOperator Comparison { get; init; }
    [StorageKey("trigger_count")] public uint TriggerCount { get; init; }

    internal abstract LogicEventType CountedEvent { get; }

    protected override bool Holds(GameState state, AIInstance ai, ActionCounter memory) =>
        Compare(Comparison, memory.Count, TriggerCount);

    protected override void Remember(GameState state, ActionCounter memory, bool held)
    {
        if (held) memory.Count = 0;
    }
}

/// <summary>How often the action was begun.</summary>
public sealed class ActionCounterTriggerData : ActionCountTriggerData
{
    internal override LogicEventType CountedEvent => LogicEventType.OnActionStart;
}

/// <summary>How often the action has hurt somebody.</summary>
public sealed class ActionHitTriggerData : ActionCountTriggerData
{
    internal override LogicEventType CountedEvent => LogicEventType.OnActionDoDamage;
}

public sealed partial class ActionCounter : DataAiNodeRuntime<ActionCountTriggerData>
{
    public uint Count { get; set; }

    public override void Next(GameState state, AIInstance ai)
    {
        foreach (ref readonly var e in state.Events(Node.CountedEvent))
            if (e.Context.ActionId == Node.ActionId) Count++;
    }
}
