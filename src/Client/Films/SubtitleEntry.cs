namespace Core.UI;

/// <summary>What is said in a film, and when.</summary>
[Authored]
public sealed class SubtitleEntry
{
    public SubtitleEntry() { }

    public SubtitleEntry(SubtitleEntry other) => (Time, Duration, Text) = (other.Time, other.Duration, other.Text);

    /// <summary>Seconds from the start of the film.</summary>
    public double Time { get; set; }

    /// <summary>Seconds for which it stays.</summary>
    public double Duration { get; set; } = 3;

    /// <summary>The text or its key.</summary>
    public string Text { get; set; } = "";

    public bool IsWithinTime(double timeNow) => Time <= timeNow && timeNow <= Time + Duration;
}
