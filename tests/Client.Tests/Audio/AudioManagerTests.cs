namespace Vorsk.Client.Tests;

public sealed class AudioManagerTests : IDisposable
{
    readonly ClientFixture client = new();
    readonly SoundClip home = SoundClip.Find("music/home")!, battle = SoundClip.Find("music/battle")!;

    public void Dispose() => client.Dispose();

    [Fact]
    public void VolumesAreKeptUntilTheNextStart()
    {
        var audio = AudioManager.Instance;
        Assert.Equal((0.5f, 0.5f, false, false),
            (audio.MusicVolume, audio.EffectVolume, audio.IsMusicMuted, audio.IsEffectMuted));
        audio.SetMusicVolume(0.25f);
        audio.MuteEffect();
        for (int i = 0; i < 12; i++) client.Frame(0.1f);

        AudioManager.Remove();
        SingleInstances.Set(new Preferences());
        audio = AudioManager.Instance;
        Assert.Equal((0.25f, 0.5f, false, true),
            (audio.MusicVolume, audio.EffectVolume, audio.IsMusicMuted, audio.IsEffectMuted));
    }

    [Fact]
    public void MusicFadesAndTheNextPieceIsHeardAtOnce()
    {
        var audio = AudioManager.Instance;
        audio.SetMusicVolume(0.8f);
        audio.PlayMusic(home);
        audio.StartMusicFadeOut(2);
        for (int i = 0; i < 4; i++) client.Frame(0.25f);
        Assert.Equal(0.4f, audio.MusicSource.Volume, 0.001f);
        for (int i = 0; i < 4; i++) client.Frame(0.25f);
        Assert.Equal(0, audio.MusicSource.Volume);

        audio.PlayMusic(home);
        Assert.Equal(0, audio.MusicSource.Volume);

        audio.StartMusicFadeOut(2);
        audio.PlayMusic(battle);
        client.Frame(0.25f);
        Assert.Equal(0.8f, audio.MusicSource.Volume);
        Assert.True(audio.IsBGMPlaying);

        audio.StopMusic();
        audio.PlayMusic(battle);
        Assert.True(audio.IsBGMPlaying);
    }

    [Fact]
    public void APieceThatIsPlayedOnceTakesThePlaceOfThePresentOneAndEnds()
    {
        var audio = AudioManager.Instance;
        audio.PlayMusic(home);
        var once = audio.GenerateMusicFlow(battle);
        once.Start(client.Host);
        Assert.Equal((battle, false, true), (audio.MusicSource.Clip, audio.MusicSource.Loop, audio.IsBGMPlaying));
        once.Pause();
        client.Frames(2);
        Assert.Equal((false, true), (audio.IsBGMPlaying, once.IsFlowRunning));
        once.Resume();
        audio.StopMusic();
        client.Frame();
        Assert.False(once.IsFlowRunning);
    }

    [Fact]
    public void NothingIsHeardWhileMuted()
    {
        var audio = AudioManager.Instance;
        var before = Start(client.Host);
        audio.MuteEffect();
        audio.MuteMusic();
        var meanwhile = Start(client.Host);
        audio.PauseEffect();
        audio.ResumeEffect();
        audio.PlayMusic(home);
        audio.StartMusicFadeIn(0);
        Assert.Equal((0f, 0f, 0f), (before.Source!.Volume, meanwhile.Source!.Volume, audio.MusicSource.Volume));

        audio.UnMuteEffect();
        audio.UnMuteMusic();
        Assert.Equal((0.5f, 0.5f, 0.5f), (before.Source!.Volume, meanwhile.Source!.Volume, audio.MusicSource.Volume));
    }

    [Fact]
    public void ALoopEndsWhenItIsKilledOrItsHostHasGone()
    {
        var screen = new SceneObject("Screen").Add<FlowPool>();
        AudioFlow killed = Start(client.Host), left = Start(screen);
        killed.Kill();
        Assert.Null(killed.Source);

        screen.Object.Destroy();
        client.Frames(2);
        Assert.Null(left.Source);
    }

    [Fact]
    public void APausedEffectWaitsAndThenComesToItsEnd()
    {
        var effect = Start(client.Host);
        effect.Pause();
        client.Frames(3);
        Assert.True(effect.IsFlowRunning);
        Assert.False(effect.Source!.Playing);

        effect.Resume();
        Assert.True(effect.Source.Playing);
        effect.Source.Stop();
        client.Frame();
        Assert.False(effect.IsFlowRunning);
    }

    [Fact]
    public void AllEffectsEndAfterABattleAlsoPausedOnes()
    {
        AudioFlow playing = Start(client.Host), paused = Start(client.Host);
        paused.Pause();
        AudioManager.Instance.ClearAllEffectSource();
        client.Frame();
        Assert.Equal((false, false), (playing.IsFlowRunning, paused.IsFlowRunning));
    }

    AudioFlow Start(Component host)
    {
        var flow = AudioManager.Instance.GenerateEffectFlow(battle, isLoop: true);
        flow.Start(host);
        return flow;
    }
}
