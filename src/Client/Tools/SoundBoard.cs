/*
 * Builds one button from the template for each ogg file under the sounds folder, and a click plays
 * that sound as music or as an effect, depending on its folder.
 */
namespace Vorsk.Client;

/// <summary>A button for every sound and every piece of music, to hear how they are.</summary>
public sealed class SoundBoard : Component
{
    public Template? ButtonTemplate { get; set; }

    protected override void Started()
    {
        string folder = Path.Combine(GameUtilities.StreamingAssetsFolderPath, "sounds");
        // The path below the folder, without extension and with forward slashes, becomes the
        // sound's key: music/a.ogg gives music/a, whose prefix Play checks.
        foreach (string file in Directory.EnumerateFiles(folder, "*.ogg", SearchOption.AllDirectories)
            .Order(StringComparer.Ordinal))
            Add(Path.ChangeExtension(Path.GetRelativePath(folder, file), null).Replace('\\', '/'));
    }

    protected override void Removed()
    {
        // Uses Find rather than Instance because there may be no audio manager at this point.
        if (SingleInstances.Find<AudioManager>() is { } audio) audio.MusicSource.Clip = null;
    }

    void Add(string sound)
    {
        var made = ButtonTemplate!.Create(Object);
        made.GetInChildren<Label>()!.Text = Path.GetFileName(sound);
        made.Get<Button>()!.Clicked += () => Play(sound);
    }

    static void Play(string sound)
    {
        if (sound.StartsWith("music/", StringComparison.Ordinal)) AudioManager.Instance.PlayMusic(SoundClip.Find(sound)!);
        else AudioManager.Instance.PlayUIEffect(sound);
    }
}
