namespace Vorsk.Client;

/// <summary>Counts the finger that presses or drags this control as one that holds a skill.</summary>
public sealed class TempTouchIDTracker : Component, IPointerDown, IDrag, IPointerUp
{
    public void OnPointerDown(PointerEvent e) => InputHelper.AddSkillTouchID(e.Finger);
    public void OnDrag(PointerEvent e) => InputHelper.AddSkillTouchID(e.Finger);
    public void OnPointerUp(PointerEvent e) => InputHelper.ClearSkillTouches();
}
