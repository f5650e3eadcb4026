namespace Core.UI;

/// <summary>
/// Shows a film over everything else, with what is said in it. Whoever holds a finger or a key down for a while ends it.
/// </summary>
public sealed class VideoOverlay : CoreUIPage
{
    [Child] readonly SkipPanel skipPanel = null!;
    [Child("Words")] readonly SubtitleHandler subtitleHandler = null!;

    VideoContent? content;
    VideoHandlerEventCallback? relayedVideoHandlerCallback;

    [Child("Film")] public VideoHandler Video { get; set; } = null!;
    public Image BackPanel => Get<Image>()!;
    public SkipPanel Skipper => skipPanel;

    /// <summary>Whether it catches touches that are meant for what lies behind.</summary>
    public bool IsRaycastTarget { get => BackPanel.Hits; set => BackPanel.Hits = value; }
    public Color BackPanelColor { get => BackPanel.Color; set => BackPanel.Color = value; }

    public void PlayVideoContent(VideoContent videoContent, VideoHandlerEventCallback? callback, bool loop)
    {
        if (!videoContent.HasValidContent)
        {
            Log.Error("Video content passed to video handler has no valid content.");
            return;
        }
        // Whoever waits for the film before is told of its end, and not who waits for this one.
        Video.Stop();
        (content, relayedVideoHandlerCallback) = (videoContent, callback);
        if (content.Subtitles.Count > 0) subtitleHandler.SetSubtitleData([.. content.Subtitles], useAutoCorrection: true);
        const AspectMode scaling = AspectMode.FitInParent;
        if (content.IsVideoClip) Video.PlayVideoClip(content.VideoClip, autoPlayAfterPrepare: true, Relay, loop, scaling);
        else if (content.VideoFromPersistentPath is { } path)
            Video.PlayUrl(path, autoPlayAfterPrepare: true, Relay, loop, scaling);
        // Whoever waits for the end must hear of it.
        else Relay(VideoHandlerEvents.PrepareCancelled, Video, []);
    }

    /// <param name="timeToHoldToSkip">Seconds.</param>
    public void EnableSkipper(bool enable, float timeToHoldToSkip)
    {
        skipPanel.Object.ActiveSelf = enable;
        skipPanel.Setup(Skip, timeToHoldToSkip);
    }

    /// <summary>The back key is held to skip the film.</summary>
    public override bool OnCancelPage() => true;

    void Skip()
    {
        if (Video.CurrentVideoPlayer is { IsPlaying: true } or { IsPrepared: false }) Video.Stop();
    }

    void Relay(VideoHandlerEvents happening, VideoHandler handler, IReadOnlyList<object?> parameters)
    {
        if (parameters is [double time, ..]) subtitleHandler.UpdateText(time);
        relayedVideoHandlerCallback?.Invoke(happening, handler, []);
    }
}
