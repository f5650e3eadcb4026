namespace Core.UI;

public enum VideoHandlerEvents
{
    /// <summary>The film is over, or begins again.</summary>
    EndReached,

    Stopped,

    /// <summary>It was stopped before it could begin, or can't be played at all.</summary>
    PrepareCancelled,

    PrepareComplete,

    /// <summary>Every frame, with the seconds since the film's start.</summary>
    UpdatePlaybackTime,
}

public delegate void VideoHandlerEventCallback(
    VideoHandlerEvents happening, VideoHandler handler, IReadOnlyList<object?> parameters);

/// <summary>Plays one film at a time in its rectangle, with a player, picture and sound that are made anew for each.</summary>
public sealed class VideoHandler : InterfaceComponent
{
    /// <summary>Seconds by which the sound may run ahead of the picture after a long frame.</summary>
    const double LargestGap = 0.2;

    VideoHandlerEventCallback? videoHandlerEventCb;
    AspectFitter aspectFitter = null!;

    /// <summary>Whether it plays the clip, or else the file.</summary>
    public bool IsVideoClip { get; set; } = true;
    public string VideoClip { get; set; } = "";

    /// <summary>The path of the film's file, in the folder for the player's data or as a whole.</summary>
    public string Url { get; set; } = "";

    public AspectMode AspectRatioScaling { get; set; } = AspectMode.FitInParent;
    public bool IsLooping { get; set; }
    public bool PlayAfterPrepare { get; set; } = true;

    /// <summary>How often the film has reached its end.</summary>
    public uint LoopCount { get; private set; }

    /// <summary>What is played.</summary>
    public string VideoFile { get; private set; } = "";

    public VideoPlayer? CurrentVideoPlayer { get; private set; }
    public SoundSource? DedicatedAudioSource { get; private set; }
    public RawImage? DedicatedVideoRawImage { get; private set; }

    /// <summary>Plays the film that is set already.</summary>
    public void Play(bool autoPlayAfterPrepare, VideoHandlerEventCallback? callback, bool loop, AspectMode scaling)
    {
        if (IsVideoClip) PlayVideoClip(VideoClip, autoPlayAfterPrepare, callback, loop, scaling);
        else PlayUrl(Url, autoPlayAfterPrepare, callback, loop, scaling);
    }

    public void PlayVideoClip(
        string clip, bool autoPlayAfterPrepare, VideoHandlerEventCallback? callback, bool loop, AspectMode scaling)
    {
        if (clip.Length == 0) return;
        (IsVideoClip, VideoClip) = (true, clip);
        Begin(clip, Scene.Templates.Find(clip) is not null, autoPlayAfterPrepare, callback, loop, scaling);
    }

    public void PlayUrl(
        string urlOfVideo, bool autoPlayAfterPrepare, VideoHandlerEventCallback? callback, bool loop, AspectMode scaling)
    {
        if (urlOfVideo.Length == 0) return;
        (IsVideoClip, Url) = (false, Path.Combine(DataFolder.Root, urlOfVideo));
        Begin(Url, File.Exists(Url), autoPlayAfterPrepare, callback, loop, scaling);
    }

    /// <summary>Ends the film and takes all that belongs to it away.</summary>
    public void Stop()
    {
        if (CurrentVideoPlayer is not { } player) return;
        CurrentVideoPlayer = null;
        DedicatedAudioSource?.Remove();
        (DedicatedAudioSource, DedicatedVideoRawImage) = (null, null);
        player.Object.Destroy();
        if (!player.IsPrepared) Report(VideoHandlerEvents.PrepareCancelled);
        else if (player.IsPlaying) Report(VideoHandlerEvents.Stopped);
    }

    /// <summary>Begins a film that is prepared.</summary>
    public void Resume()
    {
        if (CurrentVideoPlayer is not { IsPrepared: true, Running: true } player) return;
        player.Play();
        DedicatedAudioSource?.Play();
    }

    /// <summary>Gives the film the shape of the rectangle that it is shown in.</summary>
    /// <param name="parent">That of the whole canvas if left out.</param>
    public void ApplyScalingBasedOnParent(RectTransform? parent = null)
    {
        var shape = (parent ?? Object.GetInParents<Canvas>()?.Root.Rect)?.Rect.Size ?? Interface.Screen;
        if (shape.X <= 0 || shape.Y <= 0) return;
        (aspectFitter.Ratio, aspectFitter.Mode) = (shape.X / shape.Y, AspectRatioScaling);
    }

    protected override void Created()
    {
        aspectFitter = Get<AspectFitter>() ?? Object.Add<AspectFitter>();
        ApplyScalingBasedOnParent();
    }

    protected override void Update()
    {
        if (CurrentVideoPlayer is not { IsPlaying: true } player) return;
        // A film that takes any shape follows the window.
        if (player.Ratio is null) ApplyScalingBasedOnParent(Rect.ParentRect);
        if (DedicatedAudioSource is { Playing: true } sound && Math.Abs(sound.Position - player.PlaybackTime) > LargestGap)
            sound.Position = (float)player.PlaybackTime;
        Report(VideoHandlerEvents.UpdatePlaybackTime, player.PlaybackTime);
    }

    protected override void Deactivated()
    {
        if (CurrentVideoPlayer is { IsPlaying: true } or { IsPrepared: false }) Stop();
    }

    protected override void Removed() => Stop();

    void Begin(
        string film, bool isThere, bool autoPlayAfterPrepare, VideoHandlerEventCallback? callback, bool loop, AspectMode scaling)
    {
        Stop();
        (PlayAfterPrepare, videoHandlerEventCb, IsLooping, AspectRatioScaling) = (autoPlayAfterPrepare, callback, loop, scaling);
        (LoopCount, VideoFile) = (0, film);
        if (!isThere)
        {
            Log.Error($"There is no film '{film}'.");
            Report(VideoHandlerEvents.PrepareCancelled);
            return;
        }
        var screen = new SceneObject("Film", Object);
        DedicatedVideoRawImage = screen.Add<RawImage>(static image => (image.Hits, image.Color) = (false, Color.Black));
        CurrentVideoPlayer = IsVideoClip ? screen.Add<FilmPlayer>() : screen.Add<PicturePlayer>();
        (CurrentVideoPlayer.Source, CurrentVideoPlayer.IsLooping) = (film, loop);
        CurrentVideoPlayer.PrepareCompleted += OnPrepareCompleted;
        CurrentVideoPlayer.LoopPointReached += OnEndReached;
        CurrentVideoPlayer.Failed += OnFailed;
        CurrentVideoPlayer.Prepare();
    }

    void OnPrepareCompleted(VideoPlayer player)
    {
        if (player != CurrentVideoPlayer) return;
        DedicatedVideoRawImage!.Color = Color.White;
        if (player.Sound is { } sound) DedicatedAudioSource = AudioManager.Instance.CreateEffectSource(sound, IsLooping);
        if (player.Ratio is { } ratio) (aspectFitter.Ratio, aspectFitter.Mode) = (ratio, AspectRatioScaling);
        Report(VideoHandlerEvents.PrepareComplete);
        if (PlayAfterPrepare) Resume();
    }

    void OnEndReached(VideoPlayer player)
    {
        if (player != CurrentVideoPlayer) return;
        LoopCount++;
        Report(VideoHandlerEvents.EndReached);
    }

    void OnFailed(VideoPlayer player)
    {
        if (player == CurrentVideoPlayer) Stop();
    }

    void Report(VideoHandlerEvents happening, params object?[] parameters) =>
        videoHandlerEventCb?.Invoke(happening, this, parameters);
}
