using System.Globalization;

namespace Vorsk.Client;

/// <summary>Counts down to a time of the server. Whole days are not shown.</summary>
[Needs(typeof(Label))]
public sealed class UITimeCountDown : InterfaceComponent
{
    const string WithSeconds = "{0:D2}h {1:D2}m {2:D2}s", WithoutSeconds = "{0:D2}h {1:D2}m";
    double timeCount;
    bool isStart;
    string formatTime = WithoutSeconds;
    TimeSpan? shown;
    VoidFunc? onTimeCountDownFinish;

    /// <param name="end">When it ends, in the milliseconds of the server.</param>
    /// <param name="server">What time it is there.</param>
    public void StartCountDown(long end, long server, bool showSeconds, VoidFunc? whenFinished = null)
    {
        timeCount = (end - server) / 1000;
        (isStart, formatTime, onTimeCountDownFinish) = (true, showSeconds ? WithSeconds : WithoutSeconds, whenFinished);
        shown = null;
    }

    protected override void Update()
    {
        if (!isStart) return;
        timeCount -= Time.Delta;
        isStart = timeCount > 0;
        Show(TimeSpan.FromSeconds(isStart ? Math.Floor(timeCount) : 0));
        if (!isStart) onTimeCountDownFinish?.Invoke();
    }

    void Show(TimeSpan left)
    {
        if (shown == left) return;
        shown = left;
        Get<Label>()!.Text = string.Format(CultureInfo.InvariantCulture, formatTime, left.Hours, left.Minutes, left.Seconds);
    }
}
