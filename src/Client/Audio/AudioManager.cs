using System.Collections;

namespace Vorsk.Client;

/// <summary>Plays the music, one piece at a time, and any number of effects, as loud as the player wants them.</summary>
public sealed partial class AudioManager : MonoSingletonLazy<AudioManager>
{
    const string MusicVolumeKey = "MUSIC_VOLUME", EffectVolumeKey = "EFFECT_VOLUME";
    const string MusicMutedKey = "IS_MUSIC_MUTED", EffectMutedKey = "IS_EFFECT_MUTED";
    const float UsualVolume = 0.5f;

    /// <summary>A volume that is being drawn along a slider reaches the disk once it rests.</summary>
    const float SecondsUntilSaved = 1;

    readonly Preferences preferences = SingleInstances.Get<Preferences>();
    readonly Sound sound = new(SingleInstances.Find<SoundRecorder>());
    Routine? saving;

    /// <summary>From 0 to 1, whether muted or not.</summary>
    public float MusicVolume { get; private set; }
    public float EffectVolume { get; private set; }
    public bool IsMusicMuted { get; private set; }
    public bool IsEffectMuted { get; private set; }

    protected override string HolderName => "SoundManager";
    float HeardMusicVolume => IsMusicMuted ? 0 : MusicVolume;
    float HeardEffectVolume => IsEffectMuted ? 0 : EffectVolume;

    public static void Remove() => DestroyInstance();

    public void SetMusicVolume(float volume)
    {
        MusicVolume = volume;
        MusicSource.Volume = HeardMusicVolume;
        preferences.Set(MusicVolumeKey, volume);
        SaveSoon();
    }

    public void SetEffectVolume(float volume)
    {
        EffectVolume = volume;
        SetPlayingEffects();
        preferences.Set(EffectVolumeKey, volume);
        SaveSoon();
    }

    public void MuteMusic() => SetMusicMuted(true);
    public void UnMuteMusic() => SetMusicMuted(false);
    public void MuteEffect() => SetEffectMuted(true);
    public void UnMuteEffect() => SetEffectMuted(false);

    protected override void Init()
    {
        MusicVolume = preferences.GetFloat(MusicVolumeKey, UsualVolume);
        EffectVolume = preferences.GetFloat(EffectVolumeKey, UsualVolume);
        IsMusicMuted = preferences.GetInt(MusicMutedKey) > 0;
        IsEffectMuted = preferences.GetInt(EffectMutedKey) > 0;
        MusicSource = sound.CreateSource();
    }

    protected override void Removed()
    {
        preferences.Save();
        sound.Dispose();
    }

    void SetMusicMuted(bool muted)
    {
        IsMusicMuted = muted;
        MusicSource.Volume = HeardMusicVolume;
        preferences.Set(MusicMutedKey, muted ? 1 : 0);
        SaveSoon();
    }

    void SetEffectMuted(bool muted)
    {
        IsEffectMuted = muted;
        SetPlayingEffects();
        preferences.Set(EffectMutedKey, muted ? 1 : 0);
        SaveSoon();
    }

    void SaveSoon()
    {
        saving?.Stop();
        saving = Run(Save());
    }

    IEnumerator Save()
    {
        yield return Wait.UnscaledSeconds(SecondsUntilSaved);
        preferences.Save();
    }
}
