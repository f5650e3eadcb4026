namespace Vorsk.Client;

/// <summary>Tells how long it is until a time of the server.</summary>
[Needs(typeof(Label))]
public sealed class UITimeCountDown : InterfaceComponent
{
    long end;
    bool isStart, hasSeconds;
    Action? finished;
    TimeSpan? shown;

    /// <summary>Hours, minutes and, if wanted, seconds. Whole days are not shown.</summary>
    /// <param name="end">In the milliseconds of the server.</param>
    /// <param name="whenFinished">Called once, when the time has come. Spare: for code.</param>
    public void StartCountDown(long end, bool showSeconds, Action? whenFinished = null)
    {
        (this.end, isStart, hasSeconds, finished, shown) = (end, true, showSeconds, whenFinished, null);
        Show();
    }

    protected override void Update()
    {
        if (isStart) Show();
    }

    void Show()
    {
        var exact = ServerClock.Until(end);
        var left = TimeSpan.FromSeconds(Math.Max(0, Math.Floor(exact.TotalSeconds)));
        if (shown != left) Get<Label>()!.Text = TimeText.Clock(left, hasSeconds);
        shown = left;
        if (exact > TimeSpan.Zero) return;
        isStart = false;
        finished?.Invoke();
    }
}
