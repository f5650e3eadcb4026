using System.Collections.Concurrent;

namespace Vorsk.Engine;

/// <summary>
/// A sound by its file. Many are named long before they are heard, so they are read when they are first played.
/// </summary>
/// <param name="path">An Ogg file.</param>
public sealed class SoundClip(string path)
{
    /// <summary>In seconds. Longer ones, such as music, give their memory back once nobody plays them.</summary>
    const float LongestKept = 10;

    static readonly ConcurrentDictionary<string, SoundClip> Clips = new();
    readonly Lock gate = new();
    readonly WeakReference<SoundRecording?> last = new(null);
    volatile SoundRecording? kept;

    /// <summary>
    /// A sound of the content, by its folder and name; null if there is none. The same file gives the same clip.
    /// </summary>
    public static SoundClip? Find(string name) =>
        ContentFolder.Find($"sounds/{name}.ogg") is { } file ? Clips.GetOrAdd(file, static path => new(path)) : null;

    public static SoundClip Parse(string name) => Find(name) ?? throw new FormatException($"There is no sound '{name}'.");

    public string Name { get; } = Path.GetFileNameWithoutExtension(path);

    /// <summary>What is heard of it. It can be played at once.</summary>
    internal SoundRecording Open()
    {
        lock (gate)
        {
            if (kept is { } known || last.TryGetTarget(out known)) return known;
            var opened = new SoundRecording(path);
            last.SetTarget(opened);
            _ = KeepIfShort(opened);
            return opened;
        }
    }

    async Task KeepIfShort(SoundRecording opened)
    {
        await opened.Decoding;
        if (opened.Seconds <= LongestKept) kept = opened;
    }
}
