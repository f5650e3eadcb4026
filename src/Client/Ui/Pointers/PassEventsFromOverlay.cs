namespace Vorsk.Client;

/// <summary>Lets presses and drags reach what lies under its object.</summary>
/// <remarks>Spare: for templates.</remarks>
public sealed class PassEventsFromOverlay : InterfaceComponent, IPointerDown, IPointerUp, IPointerClick, IPotentialDrag,
    IBeginDrag, IDrag, IEndDrag
{
    SceneObject? lastSendObject;
    bool isDraging;

    /// <summary>The end of a drag is no click.</summary>
    public bool IgnoreClickOnDrag { get; set; } = true;

    public void OnPointerDown(PointerEvent e) => lastSendObject = Pass(PointerEventKind.Down, e);

    public void OnPointerUp(PointerEvent e) => Pass(PointerEventKind.Up, e);

    /// <summary>What took the press hears of the click too, if the pointer has left it since.</summary>
    public void OnPointerClick(PointerEvent e)
    {
        if (isDraging && IgnoreClickOnDrag) return;
        PassOn(PointerEventKind.Click, e);
    }

    public void OnInitializePotentialDrag(PointerEvent e) => Pass(PointerEventKind.PotentialDrag, e);

    public void OnBeginDrag(PointerEvent e)
    {
        isDraging = true;
        PassOn(PointerEventKind.BeginDrag, e);
    }

    public void OnDrag(PointerEvent e) => Pass(PointerEventKind.Drag, e);

    public void OnEndDrag(PointerEvent e)
    {
        isDraging = false;
        Pass(PointerEventKind.EndDrag, e);
    }

    void PassOn(PointerEventKind kind, PointerEvent e)
    {
        var (pressed, target) = (lastSendObject.IfAlive(), PassClickEvents.Underneath(Object, kind, e));
        lastSendObject = null;
        pressed?.Send(kind, e);
        if (target != pressed) target.IfAlive()?.Send(kind, e);
    }

    SceneObject? Pass(PointerEventKind kind, PointerEvent e)
    {
        var target = PassClickEvents.Underneath(Object, kind, e);
        target?.Send(kind, e);
        return target;
    }
}
