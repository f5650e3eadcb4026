namespace Vorsk.Engine;

public enum PointerEventKind
{
    Down,
    Up,
    Enter,
    Exit,
    Click,
    PotentialDrag,
    BeginDrag,
    Drag,
    EndDrag,
    Drop,
    Wheel,
}
