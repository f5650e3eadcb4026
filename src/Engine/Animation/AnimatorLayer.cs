namespace Vorsk.Engine;

/// <summary>The clip that one layer of an animator plays, and the fade that leads into it.</summary>
sealed class AnimatorLayer(SceneObject root)
{
    readonly Dictionary<Clip, Motion> motions = [];
    Motion motion = Motion.None;
    double time;
    float fade;
    float fadeLength;
    float shownTime = float.NaN;
    float shownWeight;

    public Clip? Clip { get; private set; }

    /// <summary>How much of the clip was played; above 1 after its end, or the number of rounds.</summary>
    public float Time => (float)time;

    /// <param name="fadeSeconds">How long the present pose takes to give way to the clip.</param>
    /// <param name="faded">How much of the fade is over already, from 0 to 1.</param>
    public void Play(Clip clip, float from, float fadeSeconds = 0, float faded = 0)
    {
        if (!motions.TryGetValue(clip, out var next)) motions[clip] = next = clip.Bind(root);
        if (fadeSeconds > 0) next.Capture();
        (motion, Clip, time) = (next, clip, from);
        (fade, fadeLength) = (faded * fadeSeconds, fadeSeconds);
        shownTime = float.NaN;
    }

    public void Stop() => (Clip, motion) = (null, Motion.None);

    /// <summary>Moves on by some seconds and shows the pose. A clip that stands still is not shown again.</summary>
    public void Advance(float seconds)
    {
        if (Clip is null) return;
        double before = time;
        time += seconds / LengthOf(Clip);
        fade += MathF.Abs(seconds);
        Show();
        if (before != time && Clip.Events.Count > 0) CallEvents(Clip, before, time);
    }

    /// <summary>A clip without length is over after its first frame.</summary>
    static float LengthOf(Clip clip) => MathF.Max(clip.Length, 1e-4f);

    void Show()
    {
        float shown = (float)(Clip!.Loop ? time - Math.Floor(time) : Math.Clamp(time, 0, 1));
        float weight = fade < fadeLength ? fade / fadeLength : 1;
        if (shown == shownTime && weight == shownWeight) return;
        (shownTime, shownWeight) = (shown, weight);
        motion.Apply(shown * Clip.Length, weight);
    }

    /// <summary>
    /// Calls the events from one time on and before the other, in either direction; in a loop, those of every round.
    /// </summary>
    void CallEvents(Clip clip, double from, double to)
    {
        bool forward = to > from;
        for (int i = 0; i < clip.Events.Count && Clip == clip; i++)
        {
            var happening = clip.Events[forward ? i : clip.Events.Count - 1 - i];
            double at = happening.Time / LengthOf(clip);
            double round = clip.Loop ? Math.Ceiling(forward ? from - at : to - at) : 0;
            if (clip.Loop && !forward && to == at + round) round++;
            at += round;
            if (forward ? at >= from && at < to : at > to && at <= from) root.Send(happening.Operation, happening.Argument);
        }
    }
}
