using System.Collections;

namespace Vorsk.Client;

/// <summary>Plays a film that comes with the game, or one that is fetched first, and opens the page of a store.</summary>
public sealed class OpenUrlVideoPlayerTest : Diagnostic
{
    public VideoHandler? Video { get; set; }
    public string VideoDownloadUrl { get; set; } = "";
    public string GooglePlayStoreUrl { get; set; } = "";

    public void TestBrowser() => RunCase(OpenStore);
    public void TestDownloadThenVideoPlayer() => RunCase(Download);
    public void TestVideoPlayerUrl() => RunCase(PlayFile);
    public void TestVideoPlayerVideoClip() => RunCase(PlayClip);

    protected override void Started()
    {
        if (VideoDownloadUrl.Length > 0) TestDownloadThenVideoPlayer();
    }

    static void RunCase(Func<string> check)
    {
        var runner = new TestCaseRunner();
        runner.Add(check);
        runner.Run(stopsAtFailure: true);
    }

    string OpenStore()
    {
        ApplicationUtility.OpenURL_Checked(GooglePlayStoreUrl, "http");
        return "";
    }

    string Download()
    {
        Run(DownloadAndPlay());
        return "";
    }

    string PlayFile()
    {
        if (Video is null) return "Failed to find VideoHandler (URL) component in this object.";
        Play(Video, Video.Url);
        return "";
    }

    string PlayClip()
    {
        if (Video is null) return "Failed to find VideoHandler (VideoClip) component in this object.";
        Video.PlayVideoClip(Video.VideoClip, autoPlayAfterPrepare: false, OnEvent, loop: false, AspectMode.FitInParent);
        return "";
    }

    IEnumerator DownloadAndPlay()
    {
        var film = new VideoContent { VideoSourceType = VideoSourceTypes.Url, ExternalUrl = VideoDownloadUrl };
        yield return film.DownloadVideoFromWWW();
        if (film.VideoFromPersistentPath is not { } path || !File.Exists(path)) yield break;
        if (Video is null) Log.Error("Failed to find VideoHandler (URL) component in this object.");
        else Play(Video, path);
    }

    static void Play(VideoHandler video, string file) =>
        video.PlayUrl(file, autoPlayAfterPrepare: false, OnEvent, loop: false, AspectMode.FitInParent);

    /// <summary>The film begins once it is prepared, and goes at its end.</summary>
    static void OnEvent(VideoHandlerEvents happening, VideoHandler handler, IReadOnlyList<object?> parameters)
    {
        if (happening == VideoHandlerEvents.EndReached) handler.Stop();
        if (happening == VideoHandlerEvents.PrepareComplete) handler.Resume();
    }
}
