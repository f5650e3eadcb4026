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
}
