namespace Vorsk.Client;

/// <summary>
/// A film of figures: sets, those who play in them, and a lens. Its timeline says what happens, and its clips may change how much
/// of the picture comes through.
/// </summary>
[Needs(typeof(Timeline))]
public sealed class Film : Component
{
    [Child] public Camera Lens { get; set; } = null!;

    /// <summary>From black (0) to the whole picture (1).</summary>
    public float Exposure { get; set; } = 1;
}

/// <summary>Gives the scene the light of an hour while the clip lasts.</summary>
public sealed class LightClip : TimelineClip
{
    Action? end;

    public LevelVisualSetting? Light { get; set; }

    protected override void Play(Timeline timeline, TimelineTrack track, float time)
    {
        end ??= Light?.LightUp(timeline.Scene);
    }

    protected override void Ended(TimelineTrack track)
    {
        end?.Invoke();
        end = null;
    }
}
