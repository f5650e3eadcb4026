using System.Collections;

namespace Vorsk.Client;

/// <summary>
/// Plays a piece of music once, in place of the present one. It ends with the piece, or when another one takes its place.
/// </summary>
public sealed class BGMFlow(SoundClip clip) : Flow
{
    readonly AudioManager manager = AudioManager.Instance;

    bool IsPresent => manager.MusicSource.Clip == clip;

    public override void Kill()
    {
        base.Kill();
        if (IsPresent) manager.StopMusic();
    }

    public override void Pause()
    {
        base.Pause();
        manager.PauseMusic();
    }

    public override void Resume()
    {
        base.Resume();
        manager.ResumeMusic();
    }

    protected override IEnumerator Main()
    {
        manager.PlayMusicOnce(clip);
        while (IsPresent && manager.IsBGMPlaying) yield return null;
    }
}
