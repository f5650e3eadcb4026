using SkiaSharp;

namespace Vorsk.Engine.Tests;

public sealed class DrawingTests : IDisposable
{
    static readonly Shape Square = new() { Fill = Fill.Parse("#FFFFFF") };
    readonly InterfaceFixture stage = new();

    public void Dispose() => stage.Dispose();

    [Fact]
    public void AFrameIsDrawnOnlyWhenSomethingChanged()
    {
        var box = Box("Box", 100, 100, Color.White);
        Assert.True(stage.Draw());
        Assert.False(stage.Draw());

        box.Color = new(1, 0, 0);
        Assert.True(stage.Draw());
        Assert.Equal(SKColors.Red, stage.Pixel(75, 75));
        box.Rect.AnchoredPosition += new System.Numerics.Vector2(200, 0);
        Assert.True(stage.Draw());
        Assert.Equal((SKColors.Black, SKColors.Red), (stage.Pixel(75, 75), stage.Pixel(175, 75)));
        box.Object.ActiveSelf = false;
        Assert.True(stage.Draw());
        Assert.Equal(SKColors.Black, stage.Pixel(175, 75));
        Assert.False(stage.Draw());
    }

    [Fact]
    public void TheWindowKeepsItsPictureForSomeFramesButNotOneOfAnotherSize()
    {
        var box = Box("Box", 100, 100, Color.White);
        stage.Draw();
        box.Color = new(1, 0, 0);
        stage.Interface.UnseenFrames = 2;
        // As when a picture that a page waits for was taken meanwhile.
        stage.Interface.Invalidate();
        Assert.Equal((false, false, SKColors.White), (stage.Draw(), stage.Draw(), stage.Pixel(75, 75)));
        Assert.Equal((true, SKColors.Red), (stage.Draw(), stage.Pixel(75, 75)));
        stage.Interface.UnseenFrames = 2;
        stage.Interface.Screen = new(600, 1104);
        Assert.True(stage.Draw());
        (stage.Interface.Screen, stage.Interface.UnseenFrames) = (new(621, 1104), 2);
        Assert.True(stage.Draw());
    }

    [Fact]
    public void ThePictureThatMakesOldOnesGoCanBeShownItself()
    {
        using var pictures = new PictureCache();
        // Of these the cache holds about forty.
        for (int side = 600; side < 660; side++) Assert.NotEqual(0, pictures.Get(Square, side, side, 1).Image.Handle);
    }

    [Fact]
    public void WhatComesToTheFrontIsDrawnOverTheRest()
    {
        var red = Box("Red", 100, 100, new(1, 0, 0));
        Box("Green", 150, 100, new(0, 1, 0));
        stage.Draw();
        Assert.Equal(new SKColor(0, 255, 0), stage.Pixel(90, 75));
        red.Object.MoveToFront();
        Assert.True(stage.Draw());
        Assert.Equal(SKColors.Red, stage.Pixel(90, 75));
    }

    [Fact]
    public void AGroupFadesAsOnePictureAndAMaskCutsItsCorners()
    {
        var group = Box("Group", 100, 100, new(1, 0, 0));
        Box("Over", 0, 0, new(0, 0, 1), group.Object);
        group.Object.Add<CanvasGroup>().Alpha = 0.5f;
        stage.Draw();
        // Nothing of the red shows through the blue.
        Assert.Equal(new SKColor(0, 0, 128), stage.Pixel(75, 75));

        group.Object.Get<CanvasGroup>()!.Alpha = 1;
        group.Object.Add<Mask>().Radius = new(50);
        stage.Draw();
        Assert.Equal((SKColors.Blue, SKColors.Red), (stage.Pixel(75, 75), stage.Pixel(51, 51)));
    }

    [Fact]
    public void OverAWorldThatIsNewInEveryFrameTheInterfaceStays()
    {
        var box = Box("Box", 100, 100, new(1, 0, 0, 0.5f));
        foreach (var (world,
            seen) in new[] { (SKColors.Blue, new SKColor(128, 0, 127)), (SKColors.Black, new SKColor(128, 0, 0)) })
        {
            stage.DrawOver(world);
            Assert.Equal((world, seen), (stage.Pixel(45, 45), stage.Pixel(75, 75)));
        }
        box.Rect.AnchoredPosition += new System.Numerics.Vector2(200, 0);
        stage.DrawOver(SKColors.Blue);
        Assert.Equal((SKColors.Blue, new SKColor(128, 0, 127)), (stage.Pixel(75, 75), stage.Pixel(175, 75)));

        Assert.True(stage.Draw());
        Assert.Equal((SKColors.Black, new SKColor(128, 0, 0)), (stage.Pixel(75, 75), stage.Pixel(175, 75)));
    }

    [Theory]
    [InlineData(FillMethod.Right, 0.25f, 60, 75, true)]
    [InlineData(FillMethod.Right, 0.25f, 80, 75, false)]
    [InlineData(FillMethod.Up, 0.25f, 75, 90, true)]
    [InlineData(FillMethod.Clockwise, 0.25f, 90, 60, true)]
    [InlineData(FillMethod.Clockwise, 0.25f, 60, 60, false)]
    [InlineData(FillMethod.CounterClockwise, 0.25f, 60, 60, true)]
    public void AnImageShowsAsMuchAsItsAmount(FillMethod method, float amount, int x, int y, bool seen)
    {
        var box = Box("Box", 100, 100, Color.White);
        (box.FillMethod, box.FillAmount) = (method, amount);
        stage.Draw();
        Assert.Equal(seen ? SKColors.White : SKColors.Black, stage.Pixel(x, y));
    }

    Image Box(string name, float left, float top, Color color, SceneObject? parent = null)
    {
        var box = stage.Box(name, left, top, 100, 100, parent);
        (box.Sprite, box.Color) = (Square, color);
        return box;
    }
}
