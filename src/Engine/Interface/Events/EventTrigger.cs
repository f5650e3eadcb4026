namespace Vorsk.Engine;

/// <summary>Calls listeners that were given to it one by one, for events that no other component of the object takes.</summary>
public sealed class EventTrigger : Component, IAnyPointerEvent
{
    public List<TriggerEntry> Entries { get; } = [];

    public TriggerEntry Add(PointerEventKind kind, Action<PointerEvent> listener)
    {
        var entry = new TriggerEntry { Kind = kind };
        entry.Called += listener;
        Entries.Add(entry);
        return entry;
    }

    public bool Handles(PointerEventKind kind)
    {
        foreach (var entry in Entries)
            if (entry.Kind == kind) return true;
        return false;
    }

    public void OnPointerEvent(PointerEventKind kind, PointerEvent e)
    {
        for (int i = 0; i < Entries.Count; i++)
            if (Entries[i].Kind == kind && Entries[i].On) Entries[i].Call(e);
    }
}

/// <summary>Listeners for one kind of event, which can be switched off.</summary>
public sealed class TriggerEntry
{
    public event Action<PointerEvent>? Called;

    public PointerEventKind Kind { get; set; }
    public bool On { get; set; } = true;

    internal void Call(PointerEvent e) => Called?.Invoke(e);
}
