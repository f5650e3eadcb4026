namespace Vorsk.Client;

/// <summary>The sounds of a screen, by what they are for.</summary>
public sealed class UIButtonSoundsObject : Asset
{
    public List<UISound> Sounds { get; set; } = [];

    /// <summary>Null if there is none for it.</summary>
    public SoundClip? this[UISoundType kind] => Sounds.Find(sound => sound.Kind == kind)?.Clip;
}

[Authored]
public sealed class UISound
{
    public UISoundType Kind { get; set; }
    public SoundClip? Clip { get; set; }
}
