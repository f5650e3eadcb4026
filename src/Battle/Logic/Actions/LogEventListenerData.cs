namespace KelGameLogic;

/// <summary>Chooses events of the battle for a record that reacts to them.</summary>
[Shared]
public sealed class LogEventListenerData
{
    [StorageKey("logic_event")] public LogicEventType Event { get; init; }

    /// <summary>The actions that count. The end of a cast and damage received count for any action.</summary>
    [StorageKey("listen_action_id"), RecordReference(typeof(ActionData), IsFollowed = false)]
    public uint[] ActionIds { get; init; } = [];

    /// <summary>Off, whoever listens stops at the first event that it can use.</summary>
    [StorageKey("allow_duplicate")] public bool HearsAll { get; init; } = true;

    public bool Names(uint actionId) => Array.IndexOf(ActionIds, actionId) >= 0;

    /// <summary>The chosen events of the step before: <c>foreach (ref readonly var e in listener.Hear(state))</c>.</summary>
    public HeardEvents Hear(GameState state) => new(this, state.Events(Event));

    public ref struct HeardEvents(LogEventListenerData listener, EventsOfType events)
    {
        EventsOfType events = events;

        public readonly ref readonly LogicEvent Current => ref events.Current;

        public readonly HeardEvents GetEnumerator() => this;

        public bool MoveNext()
        {
            while (events.MoveNext())
                if (Current.Type is LogicEventType.OnCastEnd or LogicEventType.OnReceiveDamage
                    || listener.Names(Current.Context.ActionId)) return true;
            return false;
        }
    }
}
