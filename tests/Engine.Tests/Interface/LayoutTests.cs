using System.Numerics;

namespace Vorsk.Engine.Tests;

public sealed class LayoutTests : IDisposable
{
    readonly InterfaceFixture stage = new();

    public void Dispose() => stage.Dispose();

    [Theory]
    // left, right, width -> where the rectangle lies in a parent 1000 wide
    [InlineData(24f, 100f, null, 24, 876)]
    [InlineData(24f, null, 300f, 24, 300)]
    [InlineData(null, 24f, 300f, 676, 300)]
    [InlineData(null, null, 300f, 350, 300)]
    [InlineData(null, null, null, 0, 1000)]
    public void EdgesPlaceARectangleInItsParent(float? left, float? right, float? width, float x, float size)
    {
        var parent = stage.Box("Parent", 0, 0, 1000, 500);
        var rect = new SceneObject("Child", parent.Object).Add<RectTransform>();
        if (left is { } l) rect.FromLeft = l;
        if (right is { } r) rect.FromRight = r;
        if (width is { } given) rect.WidthRule = given;

        Assert.Equal(size, rect.Width);
        Assert.Equal(x, rect.LocalPosition.X + rect.Rect.X - parent.Rect.Rect.X, 0.01f);
    }

    [Fact]
    public void AnchorsFollowTheParentAndKeepTheOffsets()
    {
        var parent = stage.Box("Parent", 0, 0, 400, 200);
        var rect = new SceneObject("Child", parent.Object).Add<RectTransform>();
        (rect.AnchorMin, rect.AnchorMax) = (new(0.5f, 0), new(1, 1));
        (rect.OffsetMin, rect.OffsetMax) = (new(10, 20), new(-30, -40));
        Assert.Equal(new(160, 140), rect.Size);

        parent.Rect.SetSize(new(800, 200));
        Assert.Equal(new(360, 140), rect.Size);
        Assert.Equal((new Vector2(10, 20), new Vector2(-30, -40)), (rect.OffsetMin, rect.OffsetMax));

        // The window has half the design's size.
        float place = rect.Position.X;
        rect.AnchorMax = new(0.75f, 1);
        Assert.Equal(place - 50, rect.Position.X);
    }

    [Fact]
    public void ScreenPointsAndCornersAgreeOnATurnedAndScaledRectangle()
    {
        var rect = stage.Box("Box", 200, 400, 100, 50).Rect;
        rect.LocalEuler = new(0, 0, 90);
        rect.LocalScale = new(2, 2, 1);

        var upperRight = rect.ToScreen(rect.Rect.Max);
        // A quarter turn against the clock takes the upper right corner to the upper left; the window has half the design's size.
        Assert.Equal(0, (upperRight - new Vector2((250 - 50) / 2f, 1104 - (425 - 100) / 2f)).Length(), 0.01f);
        var back = rect.FromScreen(upperRight);
        Assert.Equal(rect.Rect.Max.X, back.X, 0.01f);
        Assert.Equal(rect.Rect.Max.Y, back.Y, 0.01f);
    }

    [Theory]
    // sizes of three children in a row 1000 wide with padding 50 and gap 20 -> their left edges
    [InlineData("100", "100", "100", Alignment.Start, 50, 170, 290)]
    [InlineData("100", "100", "100", Alignment.End, 610, 730, 850)]
    [InlineData("100", "100", "100", Alignment.Spread, 50, 450, 850)]
    [InlineData("100", "fill", "fill 3", Alignment.Center, 50, 170, 380)]
    public void ARowSharesItsWidth(string first, string second, string third, Alignment along, float a, float b, float c)
    {
        var row = stage.Box("Row", 0, 0, 1000, 200).Object.Add<RowLayout>();
        (row.Padding, row.Gap, row.Along) = (new(50, 0, 50, 0), 20, along);
        var children = new[] { first, second, third }.Select(size => Child(row.Object, size)).ToList();
        row.Rebuild();

        Assert.Equal([a, b, c], children.Select(r => MathF.Round(r.LocalPosition.X + r.Rect.X - row.Rect.Rect.X)));
        Assert.All(children, r => Assert.Equal(200, r.Height));
    }

    [Fact]
    public void ATextGivesWayWhereItsRowIsTooNarrow()
    {
        var row = stage.Box("Row", 0, 0, 300, 100).Object.Add<RowLayout>();
        Child(row.Object, "100");
        var text = new SceneObject("Text", row.Object).Add<Label>();
        text.Text = "More words than there is room for";
        row.Rebuild();
        Assert.Equal(200, text.Rect.Width, 0.1f);
    }

    [Fact]
    public void AColumnThatFitsItsContentGrowsWithIt()
    {
        var column = stage.Box("Column", 0, 0, 400, 0).Object.Add<ColumnLayout>();
        column.Rect.HeightRule = Extent.Fit;
        (column.Padding, column.Gap) = (new(0, 10, 0, 10), 5);
        for (int i = 0; i < 3; i++) stage.Box("Item", 0, 0, 400, 100, column.Object);
        column.Rebuild();
        Assert.Equal(330, column.Rect.Height);

        column.Object.Children[0].ActiveSelf = false;
        column.Rebuild();
        Assert.Equal(225, column.Rect.Height);
    }

    [Fact]
    public void AGridBreaksIntoAsManyColumnsAsFit()
    {
        var grid = stage.Box("Grid", 0, 0, 500, 500).Object.Add<GridLayout>();
        (grid.CellSize, grid.Gap) = (new(150, 80), new(20, 10));
        for (int i = 0; i < 4; i++) stage.Box("Cell", 0, 0, 1, 1, grid.Object);
        grid.Rebuild();

        var last = (RectTransform)grid.Object.Children[3].Transform;
        Assert.Equal((new Vector2(150, 80), new Vector2(0, -90)), (last.Size, last.AnchoredPosition + new Vector2(-75, 40)));
    }

    [Fact]
    public void ACanvasScalesTheDesignToAnyWindowAndItsChildrenFollow()
    {
        var stretched = new SceneObject("Page", stage.Canvas.Object).Add<RectTransform>();
        Assert.Equal(new(1242, 2208), stretched.Size);

        stage.Interface.Screen = new(1280, 720);
        Assert.Equal(720 / 1242f, stage.Canvas.Scale);
        Assert.Equal(2208, stretched.Width, 0.1f);

        stage.Canvas.Shape = DesignShape.Upright;
        stage.Interface.Screen = new(1920, 1104);
        Assert.Equal(new(3840, 2208), stretched.Size);
    }

    static RectTransform Child(SceneObject row, string width)
    {
        var rect = new SceneObject("Child", row).Add<RectTransform>();
        rect.WidthRule = Extent.Parse(width);
        return rect;
    }
}
