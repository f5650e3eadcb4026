namespace Vorsk.Client;

public sealed partial class AudioManager
{
    readonly List<AudioFlow> effectAudioFlowList = [];

    /// <summary>Those that are playing or paused.</summary>
    internal IReadOnlyList<AudioFlow> Effects => effectAudioFlowList;

    public void PlayEffect(SoundClip clip) => GenerateEffectFlow(clip, isLoop: false).Start(this);

    /// <summary>A flow that plays an effect on whatever host it is started.</summary>
    public AudioFlow GenerateEffectFlow(SoundClip clip, bool isLoop) => new(clip, isLoop);

    /// <summary>Plays a sound of the content by its name, if there is one.</summary>
    public void PlayUIEffect(string fileName)
    {
        if (SoundClip.Find(fileName) is { } clip) PlayEffect(clip);
    }

    public void PauseEffect()
    {
        foreach (var flow in effectAudioFlowList) flow.Pause();
    }

    public void ResumeEffect()
    {
        foreach (var flow in effectAudioFlowList) flow.Resume();
        SetPlayingEffects();
    }

    /// <summary>Ends all effects, also paused ones, which would wait for ever.</summary>
    public void ClearAllEffectSource()
    {
        foreach (var flow in effectAudioFlowList.ToArray()) flow.Kill();
    }

    public void AddAudioFlow(AudioFlow flow) => effectAudioFlowList.Add(flow);
    public void RemoveAudioFlow(AudioFlow flow) => effectAudioFlowList.Remove(flow);

    protected override void Update()
    {
        for (int i = effectAudioFlowList.Count - 1; i >= 0; i--) effectAudioFlowList[i].EndIfLeft();
    }

    internal SoundSource CreateEffectSource(SoundClip clip, bool loop)
    {
        var source = sound.CreateSource();
        (source.Clip, source.Loop, source.Volume) = (clip, loop, HeardEffectVolume);
        return source;
    }

    void SetPlayingEffects()
    {
        foreach (var flow in effectAudioFlowList)
            if (flow.Source is { } source) source.Volume = HeardEffectVolume;
    }
}
