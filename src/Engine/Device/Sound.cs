using System.Diagnostics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Vorsk.Engine;

/// <summary>Mixes all sources to whatever device the player listens on; without one it plays to nobody.</summary>
public sealed unsafe partial class Sound : IDisposable
{
    /// <summary>Moments of sound in a second.</summary>
    internal const int Rate = 48000;

    /// <summary>Seconds in which any device takes more sound, unless it rests.</summary>
    const double LongestWait = 1;

    /// <summary>Sounds open and close one after the other, as what a device can't play is opened once more in another way.</summary>
    static readonly Lock Devices = new();

    /// <summary>Of the device's thread. Another output brings another one.</summary>
    [ThreadStatic]
    static bool isUrgent;

    readonly GCHandle self;
    readonly Task opening;
    SDL_AudioStream* stream;
    SoundServer? server;

    /// <summary>Replaced, never changed, since the device's own thread goes through it.</summary>
    volatile SoundSource[] sources = [];
    float[] mixed = [];

    /// <summary>When the device last took some; 0 before the first time.</summary>
    long taken;

    /// <summary>Devices take their time to open, so a worker waits for them. What is played until then is heard late.</summary>
    /// <param name="recorder">Hears the sound in place of a device.</param>
    public Sound(SoundRecorder? recorder = null)
    {
        self = GCHandle.Alloc(this);
        recorder?.Sound = this;
        opening = recorder is null ? Task.Run(Start) : Task.CompletedTask;
    }

    internal SoundSource[] Sources => sources;

    void Start()
    {
        server = SoundServer.Find(this);
        if (server != null) return;
        SilenceDriver();
        lock (Devices)
        {
            stream = Open();
            if (stream == null)
            {
                Log.Info("There is no sound device; the game goes on in silence.");
                // Silence that takes as long as the sound would: the game waits for sounds to end.
                SDL_SetHint(SDL_HINT_AUDIO_DRIVER, "dummy"u8);
                stream = Open();
            }
        }
        if (stream != null) SDL_ResumeAudioStreamDevice(stream);
    }

    /// <summary>Those that were removed still have to fade, so they go when the next one comes.</summary>
    public SoundSource CreateSource()
    {
        var source = new SoundSource();
        sources = [.. sources.Where(static other => !other.IsGone), source];
        return source;
    }

    public void Dispose()
    {
        opening.Wait();
        server?.Dispose();
        if (stream != null)
        {
            lock (Devices)
            {
                SDL_DestroyAudioStream(stream);
                SystemParts.Close(SDL_InitFlags.SDL_INIT_AUDIO);
            }
        }
        self.Free();
    }

    /// <summary>
    /// For a device. One that took nothing for a while, as when somebody else used the machine, would play all that began since
    /// then at once.
    /// </summary>
    internal void Play(Span<float> stereo)
    {
        double waited = taken == 0 ? 0 : Stopwatch.GetElapsedTime(taken).TotalSeconds;
        if (waited > LongestWait) Skip(waited);
        Mix(stereo);
        taken = Stopwatch.GetTimestamp();
    }

    internal void Skip(double seconds)
    {
        foreach (var source in sources) source.Skip(seconds);
    }

    internal void Mix(Span<float> stereo)
    {
        stereo.Clear();
        foreach (var source in sources) source.Mix(stereo, Rate);
        foreach (ref float sample in stereo) sample = Soften(sample);
    }

    /// <summary>Bends what is too loud for the device, as when many blows fall at once, instead of cutting it off.</summary>
    static float Soften(float sample)
    {
        const float straight = 0.7f, room = 1 - straight;
        float size = MathF.Abs(sample);
        return size <= straight ? sample : MathF.CopySign(straight + room * MathF.Tanh((size - straight) / room), sample);
    }

    SDL_AudioStream* Open()
    {
        if (!SystemParts.Open(SDL_InitFlags.SDL_INIT_AUDIO)) return null;
        var format = new SDL_AudioSpec { format = SDL_AUDIO_F32, channels = 2, freq = Rate };
        var opened = SDL_OpenAudioDeviceStream(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &format, &Feed, GCHandle.ToIntPtr(self));
        if (opened == null) SystemParts.Close(SDL_InitFlags.SDL_INIT_AUDIO);
        return opened;
    }

    /// <summary>Called on the device's thread whenever it runs out of sound.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Feed(nint user, SDL_AudioStream* stream, int wantedBytes, int totalBytes)
    {
        if (!isUrgent) MakeUrgent();
        var sound = (Sound)GCHandle.FromIntPtr(user).Target!;
        int samples = wantedBytes / sizeof(float);
        if (sound.mixed.Length < samples) sound.mixed = new float[samples];
        sound.Play(sound.mixed.AsSpan(0, samples));
        fixed (float* data = sound.mixed) SDL_PutAudioStreamData(stream, (nint)data, samples * sizeof(float));
    }

    /// <summary>On a busy machine sound has gaps otherwise. SDL sees to that itself with all drivers but PipeWire's.</summary>
    static void MakeUrgent()
    {
        isUrgent = true;
        if (SDL_GetCurrentAudioDriver() == "pipewire")
            SDL_SetCurrentThreadPriority(SDL_ThreadPriority.SDL_THREAD_PRIORITY_TIME_CRITICAL);
    }

    /// <summary>Without a sound card the Linux driver writes a page of complaints to the console.</summary>
    static void SilenceDriver()
    {
        if (!OperatingSystem.IsLinux()) return;
        try
        {
            snd_lib_error_set_handler(&Ignore);
        }
        catch (DllNotFoundException)
        {
            // Then it can't complain either.
        }
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Ignore()
    {
    }

    [LibraryImport("libasound.so.2")]
    private static partial int snd_lib_error_set_handler(delegate* unmanaged[Cdecl]<void> handler);
}
