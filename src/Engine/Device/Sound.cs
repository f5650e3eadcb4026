namespace Vorsk.Engine;

/// <summary>Mixes all sources to whatever device the player listens on; without one it plays to nobody.</summary>
public sealed class Sound : IDisposable
{
    /// <summary>Starts reading an ogg file on a worker. The same path gives the same clip.</summary>
    public SoundClip Load(string path) => new(path);

    public SoundSource CreateSource() => new();

    /// <summary>Silences the source for good.</summary>
    public void Remove(SoundSource source) => source.Stop();

    public void Dispose()
    {
    }
}
