using System.Collections;

namespace Vorsk.Client;

public sealed partial class AudioManager
{
    Routine? fade;

    public SoundSource MusicSource { get; private set; } = null!;
    public bool IsBGMPlaying => MusicSource.Playing;

    /// <summary>Plays a piece again and again. One that is there already goes on as it is, even if it was faded out.</summary>
    /// <param name="time">Seconds from its start.</param>
    public void PlayMusic(SoundClip clip, float time = 0)
    {
        if (MusicSource.Clip == clip) return;
        Begin(clip, loop: true);
        MusicSource.Position = time;
        MusicSource.Play();
    }

    public void PauseMusic() => MusicSource.Pause();

    public void ResumeMusic()
    {
        MusicSource.Volume = HeardMusicVolume;
        MusicSource.Resume();
    }

    /// <summary>The same piece begins anew when it is played again.</summary>
    public void StopMusic() => MusicSource.Clip = null;

    public IEnumerator MusicFadeIn(float duration) => Fade(duration, static share => share);

    /// <summary>The music goes on unheard after it.</summary>
    public IEnumerator MusicFadeOut(float duration) => Fade(duration, static share => 1 - share);

    public void StartMusicFadeIn(float duration) => StartFade(MusicFadeIn(duration));
    public void StartMusicFadeOut(float duration) => StartFade(MusicFadeOut(duration));

    /// <summary>A flow that plays a piece once in place of the present one.</summary>
    public BGMFlow GenerateMusicFlow(SoundClip clip) => new(clip);

    internal void PlayMusicOnce(SoundClip clip)
    {
        Begin(clip, loop: false);
        MusicSource.Play();
    }

    /// <summary>A fade of the piece before must not take the new one along.</summary>
    void Begin(SoundClip clip, bool loop)
    {
        fade?.Stop();
        (MusicSource.Clip, MusicSource.Loop, MusicSource.Volume) = (clip, loop, HeardMusicVolume);
    }

    void StartFade(IEnumerator steps)
    {
        fade?.Stop();
        fade = Run(steps);
    }

    IEnumerator Fade(float duration, Func<float, float> volumeAt)
    {
        for (float elapsed = 0; elapsed < duration; elapsed += Time.Delta)
        {
            MusicSource.Volume = HeardMusicVolume * volumeAt(elapsed / duration);
            yield return null;
        }
        MusicSource.Volume = HeardMusicVolume * volumeAt(1);
    }
}
