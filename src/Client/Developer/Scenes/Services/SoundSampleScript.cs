using System.Collections;

namespace Vorsk.Client;

/// <summary>Plays music louder and softer, mutes, pauses and resumes it.</summary>
public sealed class SoundSampleScript : Diagnostic
{
    const float SecondsPerStep = 3;

    readonly AudioManager audio = AudioManager.Instance;
    (float Volume, bool IsMuted) usual;

    public SoundClip MusicClip { get; set; } = null!;

    /// <summary>What was done last.</summary>
    public string Step { get; private set; } = "";
    public float MusicVolume => audio.MusicVolume;
    public bool IsMusicMuted => audio.IsMusicMuted;
    public bool IsBGMPlaying => audio.IsBGMPlaying;

    protected override void Started()
    {
        usual = (audio.MusicVolume, audio.IsMusicMuted);
        Run(Play());
    }

    /// <summary>The player's own volume comes back.</summary>
    protected override void Removed()
    {
        if (!audio.Alive()) return;
        audio.MusicSource.Clip = null;
        audio.SetMusicVolume(usual.Volume);
        if (usual.IsMuted) audio.MuteMusic();
        else audio.UnMuteMusic();
    }

    IEnumerator Play()
    {
        Step = "Play";
        audio.PlayMusic(MusicClip);
        yield return Wait.Seconds(SecondsPerStep);
        Step = "Half as loud";
        audio.SetMusicVolume(0.5f);
        yield return Wait.Seconds(SecondsPerStep);
        Step = "Mute";
        audio.MuteMusic();
        yield return Wait.Seconds(SecondsPerStep);
        Step = "Loud again";
        audio.SetMusicVolume(1);
        audio.UnMuteMusic();
        yield return Wait.Seconds(SecondsPerStep);
        Step = "Pause";
        audio.PauseMusic();
        yield return Wait.Seconds(SecondsPerStep);
        Step = "Go on, half as loud";
        audio.SetMusicVolume(0.5f);
        audio.ResumeMusic();
    }
}
