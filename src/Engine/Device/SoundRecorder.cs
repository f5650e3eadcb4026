using System.Globalization;

namespace Vorsk.Engine;

/// <summary>
/// Keeps what is heard in a WAV file instead of playing it, however fast the game runs. A list beside it has all sounds: when each
/// began, how loud it was played, and its name.
/// </summary>
public sealed class SoundRecorder : IDisposable
{
    const int HeaderBytes = 44, MomentBytes = 2 * sizeof(short);

    readonly BinaryWriter file;
    readonly StreamWriter list;
    readonly HashSet<(SoundSource Source, SoundClip? Clip)> heard = [];
    double seconds;
    long moments;

    /// <exception cref="IOException"/>
    public SoundRecorder(string path)
    {
        file = new(File.Create(path));
        list = new(path + ".txt");
        WriteHeader();
    }

    internal Sound? Sound { get; set; }

    /// <summary>Every frame, with its length.</summary>
    public void Record(float frameSeconds)
    {
        if (Sound is null) return;
        Note(Sound.Sources);
        seconds += frameSeconds;
        float[] stereo = new float[((long)(seconds * Sound.Rate) - moments) * 2];
        Sound.Mix(stereo);
        foreach (float sample in stereo) file.Write((short)(sample * short.MaxValue));
        moments += stereo.Length / 2;
    }

    public void Dispose()
    {
        WriteHeader();
        file.Dispose();
        list.Dispose();
    }

    /// <summary>A recording waits for sounds that are still being read; a device would play them late.</summary>
    void Note(SoundSource[] sources)
    {
        heard.RemoveWhere(static known => !known.Source.Playing || known.Source.Clip != known.Clip);
        foreach (var source in sources)
        {
            if (!source.Playing) continue;
            source.Await();
            if (!heard.Add((source, source.Clip))) continue;
            list.WriteLine(string.Create(CultureInfo.InvariantCulture,
                $"{seconds:0.000}\t{source.Volume:0.00}\t{source.Clip!.Name}"));
        }
    }

    void WriteHeader()
    {
        file.Seek(0, SeekOrigin.Begin);
        int bytes = (int)moments * MomentBytes;
        file.Write("RIFF"u8);
        file.Write(HeaderBytes - 8 + bytes);
        file.Write("WAVEfmt "u8);
        file.Write(16);
        foreach (short part in (short[])[1, 2]) file.Write(part);
        file.Write(Sound.Rate);
        file.Write(Sound.Rate * MomentBytes);
        foreach (short part in (short[])[MomentBytes, 8 * sizeof(short)]) file.Write(part);
        file.Write("data"u8);
        file.Write(bytes);
    }
}
