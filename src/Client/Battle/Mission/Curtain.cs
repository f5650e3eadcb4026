namespace Vorsk.Client;

/// <summary>Hides the picture behind one colour while something behind it changes.</summary>
public sealed class Curtain : InterfaceComponent
{
    /// <summary>How long it takes to close or to open.</summary>
    public const float Seconds = 0.3f;

    [Child] readonly Image cloth = null!;
    bool isClosed;

    public void Close() => Move(true);
    public void Open() => Move(false);

    void Move(bool closed)
    {
        if (isClosed == closed) return;
        isClosed = closed;
        cloth.Object.StopTweens();
        cloth.FadeTo(closed ? 1 : 0, Seconds).Unscaled();
    }
}
