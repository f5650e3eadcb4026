using System.Numerics;

namespace Vorsk.Client.Tests;

public sealed class ModelSlideTests : IDisposable
{
    readonly ClientFixture client = new();
    readonly ModelSlide row;

    public ModelSlideTests()
    {
        client.Stage.Interface.Screen = new(1000, 2000);
        var window = new SceneObject("Window", client.Stage.Canvas.Object);
        window.Add<Image>();
        row = window.Add<ModelSlide>(slide => slide.Moving = new SceneObject("Moving", window));
        row.EnableSlide(new(-4, 0, 0), 3);
    }

    public void Dispose() => client.Dispose();

    [Theory]
    [InlineData(200, 50, "next")]
    [InlineData(-200, 50, "previous")]
    // Too short, and too steep.
    [InlineData(150, 0, "")]
    [InlineData(200, -200, "")]
    public void ASwipeToTheSideAsksForAnotherHero(int right, int up, string expected)
    {
        string asked = "";
        row.NextWanted += () => asked += "next";
        row.PreviousWanted += () => asked += "previous";
        var start = new Vector2(500, 1000);
        client.Input.Press(0, start);
        client.Frame();
        client.Input.Release(0, start + new Vector2(right, up));
        client.Frames(3);
        Assert.Equal(expected, asked);
    }

    [Fact]
    public void TheRowGoesToItsPlaceAndNotBeyondItsEnds()
    {
        row.SwipeLeft();
        client.Frames(5);
        Assert.Equal(0, row.Moving.Transform.LocalPosition.X);
        for (int i = 0; i < 3; i++)
        {
            row.SwipeRight();
            client.Frame();
        }
        Assert.InRange(row.Moving.Transform.LocalPosition.X, -7.9f, -0.1f);
        client.Frames(50);
        Assert.Equal(-8, row.Moving.Transform.LocalPosition.X);
    }
}
