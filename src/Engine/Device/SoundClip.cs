using System.Collections.Concurrent;
using NVorbis;

namespace Vorsk.Engine;

/// <summary>
/// A sound. A worker decodes it when it is first played or its length is asked for, far ahead of what is heard: many are named
/// long before.
/// </summary>
public sealed class SoundClip
{
    const int Chunk = 16 * 1024;
    static readonly ConcurrentDictionary<string, SoundClip> Clips = new();
    readonly Lazy<Task> decoding;
    short[] samples = [];
    volatile int decodedFrames;

    /// <param name="path">An Ogg file.</param>
    public SoundClip(string path)
    {
        Name = Path.GetFileNameWithoutExtension(path);
        decoding = new(() => Task.Run(() => Decode(path)));
    }

    /// <summary>A sound of the content, by its folder and name; null if there is none. The same file gives the same clip.</summary>
    public static SoundClip? Find(string name) =>
        ContentFolder.Find($"sounds/{name}.ogg") is { } file ? Clips.GetOrAdd(file, static path => new(path)) : null;

    public static SoundClip Parse(string name) => Find(name) ?? throw new FormatException($"There is no sound '{name}'.");

    public string Name { get; }

    /// <summary>Length; 0 until the file has been opened.</summary>
    public float Seconds
    {
        get
        {
            _ = Decoding;
            return Rate == 0 ? 0 : (float)Frames / Rate;
        }
    }

    /// <summary>Begins when it is first asked for.</summary>
    internal Task Decoding => decoding.Value;
    internal int Channels { get; private set; }
    internal int Rate { get; private set; }

    /// <summary>Moments of sound in the whole clip, each with a sample for every channel.</summary>
    internal int Frames { get; private set; }
    internal int DecodedFrames => decodedFrames;

    /// <summary>A sample between two moments, from -1 to 1.</summary>
    internal float At(double frame, int channel)
    {
        int first = (int)frame, next = Math.Min(first + 1, Frames - 1);
        channel = Math.Min(channel, Channels - 1);
        float a = samples[first * Channels + channel], b = samples[next * Channels + channel];
        return (a + (b - a) * (float)(frame - first)) / short.MaxValue;
    }

    void Decode(string path)
    {
        try
        {
            using var reader = new VorbisReader(path);
            (Channels, Rate) = (reader.Channels, reader.SampleRate);
            samples = new short[reader.TotalSamples * Channels];
            Frames = (int)reader.TotalSamples;
            float[] chunk = new float[Chunk * Channels];
            for (int done = 0; done < samples.Length;)
            {
                int read = reader.ReadSamples(chunk, 0, Math.Min(chunk.Length, samples.Length - done));
                if (read == 0) break;
                for (int i = 0; i < read; i++) samples[done + i] = (short)(Math.Clamp(chunk[i], -1, 1) * short.MaxValue);
                done += read;
                decodedFrames = done / Channels;
            }
        }
        catch (Exception e)
        {
            Log.Error($"The sound '{path}' can't be read.", e);
        }
        // A file that breaks off is played as silence to its end.
        decodedFrames = Frames;
    }
}
