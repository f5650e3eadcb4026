using System.Numerics;

namespace Vorsk.Engine.Tests;

public sealed class PageTests : IDisposable
{
    readonly InterfaceFixture stage = new();

    public void Dispose() => stage.Dispose();

    [Fact]
    public void APageOfWidgetsGivesEveryTextItsRoomAndIsDrawnOnce()
    {
        var page = stage.Templates.Get("Panel").Create(stage.Canvas.Object);
        page.Add<RowLayout>();
        foreach (string widget in (string[])["Button", "SmallButton", "Tabs", "Chip", "Bar", "SliderBar",
            "Check", "Field", "Skill", "SectionHead"])
            stage.Templates.Get(widget).Create(page);
        var texts = new List<Label>();
        page.GetAll(texts, inactive: true);
        foreach (var text in texts) text.Text = "Some words";
        stage.Frame();
        Assert.True(stage.Draw());
        Assert.False(stage.Draw());
        Assert.All(texts, text => Assert.True(text.TextSize.Width <= text.Rect.Width + 1,
            $"'{text.Text}' is too wide in {text.Object.Path}"));
    }

    [Fact]
    public void ACopiedWidgetStandsAndWorksLikeTheFirst()
    {
        var first = stage.Templates.Get("Button").Create(stage.Canvas.Object, made =>
        {
            var rect = (RectTransform)made.Transform;
            (rect.FromLeft, rect.FromTop, rect.WidthRule) = (100, 200, 400);
        });
        var copy = first.Clone(stage.Canvas.Object);
        stage.Draw();

        var (one, other) = ((RectTransform)first.Transform, (RectTransform)copy.Transform);
        Assert.Equal((one.Size, one.AnchoredPosition), (other.Size, other.AnchoredPosition));
        Assert.Equal(one.LocalPosition, other.LocalPosition);
        int clicks = 0;
        copy.Get<Button>()!.Clicked += () => clicks++;
        stage.Touch((300, 250));
        Assert.Equal(1, clicks);
    }

    [Fact]
    public void ATextWrittenAsAKeyFollowsTheLanguage()
    {
        stage.Interface.Translate = key => key + " in English";
        using var folder = new TemplateFolder()
            .Write("Labels.xml", """<Area><Text id="Key" text="#CANCEL"/><Text id="Plain"/></Area>""");
        var labels = folder.Templates.Create("Labels", stage.Canvas.Object);
        Label key = labels.Find("Key")!.Get<Label>()!, plain = labels.Find("Plain")!.Get<Label>()!;
        plain.Text = "#1 of all players";
        Assert.Equal("#CANCEL in English", key.Text);

        var copy = labels.Clone(stage.Canvas.Object);
        Assert.Equal("#1 of all players", copy.Find("Plain")!.Get<Label>()!.Text);
        stage.Interface.Translate = key => key + " in French";
        Assert.Equal("#CANCEL in French", copy.Find("Key")!.Get<Label>()!.Text);
        Assert.Equal(("#CANCEL in French", "#1 of all players"), (key.Text, plain.Text));
    }

    [Fact]
    public void ACanvasInTheWorldIsDrawnAndHitWhereItsCameraSeesIt()
    {
        stage.Canvas.Mode = CanvasMode.World;
        stage.Canvas.Camera = new Lens();
        (stage.Canvas.Rect.SizeDelta, stage.Canvas.Rect.LocalScale) = (new(200), new(0.01f));
        stage.Canvas.Rect.LocalPosition = new(1, 0, 4);
        var box = new SceneObject("Box", stage.Canvas.Object).Add<Image>();

        // Two units wide, four away: a quarter of the view to each side of a point a quarter to the right.
        Assert.Equal(new Vector2(621 * 0.625f, 552), box.Rect.ToScreen(default));
        Assert.True(stage.Interface.Pointers.IsOver(new(621 * 0.74f, 552)));
        Assert.False(stage.Interface.Pointers.IsOver(new(621 * 0.76f, 552)));
    }

    sealed class Lens : ICanvasCamera
    {
        public Matrix4x4 ViewProjection => new(1, 0, 0, 0, 0, 1, 0, 0, 0, 0, 0, 1, 0, 0, 0, 0);
    }
}
