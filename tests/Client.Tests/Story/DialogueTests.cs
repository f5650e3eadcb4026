namespace Vorsk.Client.Tests;

/// <summary>A dialogue from its first line to its end.</summary>
public sealed class DialogueTests : IDisposable
{
    readonly ClientFixture game = new();
    readonly List<string> happenings = [];
    Routine? playing;

    public DialogueTests()
    {
        game.AddRoot();
        App.EventSystem.Subscribe(ConstEvents.Dialogue_Start, (_, _, param) => happenings.Add($"start {param[0]}"));
        App.EventSystem.Subscribe(ConstEvents.Dialogue_Finish, (_, _, param) => happenings.Add($"finish {param[0]}"));
    }

    public void Dispose() => game.Dispose();

    static OneDialogue Line(string text, uint model = 0, DialoguePosition side = DialoguePosition.Left) => new()
    {
        LocalizationKey = text,
        ModelID = model,
        ModelType = model == 0 ? DialogueModelType.None : DialogueModelType.Hero,
        DialoguePosition = side,
    };

    void Play(params OneDialogue[] lines) =>
        playing = App.RoutineManager.StartRoutine(
            DialogueController.Play(new() { DialogueID = 7, DialogueList = [.. lines], Picture = "w1z1BG" }));

    /// <summary>What follows a fanfare waits until no music plays.</summary>
    [Theory]
    [InlineData(true, "home")]
    [InlineData(false, null)]
    public void AfterItsOwnMusicTheOneBeforeGoesOnUnlessItWasAFanfare(bool isLoop, string? after)
    {
        var audio = AudioManager.Instance;
        audio.PlayMusic(SoundClip.Find("music/home")!);
        audio.MusicSource.Loop = isLoop;
        playing = App.RoutineManager.StartRoutine(
            DialogueController.Play(new() { DialogueList = [Line("One")], BGMClip = SoundClip.Find("music/boss") }));
        Assert.Equal("boss", audio.MusicSource.Clip!.Name);
        game.Until(() => Text.Length > 0);
        PressAnywhere();
        game.Until(() => playing is { Running: false });
        Assert.Equal(after, audio.MusicSource.Clip?.Name);
    }

    void PressAnywhere() => ControlFinder.Find(game.Scene, "DialogueController/Anywhere")!.Get<Button>()!.Click();

    string Text => ControlFinder.Find(game.Scene, "SpeechPanel/Talk")?.Get<Label>()?.Text ?? "";

    [Fact]
    public void EachPressBringsTheNextLineUntilAllIsSaid()
    {
        Play(Line("Nobody is seen.", 0), Line("I am.", 101, DialoguePosition.Right),
            Line("Still me.", 101, DialoguePosition.Right), Line("In a lesson."));
        foreach (var (line, press) in new (string, Action)[]
        {
            ("Nobody is seen.", PressAnywhere),
            ("I am.", () => game.Input.PressKey(Key.Space)),
            ("Still me.", () =>
            {
                game.Frames(30);
                var speech = ControlFinder.Find(game.Scene, "SpeechPanel/Next")!.Get<Button>()!.Rect.ScreenCentre();
                game.Input.Press(0, speech);
                game.Frame();
                game.Input.Release(0, speech);
            }),
            ("In a lesson.", () =>
            {
                LessonHintPage.Bring();
                game.Input.PressKey(Key.Enter);
            }),
        })
        {
            game.Until(() => Text.EndsWith(line, StringComparison.Ordinal));
            Assert.Single(happenings);
            press();
        }
        game.Until(() => playing is { Running: false });
        Assert.Equal(["start 7", "finish 7"], happenings);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void TheLandLightsThoseWhoTalkAndNothingAfterThem()
    {
        Play(Line("One"));
        game.Until(() => Text.Length > 0);
        Assert.NotEqual(Color.White, Surroundings.Of(game.Scene).AmbientLight);
        ControlFinder.Find(game.Scene, "SkipButton")!.Get<Button>()!.Click();
        game.Until(() => playing is { Running: false });
        Assert.Equal(Color.White, Surroundings.Of(game.Scene).AmbientLight);
    }

    [Fact]
    public void ItCanBeLeftOutAtAnyTimeAndEndsOnce()
    {
        Play(Line("One"), Line("Two"));
        game.Until(() => Text.Length > 0);
        for (int i = 0; i < 5; i++)
        {
            ControlFinder.Find(game.Scene, "SkipButton")?.Get<Button>()!.Click();
            game.Frame();
        }
        Assert.Null(ControlFinder.Find(game.Scene, "SkipButton"));
        game.Until(() => playing is { Running: false });
        Assert.Equal(["start 7", "finish 7"], happenings);
    }

    [Fact]
    public void WhatIsSkippedAtOnceIsCoveredUntilTheNextSceneStands()
    {
        playing = App.RoutineManager.StartRoutine(
            DialogueController.Play(new() { DialogueList = [Line("One")], Picture = "w1z1BG" }, staysCovered: true));
        game.Until(() => happenings.Count == 1);
        ControlFinder.Find(game.Scene, "SkipButton")!.Get<Button>()!.Click();
        game.Until(() => playing is { Running: false });
        game.Frames(20);
        var cover = game.Scene.Get<DialogueCoverOverlay>()!.Get<Image>()!;
        Assert.Equal((true, 1f), (cover.Enabled, cover.Color.A));
    }

    [Fact]
    public void WhoSpeaksAgainWhileHeIsStillLeavingStays()
    {
        AssetBundleManager.Instance.Init(new() { IsFromStreamingAssets = true });
        Play(Line("I am here.", 101), Line("So am I.", 102), Line("Still here.", 101));
        // A figure takes its time to load, but the first one is there when he speaks again.
        game.Until(() => Text.EndsWith("I am here.", StringComparison.Ordinal));
        PressAnywhere();
        game.Until(() => Text.EndsWith("So am I.", StringComparison.Ordinal));
        PressAnywhere();
        game.Frames(2);
        Assert.EndsWith("Still here.", Text);
        game.Frames(10);
        Assert.True(game.Scene.Find("DialogueSet")!.Find("hero_101_bundle")!.ActiveSelf);
    }

    [Fact]
    public void WhoSpeaksWithAMoodShowsItUntilHeListens()
    {
        AssetBundleManager.Instance.Init(new() { IsFromStreamingAssets = true });
        var angry = Line("Out!", 101);
        angry.ExpressionType = "angry";
        Play(angry, Line("Why?", 102, DialoguePosition.Right));
        game.Until(() => Text.EndsWith("Out!", StringComparison.Ordinal));
        var figure = game.Scene.Find("DialogueSet")!.Find("hero_101_bundle")!.Get<FigureMood>()!;
        var animator = figure.GetInChildren<Animator>()!;
        game.Until(() => animator.Progress() > 0.5f);
        game.Until(() => animator.Progress() < 0.5f);
        Assert.Equal("angry", figure.Current);
        PressAnywhere();
        game.Until(() => figure.Current == FigureMood.Calm);
    }

    [Fact]
    public void ACoverThatComesWhileItGoesTurnsBack()
    {
        var image = new SceneObject("Cover", game.Stage.Canvas.Object).Add<Image>();
        var cover = image.Object.Add<DialogueCoverOverlay>();
        string done = "";
        cover.FadeIn(1, () => done += "gone");
        game.Frame(0.25f);
        Assert.Equal(0.84375f, image.Color.A, 0.001f);
        // Most of the way is behind it already, and nobody waits in the dark for the rest.
        cover.FadeOut(1, () => done += "there");
        game.Frame(0.15625f / 4);
        Assert.Equal(0.84375f + 0.15625f * 0.15625f, image.Color.A, 0.001f);
        game.Frame(0.15625f);
        Assert.Equal(("there", 1f, true), (done, image.Color.A, image.Enabled));
    }

    [Fact]
    public void WithoutLinesItIsOverAtOnce()
    {
        Play();
        game.Frame();
        Assert.False(playing!.Running);
        Assert.Empty(happenings);
    }
}
