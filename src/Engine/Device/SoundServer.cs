using System.Runtime.InteropServices;

namespace Vorsk.Engine;

/// <summary>
/// Plays to the PulseAudio server of older Linux systems, in silence while it has no output. SDL would bring the whole game down
/// once the last output is gone.
/// </summary>
sealed unsafe partial class SoundServer : IDisposable
{
    const int Playback = 1, FloatSamples = 5, NoSuchOutput = 5;

    /// <summary>What is mixed at once, in moments of sound, bytes and milliseconds.</summary>
    const int Block = 480, BlockBytes = Block * 2 * sizeof(float), BlockTime = 1000 * Block / Sound.Rate;

    /// <summary>Blocks that lie ready at the server, and those after which a silent one is asked for an output again.</summary>
    const int Ready = 4, Patience = 100;

    readonly Sound sound;
    readonly float[] mixed = new float[Block * 2];
    readonly ManualResetEventSlim closing = new();
    readonly Thread thread;
    nint stream;

    SoundServer(Sound sound, nint stream)
    {
        (this.sound, this.stream) = (sound, stream);
        thread = new(Play) { Name = "Sound", IsBackground = true };
        thread.Start();
    }

    /// <summary>Null where another system plays.</summary>
    public static SoundServer? Find(Sound sound)
    {
        if (!OperatingSystem.IsLinux() || PipeWirePlays()) return null;
        try
        {
            nint stream = Connect(out int fault);
            return stream != 0 || fault == NoSuchOutput ? new(sound, stream) : null;
        }
        catch (DllNotFoundException)
        {
            return null;
        }
    }

    public void Dispose()
    {
        closing.Set();
        // A server that takes no more sound, as while somebody else uses the machine, never lets the thread go.
        if (thread.Join(TimeSpan.FromSeconds(1))) closing.Dispose();
    }

    /// <summary>Some systems have PipeWire for pictures only, and play to PulseAudio.</summary>
    static bool PipeWirePlays()
    {
        string folder = Environment.GetEnvironmentVariable("XDG_RUNTIME_DIR") ?? "";
        if (!File.Exists(Path.Combine(folder, "pipewire-0"))) return false;
        try
        {
            string player = File.ReadAllText(Path.Combine(folder, "pulse", "pid")).Trim();
            return File.ReadAllText($"/proc/{player}/comm").Trim() != "pulseaudio";
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            return true;
        }
    }

    void Play()
    {
        for (int block = 1; !closing.IsSet; block++)
        {
            if (stream == 0 && block % Patience == 0) stream = Connect(out _);
            sound.Play(mixed);
            if (stream == 0) closing.Wait(BlockTime);
            else Write();
        }
        if (stream != 0) pa_simple_free(stream);
    }

    void Write()
    {
        fixed (float* data = mixed)
            if (pa_simple_write(stream, data, BlockBytes, out _) >= 0) return;
        pa_simple_free(stream);
        stream = 0;
    }

    static nint Connect(out int fault)
    {
        var format = new Format { Samples = FloatSamples, Rate = Sound.Rate, Channels = 2 };
        const uint anything = uint.MaxValue;
        var buffers = new Buffers { Most = anything, Wanted = Ready * BlockBytes, First = anything, Least = anything };
        return pa_simple_new(null, "Vorsk", Playback, null, "Vorsk", &format, null, &buffers, out fault);
    }

    [StructLayout(LayoutKind.Sequential)]
    readonly struct Format
    {
        public int Samples { get; init; }
        public uint Rate { get; init; }
        public byte Channels { get; init; }
    }

    /// <summary>In bytes.</summary>
    [StructLayout(LayoutKind.Sequential)]
    readonly struct Buffers
    {
        public uint Most { get; init; }
        public uint Wanted { get; init; }
        public uint First { get; init; }
        public uint Least { get; init; }
        public uint Recorded { get; init; }
    }

    [LibraryImport("libpulse-simple.so.0", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint pa_simple_new(
        string? server, string name, int direction, string? device, string stream,
        Format* format, void* channels, Buffers* buffers, out int fault);

    [LibraryImport("libpulse-simple.so.0")]
    private static partial int pa_simple_write(nint stream, void* data, nuint bytes, out int fault);

    [LibraryImport("libpulse-simple.so.0")]
    private static partial void pa_simple_free(nint stream);
}
