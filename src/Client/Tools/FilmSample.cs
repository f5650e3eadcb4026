namespace Vorsk.Client;

/// <summary>Shows a film from one of its moments on; for the gallery.</summary>
public sealed class FilmSample : Component, ISlowSample
{
    VideoHandlerEvents? last;

    public VideoContent? Film { get; set; }

    /// <summary>Seconds from the film's start.</summary>
    public double From { get; set; }

    public bool IsReady => last is not null;

    protected override void Started() => ((VideoOverlay)CoreUI.ShowPage("VideoPlayer")).PlayVideoContent(Film!, Hear, loop: false);

    void Hear(VideoHandlerEvents happening, VideoHandler handler, IReadOnlyList<object?> parameters)
    {
        last = happening;
        if (happening == VideoHandlerEvents.PrepareComplete) handler.CurrentVideoPlayer!.PlaybackTime = From;
    }
}
