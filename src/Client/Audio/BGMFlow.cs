using System.Collections;

namespace Vorsk.Client;

/// <summary>Plays a piece of music once, in place of the present one, and ends with it.</summary>
/// <remarks>Spare: for code.</remarks>
public sealed class BGMFlow(SoundClip clip) : Flow
{
    readonly AudioManager manager = AudioManager.Instance;

    public override void Kill()
    {
        base.Kill();
        manager.StopMusic();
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
        while (manager.IsBGMPlaying) yield return null;
    }
}
