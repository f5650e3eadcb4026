namespace Vorsk.Engine;

/// <summary>Clips of a timeline that work on one object.</summary>
[Authored]
public sealed class TimelineTrack
{
    public string Name { get; set; } = "";

    /// <summary>What the clips work on; it can be bound and changed while the timeline plays.</summary>
    [Authored("of")]
    public SceneObject? Bound { get; set; }
    public List<TimelineClip> Clips { get; set; } = [];

    internal void Show(Timeline timeline)
    {
        foreach (var clip in Clips)
            if (clip.Lasts(timeline.Time)) clip.Step(timeline, this, timeline.Time - clip.At);
    }

    /// <summary>Ends the clips that don't last at this time; all of them without one.</summary>
    internal void Leave(float? time = null)
    {
        foreach (var clip in Clips)
            if (time is null || !clip.Lasts(time.Value)) clip.Leave(this);
    }
}
