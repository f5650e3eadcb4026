namespace Vorsk.Client.Tests;

public sealed class InstructionTests : IDisposable
{
    readonly ClientFixture game = new();
    readonly List<SceneObject> items = [new("A"), new("B"), new("C")];

    public void Dispose() => game.Dispose();

    string Seen => string.Concat(items.Where(static item => item.ActiveSelf).Select(static item => item.Name));

    [Fact]
    public void AnArrayShowsOneOfItsObjects()
    {
        var array = Add<InstructionArray>(made => made.Sequence = items);
        array.SetIndex(1);
        game.Frame();
        Assert.Equal("B", Seen);
        array.SetIndex(3);
        array.SetIndex(-1);
        Assert.Equal((1, "B"), (array.GetIndex(), Seen));
        array.SetIndex(2);
        Assert.Equal("C", Seen);
    }

    [Theory]
    [InlineData(1, "AABBCC")]
    [InlineData(2, "AABBCCAABBCC")]
    [InlineData(0, "")]
    public void ASequenceShowsThemOneAfterTheOther(int runs, string shown)
    {
        var sequence = Add<InstructionSequence>(made => (made.Sequence, made.DurationPerItem,
            made.RunCount) = (items, 0.2f, runs));
        string seen = "";
        for (int i = 0; i < 30 && !sequence.HasEnded; i++)
        {
            game.Frame();
            Assert.Equal(runs > 0, sequence.HasBegun || sequence.HasEnded && i > 0);
            seen += Seen;
        }
        Assert.True(sequence.HasEnded);
        Assert.Equal(shown.Distinct(), seen.Distinct());
        Assert.Equal(runs * 3, seen.Length == 0 ? 0 : 1 + seen.Zip(seen[1..]).Count(static pair => pair.First != pair.Second));
    }

    [Fact]
    public void ADirectorDoesItsStepsAtTheirTimes()
    {
        string told = "";
        foreach (var item in items) item.ActiveSelf = false;
        var director = Add<InstructionDirector>(made =>
        {
            made.Steps =
            [
                new() { Time = 1, Operation = InstructionOperation.StopDirector },
                new() { Source = items[0], Operation = InstructionOperation.ActivateObject },
                new() { Time = 0.5f, Source = items[0], Operation = InstructionOperation.DeactivateObject },
                new() { Time = 0.5f, Source = items[1], Operation = InstructionOperation.ActivateObject },
            ];
            (made.OnPlayCallback, made.OnStopCallback) = (_ => told += "play ", _ => told += "stop ");
        });
        game.Frame();
        director.Play();
        game.Frames(2);
        Assert.Equal("A", Seen);
        game.Frames(5);
        Assert.Equal("B", Seen);
        game.Frames(6);
        Assert.Equal((false, "play stop "), (director.IsPlaying, told));

        director.Play();
        game.Frame();
        director.Stop();
        game.Frames(10);
        Assert.Equal(("AB", "play stop play "), (Seen, told));
    }

    [Fact]
    public void AMaskCoversTheWholeScreenInEveryShape()
    {
        var root = game.Scene.Templates.Create("CoreUI");
        var page = new SceneObject("Page", CoreUI.Instance!.SafeArea!.Object);
        page.Add<RectTransform>().SetSize(new(300, 200));
        var mask = new SceneObject("Mask", page);
        mask.Add<InstructionMaskScaler>();
        foreach (var screen in new System.Numerics.Vector2[] { new(1280, 720), new(720, 1280) })
        {
            game.Stage.Interface.Screen = screen;
            game.Frames(2);
            var rect = (RectTransform)mask.Transform;
            Assert.True((rect.ToScreen(rect.Rect.Min) - default(System.Numerics.Vector2)).Length() < 2
                && (rect.ToScreen(rect.Rect.Max) - screen).Length() < 2);
        }
    }

    [Fact]
    public void AClipBringsAnObjectForAnotherTrackAndAnotherClipTakesItAway()
    {
        var actor = game.Scene.Templates.Get("scenes/goal");
        var timeline = Add<Timeline>(made =>
        {
            made.Length = 3;
            made.Tracks =
            [
                new() { Name = "cast" },
                new() { Name = "work", Clips =
                [
                    new SpawnerClip { At = 0, Length = 1, TrackName = "cast", TargetObject = actor },
                    new SpawnerClip { At = 2, Length = 1, TrackName = "cast", TargetObject = actor, Destroy = true },
                ] },
            ];
        });
        game.Frames(5);
        var seen = timeline.Track("cast")!.Bound!;
        game.Frames(10);
        Assert.Same(seen, timeline.Track("cast")!.Bound);
        game.Frames(10);
        Assert.True(seen.Destroyed);
    }

    static T Add<T>(Action<T> fill) where T : Component, new() => new SceneObject("Piece").Add(fill);
}
