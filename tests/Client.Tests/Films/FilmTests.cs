using System.Net;
using SkiaSharp;
using Tamrel.Network;
using static Core.UI.VideoHandlerEvents;

namespace Vorsk.Client.Tests;

public sealed class FilmTests : IDisposable
{
    readonly ClientFixture game = new();
    readonly List<VideoHandlerEvents> told = [];

    public FilmTests() => game.AddRoot();

    public void Dispose() => game.Dispose();

    [Fact]
    public void AnAnimatedPictureIsShownInItsTimeAndMayBeginAgain()
    {
        AnimatedPicture.Write(DataFolder.Get("videos/two.webp"), milliseconds: 500, SKColors.Red, SKColors.Blue);
        var handler = new SceneObject("Film", game.Stage.Canvas.Object).Add<VideoHandler>();
        (handler.IsVideoClip, handler.Url) = (false, "videos/two.webp");
        handler.Play(autoPlayAfterPrepare: false, Hear, loop: true, AspectMode.FitInParent);
        Assert.Equal(DataFolder.Get("videos/two.webp"), handler.VideoFile);
        WaitFor(PrepareComplete);
        handler.Resume();
        var seen = new List<SKColor>();
        for (int i = 0; i < 3; i++)
        {
            using var picture = SKBitmap.FromImage(handler.DedicatedVideoRawImage!.Picture!);
            seen.Add(picture.GetPixel(8, 8));
            game.Frames(5);
        }
        Assert.Equal([SKColors.Red, SKColors.Blue, SKColors.Red], seen);
        Assert.Equal(1u, handler.LoopCount);

        handler.Stop();
        Assert.Null(handler.CurrentVideoPlayer);
        Assert.Equal([PrepareComplete, EndReached, Stopped], told);
    }

    [Theory]
    [InlineData("videos/missing.webp")]
    [InlineData("videos/damaged.webp")]
    public void AFilmThatCantBePlayedSaysSo(string path)
    {
        AnimatedPicture.Write(DataFolder.Get("videos/damaged.webp"), 500, SKColors.Red);
        File.WriteAllBytes(DataFolder.Get("videos/damaged.webp"), File.ReadAllBytes(DataFolder.Get("videos/damaged.webp"))[..40]);
        new SceneObject("Film", game.Stage.Canvas.Object).Add<VideoHandler>()
            .PlayUrl(path, true, Hear, false, AspectMode.FitInParent);
        WaitFor(PrepareCancelled);
        Assert.Equal([PrepareCancelled], told);
        Assert.NotEmpty(game.Errors);
    }

    [Fact]
    public void AFilmMayGoWhileItOpens()
    {
        string file = DataFolder.Get("videos/large.webp");
        AnimatedPicture.Write(file, 500, side: 2000, SKColors.Red);
        for (int milliseconds = 0; milliseconds < 20; milliseconds++)
        {
            var film = new SceneObject("Film", game.Stage.Canvas.Object).Add<PicturePlayer>(player => player.Source = file);
            film.Prepare();
            Thread.Sleep(milliseconds);
            film.Object.DestroyNow();
        }
    }

    [Fact]
    public void AnAddressWithoutAFileKeepsNobodyWaiting()
    {
        var film = new VideoContent { VideoSourceType = VideoSourceTypes.Url, ExternalUrl = "http://127.0.0.1/films/" };
        ((VideoOverlay)CoreUI.ShowPage("VideoPlayer")).PlayVideoContent(film, Hear, loop: false);
        Assert.Equal([PrepareCancelled], told);
    }

    [Fact]
    public void WhoeverWaitsForAFilmHearsWhenAnotherTakesItsPlaceOrItIsPutAway()
    {
        var film = game.Scene.Templates.Load<VideoContent>("lessons/prologue");
        var page = (VideoOverlay)CoreUI.ShowPage("VideoPlayer");
        List<VideoHandlerEvents> toldBefore = [];
        page.PlayVideoContent(film, (happening, _, _) => toldBefore.Add(happening), loop: false);
        page.PlayVideoContent(film, Hear, loop: false);
        Assert.Equal([PrepareCancelled], toldBefore);
        Assert.Empty(told);
        page.Object.ActiveSelf = false;
        Assert.Equal([PrepareCancelled], told);
    }

    [Fact]
    public void AFilmCanBeShownOverAGameThatIsPlayedOn()
    {
        var page = (VideoOverlay)CoreUI.ShowPage("VideoPlayer");
        page.EnableSkipper(enable: false, timeToHoldToSkip: 3);
        (page.IsRaycastTarget, page.BackPanelColor) = (false, default);
        Assert.Equal((false, false, 0f), (page.Skipper.Object.ActiveSelf, page.BackPanel.Hits, page.BackPanel.Color.A));
    }

    [Fact]
    public void TheFirstFilmIsToldToItsEndOrUntilAKeyWasHeld()
    {
        var film = game.Scene.Templates.Load<VideoContent>("lessons/prologue");
        foreach (var end in new[] { EndReached, Stopped })
        {
            told.Clear();
            var page = (VideoOverlay)CoreUI.ShowPage("VideoPlayer");
            page.EnableSkipper(true, 3);
            page.PlayVideoContent(film, Hear, loop: false);
            WaitFor(PrepareComplete);
            var words = page.Object.Find("Words")!.Get<Label>()!;
            var said = new HashSet<string>();
            if (end == Stopped) game.Input.PressKey(Key.Space);
            for (int i = 0; i < 260 && !told.Contains(end); i++)
            {
                game.Frame();
                said.Add(words.Text);
            }
            game.Input.ReleaseKey(Key.Space);
            Assert.Equal(end, told[^1]);
            if (end == EndReached)
                Assert.Equal(["", .. film.Subtitles.Select(entry => LocalizationManager.Text(entry.Text))], said);
            else Assert.InRange(page.Video.LoopCount, 0u, 0u);
            CoreUI.Instance!.HidePage(page);
            game.Frames(5);
            // Its light goes with it.
            Assert.Equal((Color.White, null),
                (Surroundings.Of(game.Scene).AmbientLight, Surroundings.Of(game.Scene).Sky));
        }
        Assert.Empty(game.Errors);
    }

    /// <param name="key">The mouse if left out.</param>
    [Theory]
    [InlineData(null)]
    [InlineData(Key.Space)]
    [InlineData(Key.Enter)]
    [InlineData(Key.Escape)]
    public void WhoeverHoldsIsToldHowLongUntilAFilmIsSkipped(Key? key)
    {
        LocalizationManager.Instance.Initialize(SystemLanguage.English);
        var page = (VideoOverlay)CoreUI.ShowPage("VideoPlayer");
        page.EnableSkipper(true, 3);
        page.PlayVideoContent(game.Scene.Templates.Load<VideoContent>("lessons/prologue"), Hear, loop: false);
        WaitFor(PrepareComplete);
        var hint = page.Skipper.Object.Find("SkipText")!;
        Assert.False(hint.ActiveSelf);
        if (key is { } held) game.Input.PressKey(held);
        else game.Input.Press(0, new(300, 500));
        game.Frames(2);
        Assert.Equal((true, "Hold to skip: 3"), (hint.ActiveSelf, hint.Get<Label>()!.Text));
        if (key is { } released) game.Input.ReleaseKey(released);
        else game.Input.Release(0, new(300, 500));
        game.Frames(2);
        Assert.False(hint.ActiveSelf);
        Assert.Equal([PrepareComplete], told);
    }

    [Fact]
    public void AFetchedFilmTakesTheOldOnesPlaceWhenItIsThere()
    {
        var server = new FilmServer();
        NetworkManager.Instance.Connect(new(new("http://127.0.0.1/"), EnvelopeKeys.Generate(), server));
        var film =
            new VideoContent { VideoSourceType = VideoSourceTypes.Url, ExternalUrl = "http://127.0.0.1/films/new.webp?size=2" };
        string file = DataFolder.Get("videos/new.webp");
        Assert.Equal(file, film.VideoFromPersistentPath);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(file, "old");
        Fetch(film, matcher: null);
        Assert.Equal("old", File.ReadAllText(file));

        server.IsOpen = true;
        Fetch(film, matcher: (_, _) => true);
        Assert.Equal("old", File.ReadAllText(file));
        Fetch(film, matcher: null);
        Assert.Equal(("/films/new.webp", "/films/new.ogg"),
            (File.ReadAllText(file), File.ReadAllText(Path.ChangeExtension(file, ".ogg"))));
    }

    [Fact]
    public void SubtitlesAreRepairedOrRefused()
    {
        List<SubtitleEntry?> wrong =
            [new() { Time = 1, Text = "a" }, new() { Time = 5, Duration = -1, Text = "c" }, new() { Time = 3, Text = "b" }];
        var corrected = new List<SubtitleEntry?>();
        Assert.Equal(2, SubtitleHandler.ValidateData(wrong, corrected).Count(letter => letter == '\n'));
        Assert.Equal(["a", "b", "c"], corrected.Select(entry => entry!.Text));

        var handler = new SceneObject("Words").Add<SubtitleHandler>();
        var label = new SceneObject("Label", game.Stage.Canvas.Object).Add<Label>();
        handler.TextOutput = label;
        handler.SetSubtitleData([new() { Time = 1, Duration = 2, Text = "#OK" }, new() { Time = 3, Text = "" },
            new() { Time = 3, Text = "#CANCEL" }], useAutoCorrection: false);
        handler.SetSubtitleData(wrong, useAutoCorrection: false);
        Assert.Equal("#OK\n\n#CANCEL", handler.GetTextAt(3));
        Assert.Equal(("", "#OK", "#CANCEL"), (handler.GetTextAt(0.9), handler.GetTextAt(1), handler.GetTextAt(6)));
        handler.UpdateText(3);
        Assert.Equal($"{LocalizationManager.Text("#OK")}\n\n{LocalizationManager.Text("#CANCEL")}", label.Text);
    }

    void Fetch(VideoContent film, ChecksumMatcher? matcher)
    {
        var flow = new Flow(film.DownloadVideoFromWWW(matcher));
        flow.Start(game.Host);
        WaitFor(() => !flow.IsFlowRunning);
    }

    void Hear(VideoHandlerEvents happening, VideoHandler handler, IReadOnlyList<object?> parameters)
    {
        if (happening != UpdatePlaybackTime) told.Add(happening);
    }

    void WaitFor(VideoHandlerEvents wanted) => WaitFor(() => told.Contains(wanted));

    void WaitFor(Func<bool> isDone) => game.Until(isDone, 0);

    /// <summary>Sends each file its own path, or nothing as long as it is closed.</summary>
    sealed class FilmServer : HttpMessageHandler
    {
        public bool IsOpen { get; set; }

        protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancellationToken) =>
            Task.FromResult(IsOpen ? new HttpResponseMessage { Content = new StringContent(request.RequestUri!.AbsolutePath) }
                : new(HttpStatusCode.NotFound));
    }
}
