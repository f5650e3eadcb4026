using Touch = Vorsk.Engine.Touch;

namespace Vorsk.Client;

/// <summary>Tells fingers that hold skills from all others.</summary>
/// <remarks>Spare: for code.</remarks>
public static class InputHelper
{
    static Lists Kept => SingleInstances.Get<Lists>();
    static Input Input => Interface.Current.Input;

    /// <summary>The answer is good until the next question.</summary>
    public static IReadOnlyList<Touch> GetTouchesLeftScreen() =>
        Find(static touch => touch.Position.X < Interface.Current.Screen.X / 2);

    /// <inheritdoc cref="GetTouchesLeftScreen"/>
    public static IReadOnlyList<Touch> GetNonSkillTouches() => Find(static touch => !Kept.SkillTouchIds.Contains(touch.Finger));

    public static Touch? FindTouch(int finger) => First(finger, isWanted: true);
    public static Touch? FindTouchExcluding(int finger) => First(finger, isWanted: false);

    public static void AddSkillTouchID(int finger)
    {
        if (!Kept.SkillTouchIds.Contains(finger)) Kept.SkillTouchIds.Add(finger);
    }

    public static void ClearSkillTouches() => Kept.SkillTouchIds.Clear();

    static List<Touch> Find(Predicate<Touch> isWanted)
    {
        var found = Kept.Found;
        found.Clear();
        foreach (var touch in Input.Touches)
            if (isWanted(touch)) found.Add(touch);
        return found;
    }

    static Touch? First(int finger, bool isWanted)
    {
        foreach (var touch in Input.Touches)
            if (touch.Finger == finger == isWanted) return touch;
        return null;
    }

    sealed class Lists
    {
        public List<int> SkillTouchIds { get; } = new(4);
        public List<Touch> Found { get; } = new(4);
    }
}

/// <summary>Counts the finger that presses or drags this control as one that holds a skill.</summary>
/// <remarks>Spare: for templates.</remarks>
public sealed class TempTouchIDTracker : Component, IPointerDown, IDrag, IPointerUp
{
    public void OnPointerDown(PointerEvent e) => InputHelper.AddSkillTouchID(e.Finger);
    public void OnDrag(PointerEvent e) => InputHelper.AddSkillTouchID(e.Finger);
    public void OnPointerUp(PointerEvent e) => InputHelper.ClearSkillTouches();
}
