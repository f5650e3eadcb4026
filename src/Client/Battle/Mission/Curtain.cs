using static Vorsk.Client.ScreenTransition.TransitionState;

namespace Vorsk.Client;

/// <summary>Hides the picture behind one colour while something behind it changes.</summary>
public sealed class Curtain : InterfaceComponent
{
    /// <summary>How long it takes to close or to open.</summary>
    public const float Seconds = 0.3f;

    [Child] readonly ScreenTransition cloth = null!;
    bool isClosed;
    float progress = 1;

    public void Close() => Move(true);
    public void Open() => Move(false);

    protected override void Update()
    {
        if (progress == 1) return;
        progress = Math.Min(1, progress + Time.UnscaledDelta / Seconds);
        cloth.UpdateTransition(isClosed ? In : Out, progress);
    }

    /// <summary>One that still moves turns round where it is.</summary>
    void Move(bool closed)
    {
        if (isClosed != closed) (isClosed, progress) = (closed, 1 - progress);
    }
}
