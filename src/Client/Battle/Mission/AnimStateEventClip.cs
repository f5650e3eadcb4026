namespace Vorsk.Client;

/// <summary>Keeps the bound object's animator in one clip, which begins again at its end or stays at its last frame.</summary>
public sealed class AnimStateEventClip : TimelineClip
{
    public string AnimState { get; set; } = "";
    public bool StayAtLastFrame { get; set; }

    protected override void Play(Timeline timeline, TimelineTrack track, float time)
    {
        if (track.Bound.IfAlive()?.Get<Animator>() is not { } animator) return;
        bool isPlaying = animator.Current()?.Name == AnimState;
        if (!isPlaying || (animator.Progress() >= 1 && !StayAtLastFrame)) animator.Play(AnimState, time: 0);
    }
}
