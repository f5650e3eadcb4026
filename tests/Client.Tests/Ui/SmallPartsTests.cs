using System.Numerics;
using net.tamrel.vorsk.schema;
using UI;

namespace Vorsk.Client.Tests;

/// <summary>The small parts of menus, as the gallery shows them, and the small helpers beside them.</summary>
public sealed class SmallPartsTests : IDisposable
{
    readonly ClientFixture game = new();

    public SmallPartsTests()
    {
        game.Scene.Load("gallery/SmallParts");
        game.Frames(3);
    }

    public void Dispose() => game.Dispose();

    T Part<T>(string name) where T : class => game.Scene.Find(name)!.Get<T>()!;

    [Theory]
    [InlineData(0.2f, 0)]
    [InlineData(0.3f, 0.5f)]
    [InlineData(0.9f, 1)]
    public void ADragOfTheMenuEndsAtTheNearestPage(float letGo, float page)
    {
        var pages = Part<ScrollView>("Menu");
        pages.NormalizedPosition = new(letGo, 1);
        Part<MainMenu>("Menu").OnEndDrag(null!);
        game.Frames(5);
        Assert.Equal(page, pages.NormalizedPosition.X, 0.001f);
    }

    [Fact]
    public void ContentGoesOntoItsPageIfThereIsOne()
    {
        var content = new SceneObject("Content of a page");
        foreach (int nowhere in new[] { -1, 3 }) Part<MainMenu>("Menu").AssignContentPage(content, nowhere);
        Assert.Null(content.Parent);
        Part<MainMenu>("Menu").AssignContentPage(content, 2);
        Assert.Same(Part<ScrollView>("Menu").Content!.Object.Children[2], content.Parent);
    }

    [Fact]
    public void AWideBarKeepsItsButtonsInTheMiddle()
    {
        var bar = Part<RectTransform>("TopBar");
        int extra = (int)((bar.Width - 900) / 2);
        Assert.True(extra > 0);
        Assert.Equal((extra, extra),
            ((int)bar.Object.Get<RowLayout>()!.Padding.Left, (int)bar.Object.Get<RowLayout>()!.Padding.Right));
    }

    [Fact]
    public void AChapterUnfoldsWhileTheOthersMakeRoom()
    {
        Part<Button>("Second").Click();
        game.Frames(4);
        Assert.Equal([0.8f, 1.08f, 0.8f], Sizes());
        Part<Button>("Second").Click();
        game.Frames(4);
        Assert.Equal([1, 1, 1], Sizes());
    }

    float[] Sizes() => [.. new[] { "First", "Second", "Third" }.Select(name =>
        MathF.Round(Part<RectTransform>(name).LocalScale.X, 3))];

    [Fact]
    public void AnOverlayLetsPressesThrough()
    {
        var shade = Part<RectTransform>("Shade");
        var middle = Part<RectTransform>("Under").ScreenCentre();
        game.Input.Press(0, middle);
        game.Frame();
        game.Input.Release(0, middle);
        game.Frame();
        Assert.True(Part<Toggle>("Under").IsOn);

        shade.Object.Get<PassClickEvents>()!.Destroy();
        shade.Object.Add<PassEventsFromOverlay>();
        game.Frame();
        game.Input.Press(0, middle);
        game.Frame();
        game.Input.Release(0, middle);
        game.Frame();
        Assert.False(Part<Toggle>("Under").IsOn);
    }

    [Fact]
    public void AnOverlayLetsDragsThrough()
    {
        var pages = Part<ScrollView>("Menu");
        pages.Content!.Object.Children[0].Add<PassEventsFromOverlay>();
        game.Frame();
        // Most of a page to the left.
        game.Input.Press(0, At(0.9f));
        foreach (float share in new[] { 0.8f, 0.1f })
        {
            game.Frame();
            game.Input.Move(0, At(share));
        }
        game.Frame();
        game.Input.Release(0, At(0.1f));
        game.Frames(10);
        Assert.Equal(0.5f, pages.NormalizedPosition.X, 0.001f);

        Vector2 At(float share)
        {
            var area = pages.Rect.Rect;
            return pages.Rect.ToScreen(area.Center with { X = area.X + area.Width * share });
        }
    }

    [Fact]
    public void ABarOfLevelsTellsWhatComesNext()
    {
        Assert.Equal([("3/10", false), ("10/10", true), ("MAX", false)], new[] { "Low", "Full", "Top" }.Select(name =>
            (game.Scene.Find($"{name}/Overlay")!.Get<Label>()!.Text,
                Part<ProgressBarItem>(name).LevelUpArrow!.Object.ActiveSelf)));
    }

    [Fact]
    public void AnythingOfTheStoryWaitsForItsStep()
    {
        var later = new SceneObject("Later").Add<HackMissionUnlock>(static part => part.ProgressionValue = 6);
        Assert.False(later.Object.ActiveSelf);
        SingleInstances.Get<Preferences>().Set(WorldProgressionPanel.Stored, 6);
        later.CheckUnlock();
        Assert.True(later.Object.ActiveSelf);
    }

    [Fact]
    public void ValuesOfAFileAreReadInAnyForm()
    {
        var data = new Dictionary<string, object?>
        {
            ["whole"] = 7L,
            ["text"] = "12",
            ["part"] = 1.5,
            ["none"] = null,
            ["list"] = new List<object?> { 1L, "2" },
        };
        Assert.Equal((7, 12L, 1.5, 0), (JSONHelper.GetInt32(data, "whole"), JSONHelper.GetInt64(data, "text"),
            JSONHelper.GetDouble(data, "part"), JSONHelper.GetInt32(data, "none")));
        Assert.Equal(("12", "", null),
            (JSONHelper.GetString(data, "text"), JSONHelper.GetString(data, "missing"), JSONHelper.GetString(data, "whole")));
        Assert.Equal((null, 7L, null), (JSONHelper.GetNullableInt32(data, "none"), JSONHelper.GetNullableInt64(data, "whole"),
            JSONHelper.GetNullableDouble(data, "missing")));
        Assert.Equal([1, 2], JSONHelper.GetInt32List(data, "list")!);
        Assert.Equal([null, "2"], JSONHelper.GetStringList(data, "list")!);
        Assert.Null(JSONHelper.GetInt32List(data, "missing"));
        Assert.Null(JSONHelper.GetInt32List(data, "none"));
        foreach (string key in (string[])["whole", "text"])
        {
            Assert.ThrowsAny<Exception>(() => JSONHelper.GetInt32List(data, key));
            Assert.ThrowsAny<Exception>(() => JSONHelper.GetStringList(data, key));
        }
    }

    [Fact]
    public void ChallengesThatLackTheLeastComeFirst()
    {
        ChallengeT[] challenges =
            [new() { Progress = 1, ProgressMax = 4 }, new() { Progress = 5 }, new() { Progress = 3, ProgressMax = 4 }];
        Assert.Equal([3, 1, 5], challenges.Order(new ProgressComparer()).Select(static one => (int)one.Progress));
    }
}
