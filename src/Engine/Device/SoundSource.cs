namespace Vorsk.Engine;

/// <summary>One voice that plays a clip: the music, or a single effect.</summary>
public sealed class SoundSource
{
    public SoundClip? Clip { get; set; }
    public bool Loop { get; set; }

    /// <summary>0 to 1. Changes are smoothed, so it may be set every frame for a fade.</summary>
    public float Volume { get; set; } = 1;

    /// <summary>Seconds from the start of the clip.</summary>
    public float Position { get; set; }

    /// <summary>False once the clip has ended, and while paused.</summary>
    public bool Playing { get; private set; }

    /// <summary>Plays from <see cref="Position"/>.</summary>
    public void Play() => Playing = Clip != null;

    public void Pause() => Playing = false;

    /// <summary>Ends playing and goes back to the start.</summary>
    public void Stop() => (Playing, Position) = (false, 0);
}
