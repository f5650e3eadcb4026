using System.Runtime.InteropServices;

namespace KelGameLogic;

/// <summary>The events of one step, kept with those of the step before, which are the ones that can be read.</summary>
sealed class ActionEventLog
{
    readonly List<LogicEvent> posted = [];
    readonly List<LogicEvent> previous = [];

    public void Add(LogicEventType type, in ActionContext context, uint objectId) => posted.Add(new(type, context, objectId));

    public EventsOfType OfPreviousStep(LogicEventType type) => new(CollectionsMarshal.AsSpan(previous), type);

    /// <summary>Becomes the log of the step after <paramref name="before"/>.</summary>
    public void Follow(ActionEventLog before)
    {
        previous.Clear();
        previous.AddRange(before.posted);
        posted.Clear();
    }
}

/// <summary>Walks the events of one type without garbage: <c>foreach (ref readonly var e in state.Events(type))</c>.</summary>
public ref struct EventsOfType(ReadOnlySpan<LogicEvent> events, LogicEventType type)
{
    readonly ReadOnlySpan<LogicEvent> events = events;
    int index = -1;

    public readonly ref readonly LogicEvent Current => ref events[index];

    public readonly EventsOfType GetEnumerator() => this;

    public bool MoveNext()
    {
        while (++index < events.Length)
            if ((events[index].Type & type) != 0) return true;
        return false;
    }
}
