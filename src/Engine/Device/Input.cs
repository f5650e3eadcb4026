using System.Numerics;
using SkiaSharp;

namespace Vorsk.Engine;

/// <summary>
/// Touches, keys and typed text, steady for the length of a frame. What comes from the window, from tests or from
/// unattended play waits until the next frame begins.
/// </summary>
public sealed class Input
{
    static readonly Key[] CommandKeys = [Key.LeftControl, Key.RightControl, Key.LeftCommand, Key.RightCommand];
    readonly TouchTracker touches = new();
    readonly KeyTracker keys = new();
    List<Keystroke> typed = [], nextTyped = [];
    bool nextWasLetGo;
    Vector2 nextWheel;

    /// <summary>Every finger that is down, and those that left in this frame, in the order in which they went down.</summary>
    public IReadOnlyList<Touch> Touches => touches.Current;

    /// <summary>Where the mouse is, pressed or not, in pixels from the lower left corner.</summary>
    public Vector2 Pointer { get; private set; }

    /// <summary>Notches that the mouse wheel turned in this frame; up and right are positive.</summary>
    public Vector2 Wheel { get; private set; }

    /// <summary>The window was left: what came up in this frame was not let go by the player.</summary>
    public bool WasLetGo { get; private set; }

    /// <summary>
    /// Keys and texts typed in this frame, in their order, with everything an input method has finished. Some methods type a
    /// word anew to change it, with all keys at once.
    /// </summary>
    public IReadOnlyList<Keystroke> Typed => typed;

    /// <summary>Text that the input method is still working on, to be shown at the caret. Without a field there is none.</summary>
    public string Composition { get; private set; } = "";

    /// <summary>
    /// Where the focused text field is typed into, in pixels from the upper left corner; none turns text input and the on-screen
    /// keyboard off.
    /// </summary>
    public SKRectI? TextArea
    {
        get;
        set
        {
            field = value;
            if (value is not null) return;
            Composition = "";
            // Some input methods report that a key came up before they report that it went down.
            keys.ReleaseAll();
        }
    }

    /// <summary>What the player's keyboard calls a key; null where only the American one is known.</summary>
    public Func<Key, string?> Layout { get; set; } = static _ => null;

    /// <summary>The text that was copied last, here or in another program; empty or null if it was something else.</summary>
    public Func<string?> Copied { get; set; } = static () => null;

    /// <summary>Has a text ready for other fields and programs.</summary>
    public Action<string> Copy { get; set; } = static _ => { };

    /// <summary>What is printed on a key, as far as the present layout tells.</summary>
    public string NameOf(Key key) => Layout(key) is { Length: > 0 } name ? name : $"{key}".Replace("Digit", "");

    public bool KeyDown(Key key) => keys.WentDown(key);

    public bool KeyUp(Key key) => keys.WentUp(key);

    public bool KeyHeld(Key key) => keys.Held(key);

    /// <summary>The key went down or repeats because it is held, as text fields want it.</summary>
    public bool KeyTyped(Key key) => keys.Typed(key);

    public void Press(int finger, Vector2 position) => touches.Add(finger, position, TouchPhase.Began);

    public void Move(int finger, Vector2 position) => touches.Add(finger, position, TouchPhase.Moved);

    public void Release(int finger, Vector2 position) => touches.Add(finger, position, TouchPhase.Ended);

    public void PressKey(Key key, bool repeated = false)
    {
        // The input method uses the keys itself while it is at work.
        if (Composition.Length > 0) return;
        keys.Press(key, repeated);
        // Windows reports AltGr, which types letters, as Ctrl and the right Alt.
        nextTyped.Add(new(key, "", Array.Exists(CommandKeys, keys.IsDown) && !keys.IsDown(Key.RightAlt)));
    }

    public void ReleaseKey(Key key) => keys.Release(key);

    public void Type(string text) => nextTyped.Add(new(default, text, IsCommand: false));

    public void Compose(string text) => Composition = TextArea is null ? "" : text;

    public void Roll(Vector2 notches) => nextWheel += notches;

    public void Hover(Vector2 position) => Pointer = position;

    /// <summary>Ends every touch and lifts every key, as the window no longer hears of them.</summary>
    public void LetGo()
    {
        touches.CancelAll();
        keys.ReleaseAll();
        nextWasLetGo = true;
        Composition = "";
    }

    /// <summary>Takes in what has happened since the last frame.</summary>
    public void NextFrame(float seconds)
    {
        touches.NextFrame(seconds);
        keys.NextFrame();
        (WasLetGo, nextWasLetGo) = (nextWasLetGo, false);
        (typed, nextTyped) = (nextTyped, typed);
        nextTyped.Clear();
        (Wheel, nextWheel) = (nextWheel, default);
    }
}
