using System.Collections;
using static Core.UI.VideoHandlerEvents;

namespace Core;

/// <summary>Shows the film that comes before the lessons, while the first battle loads behind it.</summary>
public sealed class TutorialVideoFlow : Flow
{
    const string PageKey = "VideoPlayer";
    const float FadeSeconds = 1, SecondsToSkip = 3;

    bool videoFinished;

    protected override IEnumerator Main()
    {
        var (film, audio) = (App.Tutor.Config.PrologueVideo, AudioManager.Instance);
        if (film is { HasValidContent: true, NeedsDownloading: true })
        {
            Log.Info("Video content found.");
            Log.Info($"Video content is not a video clip. Getting from {film.ExternalUrl}");
            LoadingOverlay.ShowWait();
            yield return film.DownloadVideoFromWWW();
            LoadingOverlay.Hide();
        }
        // The film begins in silence and in the dark, so nobody has to wait for that.
        audio.StartMusicFadeOut(FadeSeconds);
        if (film is { HasValidContent: true }) yield return Show(film);
        else yield return Wait.Seconds(FadeSeconds);
        audio.StartMusicFadeIn(FadeSeconds);
    }

    IEnumerator Show(VideoContent film)
    {
        var lens = MapSingleton.Instance?.GameplayCamera.Object;
        var page = (VideoOverlay)CoreUI.ShowPage(PageKey);
        try
        {
            // Nobody sees the battle's picture meanwhile.
            lens?.ActiveSelf = false;
            page.EnableSkipper(App.UserData.UseSkipVideo, SecondsToSkip);
            page.PlayVideoContent(film, OnVideoEvent, loop: false);
            while (!videoFinished && page.Alive()) yield return null;
        }
        finally
        {
            if (lens.Alive()) lens.ActiveSelf = true;
            // Whoever closes the window during the film leaves no pages behind.
            CoreUI.Instance?.HidePage(page);
        }
    }

    void OnVideoEvent(VideoHandlerEvents happening, VideoHandler handler, IReadOnlyList<object?> parameters) =>
        videoFinished |= happening is EndReached or Stopped or PrepareCancelled;
}
