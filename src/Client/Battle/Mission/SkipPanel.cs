namespace Vorsk.Client;

/// <summary>
/// Ends something that plays when the player holds a finger or a key down for a while, and says how long that still takes. Who
/// only taps, as to go on, reads it too.
/// </summary>
public sealed class SkipPanel : InterfaceComponent, IPointerDown, IPointerUp
{
    const float LeastTime = 0.03f, SecondsToRead = 2;

    static readonly Key[] Keys = [Key.Space, Key.Enter, Key.Escape];

    [Child] readonly Label skipText = null!;
    Action? onSkip;
    bool heldDown;
    float timeNeedToHold = 3, heldFor, toldFor;
    int shownSeconds = -1;

    /// <param name="holdSeconds">How long to hold.</param>
    public void Setup(Action? callback, float holdSeconds) =>
        (onSkip, timeNeedToHold) = (callback, holdSeconds > 0 ? holdSeconds : LeastTime);

    public void OnPointerDown(PointerEvent e) => (heldDown, toldFor) = (true, SecondsToRead);
    public void OnPointerUp(PointerEvent e) => heldDown = false;

    protected override void Update()
    {
        bool isHeld = heldDown || Array.Exists(Keys, Interface.Input.KeyHeld);
        // A tap may be shorter than a frame.
        toldFor = isHeld || Array.Exists(Keys, Interface.Input.KeyDown) ? SecondsToRead : toldFor - Time.Delta;
        heldFor = isHeld ? heldFor + Time.Delta : 0;
        skipText.Object.ActiveSelf = toldFor > 0;
        if (toldFor <= 0) return;
        TellSeconds((int)MathF.Ceiling(MathF.Max(timeNeedToHold - heldFor, 0)));
        if (heldFor < timeNeedToHold || onSkip == null) return;
        (heldDown, heldFor) = (false, 0);
        onSkip();
    }

    void TellSeconds(int seconds)
    {
        if (seconds == shownSeconds) return;
        shownSeconds = seconds;
        skipText.Text = LocalizationManager.Instance.GetString("#HOLDTAPTOSKIP", seconds);
    }
}
