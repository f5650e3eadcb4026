namespace Vorsk.Engine;

/// <summary>A sound that is being read, or has been. It can be played at once.</summary>
public sealed class SoundClip
{
    internal SoundClip(string name) => Name = name;

    public string Name { get; }

    /// <summary>Length; 0 until the file has been opened.</summary>
    public float Seconds { get; internal set; }
}
