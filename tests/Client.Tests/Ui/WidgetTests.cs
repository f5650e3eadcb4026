
namespace Vorsk.Client.Tests;

public sealed class WidgetTests : IDisposable
{
    readonly ClientFixture game = new();

    public WidgetTests() => LocalizationManager.Instance.Initialize(SystemLanguage.English);

    public void Dispose() => game.Dispose();

    [Fact]
    public void ABarShowsWhatFitsAndItsTextWhatWasSet()
    {
        var (bar, fill, text) = MakeBar<ProgressBarWithOverlayText>();
        bar.Value = 12;
        Assert.Equal(("12/10", 200), (text.Text, fill.Rect.Width));
        bar.Value = -3;
        Assert.Equal(("-3/10", 0), (text.Text, fill.Rect.Width));
        bar.Value = 8;
        bar.MaxValue = 5;
        bar.MaxValue = 0;
        Assert.Equal(("5/5", 5, 200), (text.Text, bar.Value, fill.Rect.Width));
    }

    [Fact]
    public void ALoadingBarCreepsButNeverReachesTheNextTask()
    {
        var (bar, _, text) = MakeBar<GameLoadingProgressBar>();
        bar.Step = 5;
        var flow = new ProgressBarFlow(bar, 3);
        flow.Start(game.Host);
        game.Frames(10);
        Assert.Equal((4, 15, " 26 / 100"), (bar.Value, bar.MaxValue, text.Text));
        flow.UpdateValue(1);
        game.Frame();
        Assert.Equal(6, bar.Value);
        flow.UpdateValue(3);
        game.Frames(2);
        Assert.Equal((15, false), (bar.Value, flow.IsFlowRunning));
    }

    [Theory]
    [InlineData(90061000, true, "01h 01m 01s")]
    [InlineData(5999, true, "00h 00m 05s")]
    [InlineData(3700000, false, "01h 01m")]
    public void ACountDownShowsHoursWithinTheDay(long milliseconds, bool seconds, string text)
    {
        var clock = new ManualClock();
        ServerClock.Instance.Source = clock;
        int ends = 0;
        var count = new SceneObject("Count", game.Stage.Canvas.Object).Add<UITimeCountDown>();
        count.StartCountDown(clock.Millis + milliseconds, seconds, () => ends++);
        Assert.Equal(text, count.Get<Label>()!.Text);
        count.StartCountDown(clock.Millis + 1000, showSeconds: true, () => ends++);
        clock.Advance(1);
        game.Frames(2);
        Assert.Equal(("00h 00m 00s", 1), (count.Get<Label>()!.Text, ends));
    }

    [Fact]
    public void AListUsesItsItemsAgainAndHidesThoseWithoutAnEntry()
    {
        var list = game.Scene.Templates.Create("gallery/Lists").GetInChildren<UIListHandler>()!;
        Assert.Equal("1", Update(null, 1));
        Assert.Equal("0 1 2 3 4", Update(0, 1, 2, 3, 4));
        Assert.Equal("0 2", Update(0, null, 2));
        Assert.Equal("0 1 2 3 4 5", Update(0, 1, 2, 3, 4, 5));
        Assert.Equal("", Update());
        list.ParentObject.Children[0].Destroy();
        game.Frame();
        Assert.Equal("1 2 3 4 5 6", Update(1, 2, 3, 4, 5, 6));

        string Update(params long?[] entries)
        {
            list.UpdateData(entries);
            return string.Join(' ',
                list.ParentObject.Children.Where(item => item.ActiveSelf).Select(item => item.Get<SampleTile>()!.Entry));
        }
    }

    [Fact]
    public void ARestIsSplitIntoItsUnits()
    {
        var rest = new StCooldownData(0, 0, 1, 1, 1, 2);
        rest.Deduct(0.5f);
        Assert.Equal("year: 0 month: 0 day: 1 hour: 1 minute: 1 second: 1 total seconds: 90061.5", rest.ToString());
        rest.Deduct(100000);
        Assert.Equal(StCooldownData.Zero, rest);
    }

    [Fact]
    public void ASheetImageFollowsItsNames()
    {
        Sprite one = game.Scene.Templates.Load<Sprite>("panel"), other = game.Scene.Templates.Load<Sprite>("row");
        UITextureManager.Instance.Add("commonui", new()
        {
            Sprites = [new() { Name = "btn_02", Sprite = one }, new() { Name = "btn_02_yellow", Sprite = other }],
        });
        var image = new SceneObject("Image", game.Stage.Canvas.Object).Add<SpriteSheetImage>(made => made.SetShopButton(4));
        Assert.Same(one, image.Sprite);
        image.SetShopButton(3);
        game.Frame();
        Assert.Same(other, image.Sprite);

        image.Sprite = one;
        game.Frame();
        Assert.Same(one, image.Sprite);
        image.ForceUpdate();
        Assert.Same(other, image.Sprite);

        image.SetItemSprite("500011");
        Assert.True(image.IsSame(new("ItemSprite", "500011")));
        Assert.False(image.IsSame(new("ItemSprite", "500012")));
    }

    [Fact]
    public void ARowThatShowsSomethingElseNeverHasItsFormerPicture()
    {
        AssetBundleManager.Instance.Init(new());
        var sprites = Interface.Current.Sprites;
        var portrait = game.Scene.Templates.Load<Sprite>("panel");
        (sprites.HasPortrait, sprites.Portraits) = (static _ => false, _ => portrait);
        var textures = UITextureManager.Instance;
        Image[] rows = [Row(), Row()];
        foreach (string skill in (string[])["10121", "10131"])
        {
            foreach (var row in rows) textures.SetSkillSprite(row, skill);
            Assert.All(rows, row => Assert.Same(game.Scene.Templates.Load<IconAsset>($"skill_{skill}").Sprite, row.Sprite));
        }

        // One portrait is taken in a frame.
        foreach (var row in rows) textures.SetHeroSprite(row, "101");
        Assert.Equal([portrait, null], rows.Select(static row => row.Sprite));
        game.Frames(2);
        Assert.All(rows, row => Assert.Same(portrait, row.Sprite));

        Image Row() => new SceneObject("Row", game.Stage.Canvas.Object).Add<Image>();
    }

    [Fact]
    public void ACanvasIsDrawnAboveTheOneItLiesIn()
    {
        game.Stage.Canvas.Order = 5;
        var inner = new SceneObject("Inner", game.Stage.Canvas.Object);
        var canvas = inner.Add<Canvas>();
        inner.Add<UICanvasOverrideOrderFromParent>(made => made.OffsetForOverride = 2);
        game.Frame();
        Assert.Equal(7, canvas.Order);
    }

    [Fact]
    public void APieceOfInterfaceCanBePutWhereAnotherStands()
    {
        var first = game.Stage.Box("First", 100, 200, 300, 50).Rect;
        var second = game.Stage.Box("Second", 700, 900, 40, 40).Rect;
        Assert.Equal(new(50, 125, 150, -25), first.GetScreenRect());
        second.AnchoredPosition = RectLayoutExtension.ToAnchoredPositionBasedRect(first, second);
        Assert.Equal(first.Position, second.Position);
    }

    [Fact]
    public void OnlyLooksWithAGlowStartFromTheFullTemplate()
    {
        var font = new FontAssetData { SDFMaterial = new() { OutlineOn = true, OutlineWidth = 0.5f } };
        var looks = new FontAssetMaterialData { GlowEnabled = true, GlowColor = Color.White, GlowOuter = 0.25f, GlowPower = 1 };
        var label = new SceneObject("Text", game.Stage.Canvas.Object).Add<Label>(made => made.Size = 40);
        looks.CreateMaterial(font).ApplyTo(label);
        Assert.Equal((20, 10), (label.Style.Outline, label.Style.Glow));

        looks.GlowEnabled = false;
        looks.CreateMaterial(font).ApplyTo(label);
        Assert.Equal((0, 0), (label.Style.Outline, label.Style.Glow));
        Assert.False(font.SDFMaterial.GlowOn);
    }

    (T, Image, Label) MakeBar<T>() where T : ProgressBarWithOverlayText, new()
    {
        var area = game.Stage.Box("Area", 0, 0, 200, 20);
        var fill = game.Stage.Box("Fill", 0, 0, 0, 20, area.Object);
        var text = new SceneObject("Text", area.Object).Add<Label>();
        return (area.Object.Add<T>(bar => (bar.FillArea, bar.Fill, bar.OverlayText) = (area.Rect, fill, text)), fill, text);
    }
}
