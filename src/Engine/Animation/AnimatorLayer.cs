namespace Vorsk.Engine;

/// <summary>The clip that one layer of an animator plays, and the fade that leads into it.</summary>
sealed class AnimatorLayer(SceneObject root)
{
    readonly Dictionary<Clip, Motion> motions = [];
    Motion motion = Motion.None;
    float fade;
    float fadeLength;
    float shownTime = float.NaN;
    float shownWeight;

    public Clip? Clip { get; private set; }

    /// <summary>How much of the clip was played; above 1 after its end, or the number of rounds.</summary>
    public float Time { get; private set; }

    /// <param name="fadeSeconds">How long the present pose takes to give way to the clip.</param>
    /// <param name="faded">How much of the fade is over already, from 0 to 1.</param>
    public void Play(Clip clip, float time, float fadeSeconds = 0, float faded = 0)
    {
        if (!motions.TryGetValue(clip, out var next)) motions[clip] = next = clip.Bind(root);
        if (fadeSeconds > 0) next.Capture();
        (motion, Clip, Time) = (next, clip, time);
        (fade, fadeLength) = (faded * fadeSeconds, fadeSeconds);
        shownTime = float.NaN;
    }

    public void Stop() => (Clip, motion) = (null, Motion.None);

    /// <summary>Moves on by some seconds and shows the pose. A clip that stands still is not shown again.</summary>
    public void Advance(float seconds)
    {
        if (Clip is null) return;
        float before = Time;
        Time += seconds / LengthOf(Clip);
        fade += MathF.Abs(seconds);
        Show();
        if (before != Time && Clip.Events.Count > 0) CallEvents(Clip, before, Time);
    }

    /// <summary>A clip without length is over after its first frame.</summary>
    static float LengthOf(Clip clip) => MathF.Max(clip.Length, 1e-4f);

    void Show()
    {
        float time = Clip!.Loop ? Time - MathF.Floor(Time) : Math.Clamp(Time, 0, 1);
        float weight = fade < fadeLength ? fade / fadeLength : 1;
        if (time == shownTime && weight == shownWeight) return;
        (shownTime, shownWeight) = (time, weight);
        motion.Apply(time * Clip.Length, weight);
    }

    /// <summary>
    /// Calls the events from one time on and before the other, in either direction; in a loop, those of every round.
    /// </summary>
    void CallEvents(Clip clip, float from, float to)
    {
        bool forward = to > from;
        for (int i = 0; i < clip.Events.Count && Clip == clip; i++)
        {
            var happening = clip.Events[forward ? i : clip.Events.Count - 1 - i];
            float at = happening.Time / LengthOf(clip);
            float round = clip.Loop ? MathF.Ceiling(forward ? from - at : to - at) : 0;
            if (clip.Loop && !forward && to == at + round) round++;
            at += round;
            if (forward ? at >= from && at < to : at > to && at <= from) root.Send(happening.Operation, happening.Argument);
        }
    }
}
