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
        {
            float time = timeline.Time - clip.At;
            if (time >= 0 && time < clip.Length) clip.Step(timeline, this, time);
            else clip.Leave(this);
        }
    }

    internal void Leave()
    {
        foreach (var clip in Clips) clip.Leave(this);
    }
}
