using System.Runtime.InteropServices;

namespace Vorsk.Engine;

/// <summary>
/// Asks the PulseAudio server of older Linux systems whether it has any output. Without one the library that plays our sound
/// would bring the whole game down.
/// </summary>
static unsafe partial class SoundServer
{
    const int Playback = 1, FloatSamples = 5, NoSuchOutput = 5;

    [StructLayout(LayoutKind.Sequential)]
    readonly struct Format
    {
        public int Samples { get; init; }
        public uint Rate { get; init; }
        public byte Channels { get; init; }
    }

    public static bool LacksOutput()
    {
        string folder = Environment.GetEnvironmentVariable("XDG_RUNTIME_DIR") ?? "";
        // A PipeWire server is played to directly, and may lack outputs.
        if (!OperatingSystem.IsLinux() || File.Exists(Path.Combine(folder, "pipewire-0"))) return false;
        try
        {
            var format = new Format { Samples = FloatSamples, Rate = 48000, Channels = 2 };
            nint stream = pa_simple_new(null, "Vorsk", Playback, null, "Outputs", &format, null, null, out int fault);
            if (stream == 0) return fault == NoSuchOutput;
            pa_simple_free(stream);
            return false;
        }
        catch (DllNotFoundException)
        {
            return false;
        }
    }

    [LibraryImport("libpulse-simple.so.0", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint pa_simple_new(
        string? server, string name, int direction, string? device, string stream,
        Format* format, void* channels, void* buffers, out int fault);

    [LibraryImport("libpulse-simple.so.0")]
    private static partial void pa_simple_free(nint stream);
}
