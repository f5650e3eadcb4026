namespace Vorsk.Client;

/// <summary>The place where a drag is let go to take a cast back. For a while it can call for attention.</summary>
public sealed class CancelDragCast : InterfaceComponent
{
    [Child] readonly Image background = null!;
    [Child] readonly Label cancelText = null!;
    float focusTimer;

    public Color FocusedColor { get; set; } = Color.White;
    public Color UnfocusedColor { get; set; } = Color.White.Faded(0.5f);

    public void Show(bool hasFocus, float focusTimeSecs)
    {
        focusTimer = hasFocus ? focusTimeSecs : 0;
        background.Object.ActiveSelf = true;
        Focus(hasFocus);
    }

    public void Hide()
    {
        background.Object.ActiveSelf = false;
        cancelText.Object.ActiveSelf = false;
    }

    protected override void Update()
    {
        if (focusTimer <= 0) return;
        focusTimer -= Time.Delta;
        if (focusTimer <= 0) Focus(false);
    }

    void Focus(bool hasFocus)
    {
        background.Color = hasFocus ? FocusedColor : UnfocusedColor;
        cancelText.Object.ActiveSelf = hasFocus;
    }
}
