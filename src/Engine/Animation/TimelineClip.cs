namespace Vorsk.Engine;

/// <summary>
/// What happens on a track for a time. It may look for its bound object every frame, for that may change or be absent.
/// </summary>
[Authored]
public abstract class TimelineClip
{
    bool active;

    /// <summary>Seconds from the start of the timeline.</summary>
    public float At { get; set; }
    public float Length { get; set; } = 1;

    /// <summary>Every frame while the clip lasts.</summary>
    /// <param name="time">Seconds since the clip began.</param>
    protected abstract void Play(Timeline timeline, TimelineTrack track, float time);

    /// <summary>Once after the clip was played, also when the timeline stops or jumps.</summary>
    protected virtual void Ended(TimelineTrack track) { }

    internal bool Lasts(float time) => time >= At && time - At < Length;

    internal void Step(Timeline timeline, TimelineTrack track, float time)
    {
        active = true;
        Play(timeline, track, time);
    }

    internal void Leave(TimelineTrack track)
    {
        if (!active) return;
        active = false;
        Ended(track);
    }
}

/// <summary>The bound object is active while the clip lasts, and only then.</summary>
public sealed class ActivationClip : TimelineClip
{
    protected override void Play(Timeline timeline, TimelineTrack track, float time)
    {
        if (track.Bound.Alive()) track.Bound.ActiveSelf = true;
    }

    protected override void Ended(TimelineTrack track)
    {
        if (track.Bound.Alive()) track.Bound.ActiveSelf = false;
    }
}

/// <summary>Shows a clip of the bound object's animator, which keeps the last pose.</summary>
public sealed class MotionClip : TimelineClip
{
    public string Clip { get; set; } = "";

    protected override void Play(Timeline timeline, TimelineTrack track, float time)
    {
        if (track.Bound.IfAlive()?.Get<Animator>() is not { } animator) return;
        animator.Speed = 0;
        animator.Play(Clip, time: animator.Length(Clip) is > 0 and var length ? time / length : 0);
        animator.Evaluate(0);
    }
}
