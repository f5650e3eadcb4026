using System.Numerics;

namespace Vorsk.Engine;

/// <summary>Turns touches into pointer events for the objects under them. There is one for the whole interface.</summary>
public sealed class PointerInput(Interface owner, Input input)
{
    /// <summary>Hundredths of the screen's shorter side that a finger may move before its press becomes a drag.</summary>
    const float DragThreshold = 2;
    const int Mouse = 0;

    readonly List<PointerEvent> pointers = [];
    readonly List<Hit> hits = [];
    readonly PointerEvent hover = new() { Finger = Mouse };

    /// <summary>What the last press has clicked, if anything.</summary>
    SceneObject? clicked;

    /// <summary>While it is off nothing in the interface can be touched; what was pressed is let go.</summary>
    public bool Enabled
    {
        get;
        set
        {
            field = value;
            if (!value) LetGo();
        }
    } = true;

    /// <summary>What lies in it can be touched even while the rest can't.</summary>
    public SceneObject? Exempt { get; set; }

    /// <summary>The text field that gets what is typed.</summary>
    public TextField? Focus
    {
        get => field.IfAlive();
        set
        {
            if (field == value) return;
            var former = field;
            field = value;
            former.IfAlive()?.FocusChanged(false);
            value?.FocusChanged(true);
        }
    }

    /// <summary>Whether a pointer is over any part of the interface.</summary>
    public bool IsOver(Vector2 point) => HitAt(point) is not null;

    /// <summary>Sends the events of this frame. The touches that cause them stand in the list of touches by then.</summary>
    public void Frame()
    {
        var touches = input.Touches;
        for (int i = 0; i < touches.Count; i++) Follow(touches[i]);
        if (touches.Count == 0) Hover();
    }

    void Follow(in Touch touch)
    {
        var pointer = Of(touch.Finger);
        if (touch.Phase == TouchPhase.Began)
        {
            if (pointer is not null) Release(pointer, false);
            if (IsSecondHalf(touch)) return;
            pointer = new() { Finger = touch.Finger, Position = touch.Position, PressPosition = touch.Position };
            pointers.Add(pointer);
            Press(pointer);
        }
        if (pointer is null) return;
        if (touch.Position != pointer.Position) Move(pointer, touch.Position);
        if (touch.Phase is TouchPhase.Ended or TouchPhase.Canceled) Release(pointer, touch.Phase == TouchPhase.Ended);
    }

    /// <summary>Whoever clicks something with a double click doesn't mean what has come to its place.</summary>
    bool IsSecondHalf(in Touch touch) =>
        touch.Taps == 2 && clicked is not null && HitAt(touch.Position).FindHandler(PointerEventKind.Click) != clicked;

    void Press(PointerEvent e)
    {
        if (e.Finger == Mouse)
        {
            EnterOnly(hover, null);
            hover.Hit = null;
        }
        Look(e);
        e.ClickPossible = true;
        if (e.Hit is not { } hit)
        {
            Focus = null;
            return;
        }
        if (Focus is { } focus && !hit.IsWithin(focus.Object)) Focus = null;
        e.Pressed = hit.SendUp(PointerEventKind.Down, e) ?? hit.FindHandler(PointerEventKind.Click);
        e.Dragged = hit.FindHandler(PointerEventKind.Drag);
        e.Dragged?.Send(PointerEventKind.PotentialDrag, e);
    }

    void Move(PointerEvent e, Vector2 to)
    {
        e.Delta = to - e.Position;
        e.Position = to;
        Look(e);
        if (!e.Dragged.Alive()) return;
        if (!e.Dragging)
        {
            if (e.UsesDragThreshold && Vector2.Distance(to, e.PressPosition) < Threshold) return;
            e.Dragging = true;
            e.Dragged = e.Dragged.FindTaker(PointerEventKind.Drag, to - e.PressPosition) ?? e.Dragged;
            e.Dragged.Send(PointerEventKind.BeginDrag, e);
            if (e.Pressed != e.Dragged) DropPress(e);
        }
        if (e.Dragged.Alive()) e.Dragged.Send(PointerEventKind.Drag, e);
    }

    void Release(PointerEvent e, bool completed)
    {
        pointers.Remove(e);
        bool click = completed && e.ClickPossible && e.Pressed.Alive() && e.Hit.FindHandler(PointerEventKind.Click) == e.Pressed
            && !IsCovered(e.Pressed, e.Position);
        var pressed = e.Pressed.IfAlive();
        clicked = click ? pressed : null;
        pressed?.Send(PointerEventKind.Up, e);
        if (click) pressed!.Send(PointerEventKind.Click, e);
        if (e.Dragging)
        {
            if (completed && e.Hit.Alive()) e.Hit.SendUp(PointerEventKind.Drop, e);
            e.Dragged.IfAlive()?.Send(PointerEventKind.EndDrag, e);
            e.Dragging = false;
        }
        EnterOnly(e, null);
    }

    /// <summary>Something has come over it since it was pressed, as a page that waited for the server.</summary>
    bool IsCovered(SceneObject pressed, Vector2 point)
    {
        owner.HitAll(point, hits);
        // A button that sinks may leave the finger at its edge.
        return hits.FindIndex(hit => hit.Object.IsWithin(pressed)) > 0;
    }

    void Hover()
    {
        hover.Delta = input.Pointer - hover.Position;
        hover.Position = input.Pointer;
        if (hover.Delta != default || hover.Hit is not { ActiveInHierarchy: true }) Look(hover);
        if (input.Wheel == default) return;
        hover.Wheel = input.Wheel;
        hover.Hit.IfAlive()?.FindTaker(PointerEventKind.Wheel, input.Wheel)?.Send(PointerEventKind.Wheel, hover);
    }

    /// <summary>The press has become something else's drag.</summary>
    static void DropPress(PointerEvent e)
    {
        e.Pressed.IfAlive()?.Send(PointerEventKind.Up, e);
        e.Pressed = null;
        e.ClickPossible = false;
    }

    void Look(PointerEvent e)
    {
        e.Hit = HitAt(e.Position);
        if (!Enabled && e.Hit is { } hit && !hit.IsWithin(Exempt)) e.Hit = null;
        EnterOnly(e, e.Hit);
    }

    SceneObject? HitAt(Vector2 point)
    {
        owner.HitAll(point, hits);
        return hits.Count > 0 ? hits[0].Object : null;
    }

    /// <summary>Tells objects that the pointer left them or came; one is entered together with all above it.</summary>
    static void EnterOnly(PointerEvent e, SceneObject? hit)
    {
        for (int i = e.Entered.Count - 1; i >= 0; i--)
        {
            var entered = e.Entered[i];
            if (hit?.IsWithin(entered) == true) continue;
            e.Entered.RemoveAt(i);
            entered.IfAlive()?.Send(PointerEventKind.Exit, e);
        }
        for (var at = hit; at is not null && !e.Entered.Contains(at); at = at.Parent)
        {
            e.Entered.Add(at);
            at.Send(PointerEventKind.Enter, e);
        }
    }

    /// <summary>Ends all presses without a click.</summary>
    public void LetGo()
    {
        while (pointers.Count > 0) Release(pointers[^1], false);
        EnterOnly(hover, null);
        hover.Hit = null;
    }

    PointerEvent? Of(int finger)
    {
        foreach (var pointer in pointers)
            if (pointer.Finger == finger) return pointer;
        return null;
    }

    float Threshold => Math.Min(owner.Screen.X, owner.Screen.Y) * DragThreshold / 100;
}
