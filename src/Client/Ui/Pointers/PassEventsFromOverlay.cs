namespace Vorsk.Client;

/// <summary>Lets presses and drags reach what lies under its object.</summary>
/// <remarks>Spare: for templates.</remarks>
public sealed class PassEventsFromOverlay : InterfaceComponent, IPointerDown, IPointerUp, IPointerClick, IPotentialDrag,
    IBeginDrag, IDrag, IEndDrag
{
    SceneObject? lastSendObject, dragged;
    bool isDraging;

    /// <summary>The end of a drag is no click.</summary>
    public bool IgnoreClickOnDrag { get; set; } = true;

    public void OnPointerDown(PointerEvent e) => lastSendObject = Pass(PointerEventKind.Down, e);

    public void OnPointerUp(PointerEvent e) => Pass(PointerEventKind.Up, e);

    /// <summary>What took the press hears of the click too, if the pointer has left it since.</summary>
    public void OnPointerClick(PointerEvent e)
    {
        if (isDraging && IgnoreClickOnDrag) return;
        PassOn(PassClickEvents.Underneath(Object, PointerEventKind.Click, e), PointerEventKind.Click, e);
    }

    /// <summary>What lies under the press is dragged, however far the pointer is when the drag begins.</summary>
    public void OnInitializePotentialDrag(PointerEvent e)
    {
        Pass(PointerEventKind.PotentialDrag, e);
        dragged = PassClickEvents.Underneath(Object, PointerEventKind.Drag, e);
    }

    public void OnBeginDrag(PointerEvent e)
    {
        isDraging = true;
        PassOn(dragged, PointerEventKind.BeginDrag, e);
    }

    /// <summary>What is dragged hears of it wherever the pointer goes.</summary>
    public void OnDrag(PointerEvent e) => dragged.IfAlive()?.Send(PointerEventKind.Drag, e);

    public void OnEndDrag(PointerEvent e)
    {
        isDraging = false;
        dragged.IfAlive()?.Send(PointerEventKind.EndDrag, e);
    }

    void PassOn(SceneObject? target, PointerEventKind kind, PointerEvent e)
    {
        var pressed = lastSendObject.IfAlive();
        lastSendObject = null;
        target.IfAlive()?.Send(kind, e);
        if (pressed is not null && pressed != target) pressed.Send(kind, e);
    }

    SceneObject? Pass(PointerEventKind kind, PointerEvent e)
    {
        var target = PassClickEvents.Underneath(Object, kind, e);
        target?.Send(kind, e);
        return target;
    }
}
