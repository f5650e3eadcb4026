using Touch = Vorsk.Engine.Touch;

namespace Vorsk.Client;

/// <summary>Tells fingers that hold skills from all others.</summary>
public static class InputHelper
{
    static readonly List<int> SkillTouchIds = new(4);
    static readonly List<Touch> Found = new(4);

    static IReadOnlyList<Touch> Touches => Interface.Current.Input.Touches;

    /// <summary>The answer is good until the next question.</summary>
    public static IReadOnlyList<Touch> GetTouchesLeftScreen() => Find(static touch => touch.Position.X < Interface.Current.Screen.X / 2);

    /// <inheritdoc cref="GetTouchesLeftScreen"/>
    public static IReadOnlyList<Touch> GetNonSkillTouches() => Find(static touch => !SkillTouchIds.Contains(touch.Finger));

    public static Touch? FindTouch(int finger) => First(finger, wanted: true);
    public static Touch? FindTouchExcluding(int finger) => First(finger, wanted: false);

    public static void AddSkillTouchID(int finger)
    {
        if (!SkillTouchIds.Contains(finger)) SkillTouchIds.Add(finger);
    }

    public static void ClearSkillTouches() => SkillTouchIds.Clear();

    static List<Touch> Find(Predicate<Touch> wanted)
    {
        Found.Clear();
        for (int i = 0; i < Touches.Count; i++)
            if (wanted(Touches[i])) Found.Add(Touches[i]);
        return Found;
    }

    static Touch? First(int finger, bool wanted)
    {
        for (int i = 0; i < Touches.Count; i++)
            if (Touches[i].Finger == finger == wanted) return Touches[i];
        return null;
    }
}
