namespace Vorsk.Client;

/// <summary>The disc that takes back a skill: it says so while the finger is on it, and a moment longer.</summary>
public sealed class CancelDragCast : Component
{
    /// <summary>How much the disc grows under the finger.</summary>
    const float Growth = 1.25f;

    [Child] readonly Label cancelText = null!;
    float focusTimer;
    bool isLeaving;

    public Color FocusedColor { get; set; } = Color.White;
    public Color UnfocusedColor { get; set; } = Color.White.Faded(0.5f);

    /// <param name="focusTimeSecs">For so long it keeps saying what it does, unless it is told again.</param>
    public void Show(bool hasFocus, float focusTimeSecs = 0)
    {
        isLeaving = false;
        Object.ActiveSelf = true;
        Focus(hasFocus ? focusTimeSecs : 0);
    }

    /// <summary>Goes as soon as it has said what it did.</summary>
    public void Hide()
    {
        isLeaving = focusTimer > 0;
        Object.ActiveSelf = isLeaving;
    }

    protected override void Update()
    {
        if (focusTimer <= 0) return;
        Focus(focusTimer - Time.UnscaledDelta);
        if (focusTimer <= 0 && isLeaving) Object.ActiveSelf = false;
    }

    void Focus(float seconds)
    {
        focusTimer = seconds;
        bool hasFocus = seconds > 0;
        Get<Image>()!.Color = hasFocus ? FocusedColor : UnfocusedColor;
        cancelText.Object.ActiveSelf = hasFocus;
        Transform.LocalScale = new(hasFocus ? Growth : 1);
    }
}
