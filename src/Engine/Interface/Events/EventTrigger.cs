namespace Vorsk.Engine;

/// <summary>
/// Takes whatever pointer events have listeners here. Those that templates bind can be switched off, one kind of event at a time.
/// </summary>
public sealed class EventTrigger : Component, IAnyPointerEvent
{
    readonly Action<PointerEvent>?[] bound = new Action<PointerEvent>?[Enum.GetValues<PointerEventKind>().Length];
    readonly Action<PointerEvent>?[] added = new Action<PointerEvent>?[Enum.GetValues<PointerEventKind>().Length];
    int off;

    public event Action<PointerEvent> Down { add => Bind(PointerEventKind.Down, value); remove => Unbind(PointerEventKind.Down, value); }
    public event Action<PointerEvent> Up { add => Bind(PointerEventKind.Up, value); remove => Unbind(PointerEventKind.Up, value); }
    public event Action<PointerEvent> Enter { add => Bind(PointerEventKind.Enter, value); remove => Unbind(PointerEventKind.Enter, value); }
    public event Action<PointerEvent> Exit { add => Bind(PointerEventKind.Exit, value); remove => Unbind(PointerEventKind.Exit, value); }
    public event Action<PointerEvent> Click { add => Bind(PointerEventKind.Click, value); remove => Unbind(PointerEventKind.Click, value); }
    public event Action<PointerEvent> Drag { add => Bind(PointerEventKind.Drag, value); remove => Unbind(PointerEventKind.Drag, value); }
    public event Action<PointerEvent> BeginDrag { add => Bind(PointerEventKind.BeginDrag, value); remove => Unbind(PointerEventKind.BeginDrag, value); }
    public event Action<PointerEvent> EndDrag { add => Bind(PointerEventKind.EndDrag, value); remove => Unbind(PointerEventKind.EndDrag, value); }
    public event Action<PointerEvent> Drop { add => Bind(PointerEventKind.Drop, value); remove => Unbind(PointerEventKind.Drop, value); }

    /// <summary>Listens from code; such listeners are never switched off.</summary>
    public void Add(PointerEventKind kind, Action<PointerEvent> listener) => added[(int)kind] += listener;
    public void Remove(PointerEventKind kind, Action<PointerEvent> listener) => added[(int)kind] -= listener;

    /// <summary>Switches the listeners bound by the template off or on again.</summary>
    public void Switch(PointerEventKind kind, bool on) => off = on ? off & ~(1 << (int)kind) : off | 1 << (int)kind;

    public bool Handles(PointerEventKind kind) => bound[(int)kind] is not null || added[(int)kind] is not null;

    public void OnPointerEvent(PointerEventKind kind, PointerEvent e)
    {
        if ((off & 1 << (int)kind) == 0) bound[(int)kind]?.Invoke(e);
        added[(int)kind]?.Invoke(e);
    }

    void Bind(PointerEventKind kind, Action<PointerEvent> listener) => bound[(int)kind] += listener;
    void Unbind(PointerEventKind kind, Action<PointerEvent> listener) => bound[(int)kind] -= listener;
}
