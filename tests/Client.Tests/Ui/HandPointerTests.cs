using System.Numerics;

namespace Vorsk.Client.Tests;

public sealed class HandPointerTests : IDisposable
{
    readonly ClientFixture client = new();
    readonly HandPointer hand;
    readonly RectTransform button;

    public HandPointerTests()
    {
        var canvas = client.Stage.Canvas.Object;
        button = client.Stage.Box("Button", 521, 1004, 200, 200).Rect;
        hand = new SceneObject("Hand", canvas).Add<HandPointer>(made => made.PlayOnStart = false);
        hand.Rect.SetSize(new(100, 100));
        client.Frame();
    }

    public void Dispose() => client.Dispose();

    [Fact]
    public void ACircleRunsOnceAroundItsControl()
    {
        hand.StartDragCircle(button, new(0, -300), duration: 1, loopCount: 1, pauseDuration: 0, clockwise: true, smooth: false);
        AssertAt(300, 0);
        client.Frame(0.25f);
        AssertAt(0, -300);
        client.Frame(0.25f);
        AssertAt(-300, 0);
    }

    [Fact]
    public void APressGoesHalfWayAndBackAndRestsBeforeTheNextOne()
    {
        hand.StartPress(button, new(0, -300), duration: 2, loopCount: -1, pauseDuration: 1);
        Play(quarters: 2);
        AssertAt(0, -150);
        Play(quarters: 2);
        AssertAt(0, 0);
        Play(quarters: 2);
        AssertAt(0, 0);
    }

    [Fact]
    public void AHandGoesWithWhatItPointsAt()
    {
        hand.StartPress(button, new(0, -300), duration: 1, loopCount: -1, pauseDuration: 0);
        Play(quarters: 1);
        button.AnchoredPosition += new Vector2(400, -300);
        Play(quarters: 1);
        AssertAt(0, -150);
    }

    [Theory]
    [InlineData(200, 0, -45), InlineData(120, 0, 45), InlineData(60, 40, 85)]
    public void ATapAtTheLowerRimStaysOnTheScreen(float height, float aside, float way)
    {
        // As when the window becomes lower meanwhile.
        hand.StartTap(button, duration: 1, pauseDuration: 0);
        button.AnchoredPosition += new Vector2(0, height - hand.Rect.ParentRect!.FromScreen(button.ScreenCentre()).Y
            + hand.Rect.ParentRect.Rect.Min.Y);
        Play(quarters: 2);
        AssertAt(aside, way);
    }

    void Play(int quarters)
    {
        for (int i = 0; i < quarters; i++) client.Frame(0.25f);
    }

    void AssertAt(float x, float y)
    {
        var away = hand.Rect.ParentRect!.FromScreen(hand.Rect.ToScreen(default))
            - hand.Rect.ParentRect.FromScreen(button.ScreenCentre());
        Assert.True(Vector2.Distance(away, new(x, y)) < 8, $"{away}");
    }
}
