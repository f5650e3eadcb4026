namespace Vorsk.Client;

/// <summary>Brings the object that another track of the timeline moves, or takes it away.</summary>
/// <remarks>Spare: for timelines.</remarks>
public sealed class SpawnerClip : TimelineClip
{
    SceneObject? createdObject;

    public bool Destroy { get; set; }

    /// <summary>The track that gets the object. One that has an object keeps it.</summary>
    public string TrackName { get; set; } = "";
    public Template? TargetObject { get; set; }

    protected override void Play(Timeline timeline, TimelineTrack track, float time)
    {
        if (TargetObject is null) return;
        foreach (var served in timeline.Tracks)
        {
            if (served.Name != TrackName) continue;
            if (Destroy) served.Bound.IfAlive()?.Destroy();
            else if (!served.Bound.Alive())
                served.Bound = createdObject = createdObject.IfAlive() ?? TargetObject.Create(timeline.Object);
        }
    }
}
