using System.Collections;

namespace Vorsk.Client;

/// <summary>Plays one effect and ends with it. One in a loop plays until it is killed.</summary>
public sealed class AudioFlow(SoundClip clip, bool loop) : Flow
{
    readonly AudioManager manager = AudioManager.Instance;

    /// <summary>Null before the flow has started and after it was silenced.</summary>
    public SoundSource? Source { get; private set; }

    public override void Pause()
    {
        base.Pause();
        Source?.Pause();
    }

    public override void Resume()
    {
        base.Resume();
        Source?.Resume();
    }

    protected override IEnumerator Main()
    {
        Source = manager.CreateEffectSource(clip, loop);
        manager.AddAudioFlow(this);
        Source.Play();
        try
        {
            while (Source is { Playing: true }) yield return null;
        }
        finally
        {
            manager.RemoveAudioFlow(this);
            DropSource();
        }
    }

    /// <summary>When the host has gone, an effect sounds to its end; a loop has none and would sound for ever.</summary>
    internal void EndIfLeft()
    {
        if (!IsFlowRunning && (loop || Source is not { Playing: true })) Kill();
    }

    void DropSource()
    {
        Source?.Remove();
        Source = null;
    }
}
