namespace Vorsk.Engine;

/// <summary>Plays tracks of timed clips on the objects bound to them, as in a cut scene.</summary>
public sealed class Timeline : Component
{
    public List<TimelineTrack> Tracks { get; set; } = [];

    /// <summary>Seconds; without it, the timeline ends with its last clip.</summary>
    public float Length { get => field > 0 ? field : LastEnd(); set; }

    /// <summary>Where <see cref="Play"/> begins after a stop.</summary>
    public float Start { get; set; }
    public bool Loop { get; set; }

    /// <summary>Plays as soon as the object is active.</summary>
    public bool Auto { get; set; } = true;
    public float Speed { get; set; } = 1;

    /// <summary>Where it is, in seconds; <see cref="Evaluate"/> shows a change at once.</summary>
    [NotAuthored]
    public float Time { get; set; }
    public bool Playing { get; private set; }

    /// <summary>It was played and not stopped since; it may be paused.</summary>
    public bool Begun { get; private set; }
    public event Action? Finished;

    /// <summary>The first track of this name.</summary>
    public TimelineTrack? Track(string name) => Tracks.Find(t => t.Name == name);

    /// <summary>Begins, or goes on after a pause.</summary>
    public void Play()
    {
        if (!Begun) Time = Start;
        Begun = Playing = true;
    }

    public void Pause() => Playing = false;

    public void Stop()
    {
        Begun = Playing = false;
        Time = 0;
        foreach (var track in Tracks) track.Leave();
    }

    /// <summary>Shows the present time.</summary>
    public void Evaluate()
    {
        // After a jump back, a clip that ends would otherwise undo what one before it has just begun.
        for (int i = 0; i < Tracks.Count; i++) Tracks[i].Leave(Time);
        for (int i = 0; i < Tracks.Count; i++) Tracks[i].Show(this);
    }

    protected override void Activated()
    {
        if (Auto) Play();
    }

    protected override void Deactivated()
    {
        if (Begun) Stop();
    }

    protected override void Animate()
    {
        if (!Playing) return;
        Evaluate();
        // A clip may have stopped or moved the timeline.
        if (!Playing) return;
        Time += Scene.Clock.Delta * Speed;
        if (Time < Length) return;
        if (Loop) Time = Start;
        else Finish();
    }

    float LastEnd()
    {
        float end = 0;
        foreach (var track in Tracks)
            foreach (var clip in track.Clips) end = MathF.Max(end, clip.At + clip.Length);
        return end;
    }

    void Finish()
    {
        Time = Length;
        Begun = Playing = false;
        foreach (var track in Tracks) track.Leave();
        Finished?.Invoke();
    }
}
