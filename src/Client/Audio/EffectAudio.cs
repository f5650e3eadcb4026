namespace Vorsk.Client;

/// <summary>Plays one of its sounds when it appears.</summary>
/// <remarks>Spare: for templates.</remarks>
public sealed class EffectAudio : Component
{
    public List<SoundClip> Clips { get; set; } = [];

    protected override void Started()
    {
        if (Clips.Count > 0) AudioManager.Instance.PlayEffect(Clips[Random.Shared.Next(Clips.Count)]);
    }
}
