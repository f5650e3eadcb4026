using System.Collections;

namespace Core.UI;

public enum VideoSourceTypes
{
    /// <summary>It comes with the game.</summary>
    VideoClip,

    /// <summary>A file in the folder for the player's data.</summary>
    LocalStorage,

    /// <summary>A file that lies there once it was fetched.</summary>
    Url,
}

/// <summary>Whether a stored file is the right one.</summary>
public delegate bool ChecksumMatcher(VideoContent content, IReadOnlyList<object?> parameters);

/// <summary>A film: where it comes from, and what is said in it.</summary>
public sealed class VideoContent : Asset
{
    const string Folder = "videos";

    public VideoSourceTypes VideoSourceType { get; set; }

    /// <summary>The template of a film of figures, as in "films/prologue". The sound of this name belongs to it.</summary>
    public string VideoClip { get; set; } = "";

    /// <summary>An animated picture in the WebP format, with an Ogg file of the same name for its sound.</summary>
    public string FromPersistentDataPath { get; set; } = "";

    /// <summary>Where such a picture is fetched from; the sound lies beside it.</summary>
    public string ExternalUrl { get; set; } = "";

    public List<SubtitleEntry> Subtitles { get; set; } = [];

    public bool IsVideoClip => VideoSourceType == VideoSourceTypes.VideoClip;
    public bool NeedsDownloading => !IsVideoClip;

    public bool HasValidContent => VideoSourceType switch
    {
        VideoSourceTypes.VideoClip => VideoClip.Length > 0,
        VideoSourceTypes.LocalStorage => FromPersistentDataPath.Length > 0,
        _ => ExternalUrl.Length > 0,
    };

    /// <summary>The full path of the film's file; null for a film without one.</summary>
    public string? VideoFromPersistentPath => VideoSourceType switch
    {
        VideoSourceTypes.LocalStorage => DataFolder.Get(FromPersistentDataPath),
        VideoSourceTypes.Url when FileNameIn(ExternalUrl) is { Length: > 0 } name => DataFolder.Get(Path.Join(Folder, name)),
        _ => null,
    };

    /// <summary>Fetches the film's file. One that is there already is replaced only when the new one has arrived whole.</summary>
    /// <param name="matcher">Says whether the file that is there can stay; without it, it is always fetched anew.</param>
    public IEnumerator DownloadVideoFromWWW(ChecksumMatcher? matcher = null)
    {
        if (!HasValidContent || !NeedsDownloading) yield break;
        if (ExternalUrl.Length == 0)
        {
            Log.Error("Cannot download without external url specified.");
            yield break;
        }
        if (VideoFromPersistentPath is not { } target)
        {
            Log.Error($"Could not extract filename from url: {ExternalUrl}");
            yield break;
        }
        if (File.Exists(target))
        {
            if (matcher?.Invoke(this, []) == true) yield break;
            Log.Warning($"Previous mismatched file {target} is exists, redownloading...");
        }
        var film = Fetch(ExternalUrl, target);
        yield return film;
        if (film.HasError) Log.Error($"Failed to download from: {ExternalUrl} to {target}");
        else yield return Fetch(SoundAddress, Path.ChangeExtension(target, VideoPlayer.SoundEnding));
    }

    string SoundAddress
    {
        get
        {
            var address = new UriBuilder(ExternalUrl);
            address.Path = Path.ChangeExtension(address.Path, VideoPlayer.SoundEnding);
            return address.Uri.AbsoluteUri;
        }
    }

    static SingleDownloadFlow Fetch(string url, string target) =>
        new(new(url, "", Path.GetDirectoryName(target)!) { TargetName = Path.GetFileName(target) });

    /// <summary>The last part of the address, without what stands behind it for the server.</summary>
    static string FileNameIn(string url) =>
        Uri.TryCreate(url, UriKind.Absolute, out var address) ? Path.GetFileName(address.AbsolutePath) : "";
}
