using Kinds = Vorsk.Engine.PointerEventKind;

namespace Vorsk.Engine;

/// <summary>
/// Takes whatever pointer events have listeners here. Those that templates bind can be switched off, one kind of event at a time.
/// </summary>
public sealed class EventTrigger : Component, IAnyPointerEvent
{
    readonly Action<PointerEvent>?[] bound = new Action<PointerEvent>?[Enum.GetValues<PointerEventKind>().Length];
    readonly Action<PointerEvent>?[] added = new Action<PointerEvent>?[Enum.GetValues<PointerEventKind>().Length];
    int off;

    public event Action<PointerEvent> Down { add => Bind(Kinds.Down, value); remove => Unbind(Kinds.Down, value); }
    public event Action<PointerEvent> Up { add => Bind(Kinds.Up, value); remove => Unbind(Kinds.Up, value); }
    public event Action<PointerEvent> Enter { add => Bind(Kinds.Enter, value); remove => Unbind(Kinds.Enter, value); }
    public event Action<PointerEvent> Exit { add => Bind(Kinds.Exit, value); remove => Unbind(Kinds.Exit, value); }
    public event Action<PointerEvent> Click { add => Bind(Kinds.Click, value); remove => Unbind(Kinds.Click, value); }
    public event Action<PointerEvent> Drag { add => Bind(Kinds.Drag, value); remove => Unbind(Kinds.Drag, value); }
    public event Action<PointerEvent> BeginDrag { add => Bind(Kinds.BeginDrag, value); remove => Unbind(Kinds.BeginDrag, value); }
    public event Action<PointerEvent> EndDrag { add => Bind(Kinds.EndDrag, value); remove => Unbind(Kinds.EndDrag, value); }
    public event Action<PointerEvent> Drop { add => Bind(Kinds.Drop, value); remove => Unbind(Kinds.Drop, value); }

    /// <summary>Listens from code; such listeners are never switched off.</summary>
    public void Add(PointerEventKind kind, Action<PointerEvent> listener) => added[(int)kind] += listener;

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
