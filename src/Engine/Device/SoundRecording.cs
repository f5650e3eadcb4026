using NVorbis;

namespace Vorsk.Engine;

/// <summary>What is heard of a sound. A worker decodes it, far ahead of whoever plays it.</summary>
sealed class SoundRecording
{
    const int Chunk = 16 * 1024;
    short[] samples = [];
    volatile int decodedFrames;

    public SoundRecording(string path) => Decoding = Task.Run(() => Decode(path));

    public Task Decoding { get; }

    /// <summary>0 until the file has been opened.</summary>
    public float Seconds => Rate == 0 ? 0 : (float)Frames / Rate;

    public int Channels { get; private set; }
    public int Rate { get; private set; }

    /// <summary>Moments of sound in the whole file, each with a sample for every channel.</summary>
    public int Frames { get; private set; }
    public int DecodedFrames => decodedFrames;

    /// <summary>A sample between two moments, from -1 to 1.</summary>
    public float At(double frame, int channel)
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
