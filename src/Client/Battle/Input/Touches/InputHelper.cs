using Touch = Vorsk.Engine.Touch;

namespace Vorsk.Client;

/// <summary>Tells fingers that hold skills from all others.</summary>
public static class InputHelper
{
    static readonly List<int> SkillTouchIds = new(4);
    static readonly List<Touch> Found = new(4);

    static Input Input => Interface.Current.Input;

    /// <summary>The answer is good until the next question.</summary>
    public static IReadOnlyList<Touch> GetTouchesLeftScreen() =>
        Find(static touch => touch.Position.X < Interface.Current.Screen.X / 2);

    /// <inheritdoc cref="GetTouchesLeftScreen"/>
    public static IReadOnlyList<Touch> GetNonSkillTouches() => Find(static touch => !SkillTouchIds.Contains(touch.Finger));

    public static Touch? FindTouch(int finger) => First(finger, isWanted: true);
    public static Touch? FindTouchExcluding(int finger) => First(finger, isWanted: false);

    public static void AddSkillTouchID(int finger)
    {
        if (!SkillTouchIds.Contains(finger)) SkillTouchIds.Add(finger);
    }

    public static void ClearSkillTouches() => SkillTouchIds.Clear();

    static List<Touch> Find(Predicate<Touch> isWanted)
    {
        Found.Clear();
        foreach (var touch in Input.Touches)
            if (isWanted(touch)) Found.Add(touch);
        return Found;
    }

    static Touch? First(int finger, bool isWanted)
    {
        foreach (var touch in Input.Touches)
            if (touch.Finger == finger == isWanted) return touch;
        return null;
    }
}

/// <summary>Counts the finger that presses or drags this control as one that holds a skill.</summary>
public sealed class TempTouchIDTracker : Component, IPointerDown, IDrag, IPointerUp
{
    public void OnPointerDown(PointerEvent e) => InputHelper.AddSkillTouchID(e.Finger);
    public void OnDrag(PointerEvent e) => InputHelper.AddSkillTouchID(e.Finger);
    public void OnPointerUp(PointerEvent e) => InputHelper.ClearSkillTouches();
}
