namespace Vorsk.Engine.Tests;

public class SoundTests
{
    const int Rate = 48000;

    /// <summary>Half a second of a steady tone at half volume, at half our rate.</summary>
    static readonly SoundClip Tone = Decoded("Device/tone.ogg");

    [Fact]
    public void PlaysAClipOnceAndEnds()
    {
        var source = new SoundSource { Clip = Tone };
        source.Play();
        Assert.Equal(0.5f, Loudest(source, 0.25f), 0.05f);
        Assert.Equal(0.25f, source.Position, 0.001f);
        Loudest(source, 0.3f);
        Assert.False(source.Playing);
        Assert.Equal(0, Loudest(source, 0.1f));
        source.Play();
        Assert.Equal(0.5f, Loudest(source, 0.1f), 0.05f);
    }

    [Fact]
    public void LoopsFromAnyStartAndGoesOnAfterAPause()
    {
        var source = new SoundSource { Clip = Tone, Loop = true, Position = 0.4f };
        source.Play();
        Loudest(source, 0.2f);
        Assert.Equal(0.1f, source.Position, 0.001f);
        source.Pause();
        // It fades instead of clicking.
        Assert.True(Loudest(source, 0.1f) > 0);
        Assert.Equal(0, Loudest(source, 0.1f));
        source.Play();
        Loudest(source, 0.1f);
        Assert.Equal(0.2f, source.Position, 0.001f);
    }

    [Fact]
    public void VolumeMovesWithoutAJump()
    {
        var source = new SoundSource { Clip = Tone };
        source.Play();
        Loudest(source, 0.1f);
        source.Volume = 0;
        float[] sound = new float[Rate / 10 * 2];
        source.Mix(sound, Rate);
        Assert.True(sound.Take(2000).Max() > 0.4f);
        Assert.True(sound.TakeLast(2000).Max() < 0.2f);
        Assert.Equal(0, Loudest(source, 0.1f));

        // What begins with a fade isn't loud first.
        (source.Clip, source.Volume) = (Tone, 1);
        source.Play();
        source.Volume = 0;
        Assert.Equal(0, Loudest(source, 0.1f));
    }

    /// <summary>As when a film is skipped or a battle left, and where a film's picture comes late.</summary>
    [Fact]
    public void WhateverIsCutOffFadesInsteadOfClicking()
    {
        using var recorder = new SoundRecorder(Path.GetTempFileName());
        using var sound = new Sound(recorder);
        var source = sound.CreateSource();
        source.Clip = Tone;
        source.Play();
        float steepest = SteepestAround(sound, static () => { });
        Assert.InRange(SteepestAround(sound, () => source.Position = 0.123f), 0, steepest * 1.1f);
        Assert.InRange(SteepestAround(sound, source.Remove), 0, steepest * 1.1f);
    }

    /// <summary>As while somebody else used the machine.</summary>
    [Fact]
    public void WhatNobodyCouldHearDoesNotComeLater()
    {
        using var recorder = new SoundRecorder(Path.GetTempFileName());
        using var sound = new Sound(recorder);
        SoundSource once = sound.CreateSource(), again = sound.CreateSource();
        (once.Clip, again.Clip, again.Loop) = (Tone, Tone, true);
        once.Play();
        again.Play();
        sound.Skip(10.2);
        sound.Mix(new float[Rate / 10 * 2]);
        Assert.False(once.Playing);
        Assert.Equal(0.3f, again.Position, 0.001f);
    }

    [Fact]
    public void ManySoundsTogetherStayWithinWhatADeviceCanPlay()
    {
        using var sound = new Sound();
        foreach (var source in Enumerable.Range(0, 20).Select(_ => sound.CreateSource()))
        {
            source.Clip = Tone;
            source.Play();
        }
        float[] mixed = new float[Rate / 10];
        sound.Mix(mixed);
        Assert.InRange(mixed.Max(), 0.9f, 1);
    }

    [Fact]
    public void ARecordingIsAsLongAsItsFramesAndTellsWhatBegan()
    {
        string folder = Directory.CreateTempSubdirectory("sound").FullName, file = Path.Combine(folder, "heard.wav");
        using (var recorder = new SoundRecorder(file))
        {
            using var sound = new Sound(recorder);
            var source = sound.CreateSource();
            recorder.Record(0.1f);
            (source.Clip, source.Volume) = (Tone, 0.5f);
            source.Play();
            for (int i = 0; i < 12; i++) recorder.Record(1 / 30f);
        }
        var samples = System.Runtime.InteropServices.MemoryMarshal.Cast<byte, short>(File.ReadAllBytes(file).AsSpan(44));
        Assert.InRange(samples.Length, Rate - 4, Rate + 4);
        Assert.Equal(0, samples[..(Rate / 5)].ToArray().Max());
        Assert.Equal(0.25f, samples.ToArray().Max() / (float)short.MaxValue, 0.03f);
        Assert.Equal("0.100\t0.50\ttone", Assert.Single(File.ReadAllLines(file + ".txt")));
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void AnUnreadableClipIsOverAtOnce()
    {
        var source = new SoundSource { Clip = Decoded("Device/none.ogg") };
        source.Play();
        Assert.Equal(0, Loudest(source, 0.1f));
        Assert.False(source.Playing);
    }

    [Fact]
    public void WithoutADeviceSoundsStillComeToTheirEnd()
    {
        using var sound = new Sound();
        var source = sound.CreateSource();
        source.Clip = Tone;
        source.Play();
        Assert.True(SpinWait.SpinUntil(() => !source.Playing, TimeSpan.FromSeconds(20)));
    }

    static SoundClip Decoded(string file)
    {
        var clip = new SoundClip(Path.Combine(AppContext.BaseDirectory, file));
        clip.Open().Decoding.GetAwaiter().GetResult();
        return clip;
    }

    static float Loudest(SoundSource source, float seconds)
    {
        float[] stereo = new float[(int)(seconds * Rate) * 2];
        source.Mix(stereo, Rate);
        return stereo.Max();
    }

    /// <returns>The largest step from one moment to the next, while something happens in their midst.</returns>
    static float SteepestAround(Sound sound, Action happening)
    {
        float[] stereo = new float[Rate / 10];
        int middle = stereo.Length / 2;
        sound.Mix(stereo.AsSpan(0, middle));
        happening();
        sound.Mix(stereo.AsSpan(middle));
        return Enumerable.Range(2, stereo.Length - 2).Max(i => Math.Abs(stereo[i] - stereo[i - 2]));
    }

    [Fact]
    public void SeveralCanPlayAtOnceAndEndWithoutEachOther() => Parallel.For(0, 40, static _ =>
    {
        using var sound = new Sound();
        sound.CreateSource();
        Thread.Sleep(5);
    });
}
