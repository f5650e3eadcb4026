namespace KelGameLogic;

/// <summary>Something has just happened to the owner or by it.</summary>
public sealed class LogicEventTriggerData : TriggerNodeData
{
    [StorageKey("logic_event")] public LogicEventType Event { get; init; }

    /// <summary>The actions that count; all when there are none.</summary>
    [StorageKey("listen_action_id"), RecordReference(typeof(ActionData), IsFollowed = false)]
    public uint[] ActionIds { get; init; } = [];

    public override bool Holds(GameState state, AIInstance ai)
    {
        foreach (ref readonly var e in state.Events(Event))
        {
            if (e.Type == LogicEventType.OnReceiveDamage ? e.TargetId == ai.Owner.Id
                : e.Context.IsFrom(ai.Owner.Id) && (ActionIds.Length == 0 || ActionIds.Contains(e.Context.ActionId))) return true;
        }
        return false;
    }
}

/// <summary>One of the actions has just made something happen, whoever performed it.</summary>
public sealed class LevelLogicEventTriggerData : TriggerNodeData
{
    [StorageKey("logic_event")] public LogicEventType Event { get; init; }
    [StorageKey("listen_action_id"), RecordReference(typeof(ActionData), IsFollowed = false)]
    public uint[] ActionIds { get; init; } = [];

    public override bool Holds(GameState state, AIInstance ai)
    {
        foreach (ref readonly var e in state.Events(Event))
            if (ActionIds.Contains(e.Context.ActionId)) return true;
        return false;
    }
}
