namespace Vorsk.Client;

/// <summary>Tells how long it is until a time of the server.</summary>
[Needs(typeof(Label))]
public sealed class UITimeCountDown : InterfaceComponent
{
    long end;
    Func<TimeSpan, string>? words;
    Action? finished;
    TimeSpan? shown;

    /// <summary>Hours, minutes and, if wanted, seconds. Whole days are not shown.</summary>
    /// <param name="end">In the milliseconds of the server.</param>
    /// <param name="whenFinished">Called once, when the time has come.</param>
    public void StartCountDown(long end, bool showSeconds, Action? whenFinished = null) =>
        StartCountDown(end, left => TimeText.Clock(left, showSeconds), whenFinished);

    /// <param name="tell">Puts what is left into words.</param>
    /// <inheritdoc cref="StartCountDown(long, bool, Action?)"/>
    public void StartCountDown(long end, Func<TimeSpan, string> tell, Action? whenFinished = null)
    {
        (this.end, words, finished, shown) = (end, tell, whenFinished, null);
        Show();
    }

    protected override void Update()
    {
        if (words is not null) Show();
    }

    void Show()
    {
        var exact = ServerClock.Until(end);
        var left = TimeSpan.FromSeconds(Math.Floor(exact.TotalSeconds));
        if (shown != left) Get<Label>()!.Text = words!(left);
        shown = left;
        if (exact > TimeSpan.Zero) return;
        words = null;
        finished?.Invoke();
    }
}
