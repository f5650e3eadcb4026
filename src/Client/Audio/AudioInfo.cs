namespace Vorsk.Client;

public enum PLAY_ON { PLAY_ON_START, PLAY_ON_END }

/// <summary>A sound that belongs to something that begins and ends, such as the state of a unit.</summary>
/// <remarks>Spare: for templates.</remarks>
[Authored]
public sealed class AudioInfo
{
    public string Name { get; set; } = "";

    /// <summary>Each time one of them is played.</summary>
    public List<SoundClip> Clips { get; set; } = [];
    public PLAY_ON PlayOn { get; set; }
    public bool IsLoop { get; set; }
    public bool IsAttachToCharacter { get; set; }

    public SoundClip? Clip => Clips.Count == 0 ? null : Clips[Random.Shared.Next(Clips.Count)];

    public AudioState CreateState() => new(this);

    public bool IsSame(AudioInfo other) => Name == other.Name && Clips.Count == other.Clips.Count && IsLoop == other.IsLoop
        && IsAttachToCharacter == other.IsAttachToCharacter && PlayOn == other.PlayOn;
}

/// <summary>Plays the sound for one of those that have it.</summary>
public sealed class AudioState(AudioInfo info)
{
    SoundClip? clip;
    AudioFlow? flow;

    public void OnStart()
    {
        clip = info.Clip;
        if (info.PlayOn == PLAY_ON.PLAY_ON_START) Play();
    }

    public void OnExit()
    {
        if (info.PlayOn == PLAY_ON.PLAY_ON_END) Play();
        if (info.IsLoop) flow?.Kill();
    }

    /// <summary>Whether this may go on sounding in place of the other.</summary>
    public bool IsSame(AudioState other) => info.IsSame(other.Info);

    AudioInfo Info => info;

    void Play()
    {
        if (clip is null || flow is { IsFlowRunning: true }) return;
        flow = AudioManager.Instance.GenerateEffectFlow(clip, info.IsLoop);
        // Ends with the battle.
        flow.Start(ClientManager.Instance ?? (Component)AudioManager.Instance);
    }
}
