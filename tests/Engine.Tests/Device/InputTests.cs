using System.Numerics;

namespace Vorsk.Engine.Tests;

public class InputTests
{
    readonly Input input = new();

    [Fact]
    public void ATapShorterThanAFrameBeginsAndEndsInTwoFrames()
    {
        input.Press(1, new(10, 10));
        input.Release(1, new(12, 10));
        input.Press(1, new(50, 50));
        Assert.Equal([TouchPhase.Began], Next());
        Assert.Equal([TouchPhase.Ended], Next());
        Assert.Equal([TouchPhase.Began], Next());
        Assert.Equal(new Vector2(50, 50), input.Touches[0].Position);
        Assert.Equal([TouchPhase.Stationary], Next());
    }

    [Fact]
    public void MovesOfAFrameAddUpForEachFinger()
    {
        input.Press(1, new(0, 0));
        input.Press(2, new(100, 0));
        Next();
        input.Move(1, new(5, 0));
        input.Move(1, new(9, 3));
        Assert.Equal([TouchPhase.Moved, TouchPhase.Stationary], Next());
        Assert.Equal(new Vector2(9, 3), input.Touches[0].Delta);
        Assert.Equal([TouchPhase.Stationary, TouchPhase.Stationary], Next());
        Assert.Equal(default, input.Touches[0].Delta);
    }

    [Fact]
    public void CountsQuickTapsAtOnePlace()
    {
        Tap(new(100, 100));
        Tap(new(104, 100));
        input.Press(1, new(100, 100));
        input.NextFrame(0.1f);
        Assert.Equal(3, input.Touches[0].Taps);
        input.Release(1, new(100, 100));
        for (int i = 0; i < 5; i++) input.NextFrame(0.1f);
        Tap(new(100, 100));
        Assert.Equal(1, input.Touches[0].Taps);
    }

    [Fact]
    public void LosingTheWindowEndsTouchesAndKeys()
    {
        input.Press(1, new(0, 0));
        input.PressKey(Key.W);
        Next();
        input.PressKey(Key.A);
        input.LetGo();
        Assert.Equal([TouchPhase.Canceled], Next());
        Assert.True(input.KeyUp(Key.W));
        Assert.False(input.KeyHeld(Key.W));
        Assert.False(input.KeyHeld(Key.A));
        Assert.Empty(Next());
    }

    [Fact]
    public void ATapCountsThoughTheWindowIsLeftInTheSameFrame()
    {
        input.Press(1, new(0, 0));
        input.Release(1, new(0, 0));
        input.Press(2, new(100, 0));
        input.LetGo();
        Assert.Equal([TouchPhase.Began, TouchPhase.Began], Next());
        Assert.Equal([TouchPhase.Ended, TouchPhase.Canceled], Next());
        Assert.Empty(Next());
    }

    [Fact]
    public void KeysTellDownHeldRepeatAndUpApart()
    {
        input.PressKey(Key.Space);
        Next();
        Assert.True(input.KeyDown(Key.Space) && input.KeyTyped(Key.Space) && input.KeyHeld(Key.Space));
        input.PressKey(Key.Space, repeated: true);
        Next();
        Assert.True(!input.KeyDown(Key.Space) && input.KeyTyped(Key.Space) && input.KeyHeld(Key.Space));
        input.ReleaseKey(Key.Space);
        Next();
        Assert.True(input.KeyUp(Key.Space) && !input.KeyHeld(Key.Space));
        input.PressKey(Key.Space);
        input.ReleaseKey(Key.Space);
        Next();
        Assert.True(input.KeyDown(Key.Space) && input.KeyUp(Key.Space) && !input.KeyHeld(Key.Space));
    }

    void Tap(Vector2 at)
    {
        input.Press(1, at);
        input.Release(1, at);
        input.NextFrame(0.1f);
        input.NextFrame(0.1f);
    }

    TouchPhase[] Next()
    {
        input.NextFrame(0.1f);
        return [.. input.Touches.Select(touch => touch.Phase)];
    }
}
