namespace Vorsk.Client;

/// <summary>
/// Ends something that plays when the player holds a finger or a key down for a while, and says how long that still takes.
/// </summary>
public sealed class SkipPanel : InterfaceComponent, IPointerDown, IPointerUp
{
    const float LeastTime = 0.03f;

    static readonly Key[] Keys = [Key.Space, Key.Enter, Key.Escape];

    [Child] readonly Label skipText = null!;
    Action? onSkip;
    bool heldDown;
    float timeNeedToHold = 3, heldFor;
    int shownSeconds = -1;

    /// <param name="holdSeconds">How long to hold.</param>
    public void Setup(Action? callback, float holdSeconds) =>
        (onSkip, timeNeedToHold) = (callback, holdSeconds > 0 ? holdSeconds : LeastTime);

    public void OnPointerDown(PointerEvent e) => heldDown = true;
    public void OnPointerUp(PointerEvent e) => heldDown = false;

    protected override void Update()
    {
        bool isHeld = heldDown || Array.Exists(Keys, Interface.Input.KeyHeld);
        skipText.Object.ActiveSelf = isHeld;
        heldFor = isHeld ? heldFor + Time.Delta : 0;
        if (!isHeld) return;
        int seconds = (int)MathF.Ceiling(MathF.Max(timeNeedToHold - heldFor, 0));
        if (seconds != shownSeconds)
            skipText.Text = LocalizationManager.Instance.GetString("#HOLDTAPTOSKIP", shownSeconds = seconds);
        if (heldFor < timeNeedToHold || onSkip == null) return;
        (heldDown, heldFor) = (false, 0);
        onSkip();
    }
}
