using SkiaSharp;

namespace Vorsk.Engine.Tests;

public class SceneViewsTests
{
    /// <summary>Each frame asks for another size while a card grows, and it must not be empty until it rests.</summary>
    [Fact]
    public void WhatGrowsShowsTheFirstPictureThatWasTaken()
    {
        using var surface = SKSurface.Create(new SKImageInfo(1, 1));
        using var picture = surface.Snapshot();
        var views = new SceneViews();
        var card = new SceneSprite("pictures/StoryCard", views);
        Assert.False(card.Prepare(100, 50));
        Assert.True(Take(0));
        Assert.False(card.Prepare(110, 55));
        Assert.Same(picture, card.Shown);
        Assert.False(Take(1));
        Assert.True(Take(2));
        Assert.True(card.Prepare(110, 55));

        bool Take(double now) => views.Take(now, (_, _, _) => picture);
    }

    /// <summary>The sun stays round while a window takes another shape.</summary>
    [Fact]
    public void APictureOfAnotherShapeIsCutInsteadOfStretched()
    {
        using var lying = SKSurface.Create(new SKImageInfo(40, 20));
        lying.Canvas.Clear(SKColors.Black);
        lying.Canvas.DrawRect(15, 5, 10, 10, new SKPaint { Color = SKColors.White });
        using var upright = new SKBitmap(20, 40);
        using var canvas = new SKCanvas(upright);
        using var drawing = new Drawing();
        drawing.Begin(canvas, SKMatrix.Identity, new(20, 40), 1);
        new SceneSprite("pictures/Home", new()) { Shown = lying.Snapshot() }.Draw(drawing, drawing.Bounds);
        // The white square is twice as large now, and as wide as the window.
        Assert.Equal(SKColors.White, upright.GetPixel(2, 20));
        Assert.Equal(SKColors.White, upright.GetPixel(10, 12));
        Assert.Equal(SKColors.Black, upright.GetPixel(10, 7));
    }
}
