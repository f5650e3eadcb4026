using System.Numerics;

namespace Vorsk.Engine.Tests;

public sealed class ControlTests : IDisposable
{
    readonly InterfaceFixture stage = new();

    public void Dispose() => stage.Dispose();

    [Fact]
    public void ADraggedListFollowsTheFingerUpToItsEnds()
    {
        var (scroll, content) = List(1000);
        Assert.Equal(1, scroll.NormalizedPosition.Y);

        scroll.Inertia = false;
        stage.Touch((100, 350), (100, 300), (100, 250));
        Assert.Equal(100, Offset(content), 0.01f);
        stage.Touch((100, 390), (100, 300), (100, -2000));
        Assert.Equal(600, Offset(content), 0.01f);
        Assert.Equal(0, scroll.NormalizedPosition.Y, 0.001f);
        scroll.NormalizedPosition = new(0, 0.5f);
        Assert.Equal(300, Offset(content), 0.01f);
    }

    [Fact]
    public void AThrownListRunsOnAndComesToRest()
    {
        var (_, content) = List(10000);
        stage.Touch((100, 390), (100, 300), (100, 200), (100, 100));
        float left = Offset(content);
        for (int i = 0; i < 10; i++) stage.Frame();
        float later = Offset(content);
        Assert.True(later > left + 100);

        for (int i = 0; i < 300; i++) stage.Frame();
        float end = Offset(content);
        stage.Frame();
        Assert.Equal(end, Offset(content));
        Assert.True(end < 10000);
    }

    [Fact]
    public void AThrownListComesAsFarInOneLongFrame()
    {
        var (scroll, content) = List(10000);
        scroll.Speed = new(0, 1000);
        stage.Frame(1);
        float atOnce = Offset(content);
        (scroll.NormalizedPosition, scroll.Speed) = (Vector2.One, new(0, 1000));
        for (int i = 0; i < 60; i++) stage.Frame(1 / 60f);
        Assert.Equal(Offset(content), atOnce, 1f);
    }

    /// <summary>A short swipe is over there within a frame or two.</summary>
    [Theory]
    [InlineData(240)]
    [InlineData(60)]
    [InlineData(15)]
    public void ASwipeMovesAListAsFarOnASlowMachine(int framesPerSecond)
    {
        const float swipeSeconds = 0.1f, pixels = 150;
        var (_, content) = List(10000);
        float frame = 1f / framesPerSecond, share = 0;
        stage.Input.Press(0, new(50, 930));
        stage.Frame(frame);
        for (float time = frame; share < 1; time += frame)
        {
            share = Math.Min(time / swipeSeconds, 1);
            var finger = new Vector2(50, 930 + pixels * share);
            if (share < 1) stage.Input.Move(0, finger);
            else stage.Input.Release(0, finger);
            stage.Frame(frame);
        }
        Assert.InRange(Offset(content), 275, 300);
        for (float time = 0; time < 4; time += frame) stage.Frame(frame);
        Assert.InRange(Offset(content), 1100, 1500);
    }

    [Fact]
    public void AListFollowsOneFingerWhateverAnotherDoes()
    {
        var (_, content) = List(1000);
        stage.Input.Press(1, new(50, 930));
        stage.Input.Press(2, new(50, 1080));
        stage.Frame();
        stage.Input.Move(1, new(50, 950));
        stage.Frame();
        stage.Input.Move(2, new(50, 1100));
        stage.Frame();
        stage.Input.Move(1, new(50, 960));
        stage.Frame();
        stage.Input.Release(2, new(50, 1100));
        stage.Frame();
        stage.Input.Move(1, new(50, 970));
        stage.Frame();
        Assert.Equal(80, Offset(content), 0.01f);
    }

    [Fact]
    public void ShortContentStaysAtTheTopWhenItShrinks()
    {
        var (scroll, content) = List(1000);
        scroll.NormalizedPosition = default;
        content.SetSize(new(400, 100));
        stage.Frame();
        Assert.Equal(0, Offset(content), 0.01f);
    }

    [Fact]
    public void WhatCannotBeUsedLooksSoFromItsFirstPicture()
    {
        var play = stage.Box("Play", 0, 0, 300, 100);
        play.Object.Add<Button>(button => (button.Interactable, button.OffSprite) = (false, new Sunrays()));
        play.Object.ActiveSelf = false;
        stage.Frame();
        play.Object.ActiveSelf = true;
        Assert.IsType<Sunrays>(play.Override);
    }

    [Fact]
    public void OneToggleOfAGroupIsOn()
    {
        var group = stage.Box("Tabs", 0, 0, 900, 100).Object.Add<ToggleGroup>();
        var tabs = Enumerable.Range(0, 3)
            .Select(i => stage.Box("Tab", i * 300, 0, 300, 100, group.Object).Object.Add<Toggle>()).ToList();
        var changes = new List<(int, bool)>();
        for (int i = 0; i < 3; i++)
        {
            int tab = i;
            tabs[i].Changed += on => changes.Add((tab, on));
        }

        stage.Touch((50, 50));
        stage.Touch((350, 50));
        stage.Touch((350, 50));
        Assert.Equal([(0, true), (0, false), (1, true)], changes);
        Assert.Same(tabs[1], group.Chosen);
    }

    [Fact]
    public void ASliderTakesTheValueUnderTheFinger()
    {
        var slider = stage.Box("Slider", 100, 0, 400, 50).Object.Add<Slider>();
        (slider.Min, slider.Max, slider.Whole) = (0, 10, true);
        stage.Touch((300, 25), (430, 25));
        Assert.Equal(8, slider.Value);
        stage.Touch((430, 25), (5000, 25));
        Assert.Equal(10, slider.Value);
        // A bar of progress follows no finger.
        slider.Interactable = false;
        stage.Touch((300, 25), (430, 25));
        Assert.Equal(10, slider.Value);
    }

    /// <summary>It stood half a pixel beside its page for good, whose ground showed through at the edge.</summary>
    [Fact]
    public void AListThatScrollsWhileItsPageSlidesInStandsWithThePage()
    {
        var (view, content) = List(height: 1000);
        view.Rect.Shift = new(80.4f, 0);
        view.NormalizedPosition = new(0, 0.5f);
        view.Rect.Shift = default;
        Assert.Equal(view.Rect.Position.X, content.Position.X, 3);
    }

    /// <summary>Lying, there is room for more columns, and the rows are fewer.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(0.4f)]
    [InlineData(1)]
    public void TheMiddleOfWhatIsSeenInAListIsSeenInATurnedWindowToo(float scrolled)
    {
        var view = stage.Box("View", 0, 0, 0, 400).Object.Add<ScrollView>();
        view.Rect.WidthRule = default;
        var content = new SceneObject("Content", view.Object).Add<ColumnLayout>();
        (content.Rect.FromTop, content.Rect.HeightRule) = (0, Extent.Fit);
        view.Content = content.Rect;
        stage.Box("Heading", 0, 0, 300, 100, content.Object);
        var grid = new SceneObject("Grid", content.Object).Add<GridLayout>();
        (grid.CellSize, grid.Rect.HeightRule) = (new(300, 200), Extent.Fit);
        var tiles = Enumerable.Range(0, 40).Select(i => stage.Box($"{i}", 0, 0, 300, 200, grid.Object).Rect).ToList();
        Turn(new(621, 1104));
        view.NormalizedPosition = new(0, 1 - scrolled);
        stage.Frame();
        var (middle, place) = (tiles.MinBy(tile => Math.Abs(Height(tile)))!, Offset(content.Rect));
        Turn(new(1104, 621));
        Assert.InRange(Height(middle), -200, 200);
        Turn(new(621, 1104));
        Assert.Equal(place, Offset(content.Rect), 1);

        float Height(RectTransform tile) => view.Rect.FromScreen(tile.ToScreen(tile.Rect.Center)).Y - view.Rect.Rect.Center.Y;

        void Turn(Vector2 window)
        {
            stage.Interface.Screen = window;
            stage.Frame();
            stage.Draw();
        }
    }

    [Fact]
    public void ATextFieldTakesTypedTextAtItsCaretAndKeepsItsLimit()
    {
        var field = Field();
        string? finished = null;
        field.Finished += text => finished = text;

        Type("abc");
        Assert.Equal("", field.Text);
        stage.Touch((50, 50));
        Type("a\u0301bc");
        Press(Key.Home);
        Press(Key.Right);
        Press(Key.Backspace);
        Assert.Equal("bc", field.Text);
        Type("defgh");
        Assert.Equal("defbc", field.Text);
        Press(Key.Backspace);
        Type("o\u0301");
        Assert.Equal("debc", field.Text);
        Type("f");

        // An input method for Vietnamese takes a word back and types it anew between two frames.
        Press(Key.End);
        for (int i = 0; i < 3; i++) stage.Input.PressKey(Key.Backspace);
        Type("\u1ebft");
        Assert.Equal("de\u1ebft", field.Text);

        // Only the tone of a Thai syllable.
        field.Text = "\u0e17\u0e35\u0e48";
        Press(Key.Backspace);
        Assert.Equal("\u0e17\u0e35", field.Text);

        foreach (string typed in new[] { "xyz", "defbc" })
        {
            Command(Key.A);
            Type(typed);
            Assert.Equal(typed, field.Text);
        }
        Press(Key.Home);
        for (int i = 0; i < 3; i++) Press(Key.Right);

        stage.Input.Compose("ni");
        stage.Frame();
        Assert.Equal(("defbc", "defnibc"), (field.Text, field.Label!.Text));
        stage.Input.Compose("");
        stage.Frame();
        Press(Key.Enter);
        Assert.Equal("defbc", finished);
        Assert.False(field.Focused);
    }

    [Fact]
    public void WhatIsPastedGoesTheWayOfWhatIsTyped()
    {
        string? copied = "ab\r\nc\td\U0001F600e";
        (stage.Input.Copied, stage.Input.Copy) = (() => copied, text => copied = text);
        var field = Field();
        stage.Touch((50, 50));
        Command(Key.V);
        Assert.Equal("abcd", field.Text);

        // As with a picture.
        copied = null;
        Command(Key.A);
        Command(Key.V);
        Command(Key.X);
        Assert.Equal(("", "abcd"), (field.Text, copied));

        field.Hidden = true;
        Type("12345");
        Command(Key.A);
        Command(Key.C);
        Command(Key.V);
        Assert.Equal("abcd", field.Text);

        // AltGr types an @ in Prague.
        field.Text = "k";
        stage.Input.PressKey(Key.RightAlt);
        Command(Key.V);
        Type("@");
        Assert.Equal("k@", field.Text);
    }

    [Fact]
    public void WhatIsTypedWithinAFrameTakesEffectInItsOrder()
    {
        var field = Field();
        stage.Touch((50, 50));
        stage.Input.Type("x");
        foreach (var key in new[] { Key.LeftControl, Key.A }) stage.Input.PressKey(key);
        foreach (var key in new[] { Key.LeftControl, Key.A }) stage.Input.ReleaseKey(key);
        stage.Input.Type("ab");
        stage.Input.PressKey(Key.Enter);
        Type("c");
        Assert.Equal(("ab", false), (field.Text, field.Focused));
    }

    [Fact]
    public void AnInputMethodHasTheKeysAndItsWordStaysWhereItStood()
    {
        var (field, next) = (Field(), Field(top: 200));
        stage.Touch((50, 50));
        Type("a");
        int start = stage.Input.TextArea!.Value.Left;
        stage.Input.Compose("ni");
        Press(Key.Escape);
        Press(Key.Enter);
        Assert.False(stage.Input.KeyUp(Key.Escape));
        Assert.Equal(("a", "ani", true), (field.Text, field.Label!.Text, field.Focused));
        Assert.InRange(start, 1, 199);

        stage.Input.LetGo();
        stage.Frame();
        stage.Input.ReleaseKey(Key.W);
        stage.Input.PressKey(Key.W);
        stage.Input.Compose("ma");
        stage.Frame();
        stage.Touch((50, 250));
        Assert.Equal(("anima", "", false), (field.Text, next.Label!.Text, stage.Input.KeyHeld(Key.W)));
    }

    /// <summary>With room for five letters.</summary>
    TextField Field(float top = 0)
    {
        var field = stage.Box("Field", 0, top, 400, 100).Object.Add<TextField>();
        field.Label = new SceneObject("Text", field.Object).Add<Label>();
        field.MaxLength = 5;
        return field;
    }

    void Type(string text)
    {
        stage.Input.Type(text);
        stage.Frame();
    }

    void Command(Key letter)
    {
        stage.Input.PressKey(Key.LeftControl);
        Press(letter);
        stage.Input.ReleaseKey(Key.LeftControl);
    }

    void Press(Key key)
    {
        stage.Input.PressKey(key);
        stage.Frame();
        stage.Input.ReleaseKey(key);
        stage.Frame();
    }

    /// <summary>A view 400 units high over taller content.</summary>
    (ScrollView, RectTransform) List(float height)
    {
        var view = stage.Box("View", 0, 0, 400, 400).Object.Add<ScrollView>();
        view.Content = stage.Box("Content", 0, 0, 400, height, view.Object).Rect;
        stage.Frame();
        return (view, view.Content);
    }

    /// <summary>How far the content has gone up.</summary>
    static float Offset(RectTransform content) => content.AnchoredPosition.Y + content.Height / 2;
}
