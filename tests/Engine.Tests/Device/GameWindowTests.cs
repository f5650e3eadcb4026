using SDL;
using Silk.NET.OpenGL;
using SkiaSharp;

namespace Vorsk.Engine.Tests;

[Collection("Window")]
public class GameWindowTests(OffscreenWindow screen)
{
    [Fact]
    public void ShowsFlatDrawingOver3DAndKeepsItForTheNextFrame() => screen.Run(window =>
    {
        window.Begin3D();
        window.Gl.ClearColor(0, 0, 1, 1);
        window.Gl.Clear(ClearBufferMask.ColorBufferBit);
        using (var paint = new SKPaint { Color = SKColors.Red }) window.BeginCanvas().DrawRect(0, 0, 100, 50, paint);
        window.Present();

        using (var paint = new SKPaint { Color = SKColors.Lime }) window.BeginCanvas().DrawRect(200, 0, 100, 50, paint);
        window.Present();

        using var picture = window.Capture();
        Assert.Equal(SKColors.Red, picture.GetPixel(50, 25));
        Assert.Equal(SKColors.Lime, picture.GetPixel(250, 25));
        Assert.Equal(SKColors.Blue, picture.GetPixel(50, 300));
    });

    [Fact]
    public void HandsOnWhatTheSystemReports() => screen.Run(window =>
    {
        Push(new() { button = new() { type = SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN, button = 1, x = 30, y = 40 } });
        Push(new() { key = new() { type = SDL_EventType.SDL_EVENT_KEY_DOWN, scancode = SDL_Scancode.SDL_SCANCODE_ESCAPE } });
        Push(new()
        {
            tfinger = new() { type = SDL_EventType.SDL_EVENT_FINGER_DOWN, fingerID = (SDL_FingerID)90210, x = 0.5f, y = 0.5f },
        });
        window.Poll(0.1f);
        Assert.True(window.Input.KeyDown(Key.Escape));
        Assert.Equal([new(30, 320), new(320, 180)], window.Input.Touches.Select(touch => touch.Position));

        Push(new() { window = new() { type = SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST } });
        Push(new() { tfinger = new() { type = SDL_EventType.SDL_EVENT_FINGER_UP, fingerID = (SDL_FingerID)90210 } });
        window.Poll(0.1f);
        Assert.All(window.Input.Touches, touch => Assert.Equal(TouchPhase.Canceled, touch.Phase));
        Assert.False(window.Input.KeyHeld(Key.Escape));

        static unsafe void Push(SDL_Event e) => SDL3.SDL_PushEvent(&e);
    });

    /// <summary>Two notches, a fine wheel's eighth of one, 11.7 and 11.75 points of a touchpad, and a notch again.</summary>
    [Fact]
    public unsafe void ATouchpadRollsLessThanAWheel() => screen.Run(static window =>
    {
        foreach (var (second, rolled, notches) in new[]
            { (1, -2, -2), (2, 0.125f, 0.125f), (3, 1.17f, 0.195f), (3.1, 1.175f, 0.196f), (4, 1, 1) })
        {
            SDL_Event e = new()
            {
                wheel = new() { type = SDL_EventType.SDL_EVENT_MOUSE_WHEEL, timestamp = (ulong)(second * 1e9), y = rolled },
            };
            SDL3.SDL_PushEvent(&e);
            window.Poll(0.1f);
            Assert.Equal(notches, window.Input.Wheel.Y, 0.001f);
        }
    });

    [Theory]
    [InlineData(0, 60)]
    [InlineData(59.94f, 60)]
    [InlineData(75, 75)]
    [InlineData(119.88f, 59.94f)]
    [InlineData(144, 72)]
    [InlineData(165, 82.5f)]
    [InlineData(240, 60)]
    public void EachPictureStandsEquallyLongOnAFastScreen(float screen, float frames) =>
        Assert.Equal(frames, GameWindow.LimitFor(screen), 3);

    /// <summary>They brought the program down, most of all where no device can be opened.</summary>
    [Fact]
    public void FramesGoOnWhileSoundsComeAndGo() => screen.Run(static window =>
    {
        var sounds = Task.Run(static () =>
        {
            for (int i = 0; i < 30; i++) new Sound().Dispose();
        });
        while (!sounds.IsCompleted) window.Poll(0);
    });

    /// <summary>Without a screen the keyboard is an American one.</summary>
    [Fact]
    public void CallsKeysAsTheSystemDoes() => screen.Run(static window =>
        Assert.Equal(["W", "1", "Space", "Tab", "Left Ctrl"],
            new[] { Key.W, Key.Digit1, Key.Space, Key.Tab, Key.LeftControl }.Select(window.Input.NameOf)));

    /// <summary>As when a player pulls at its corner.</summary>
    [Fact]
    public void KeepsNothingThatWasDrawnForSizesItHadBefore() => screen.Run(static window =>
    {
        var before = (window.Width, window.Height);
        for (int width = 600; width < 650; width++)
        {
            window.Resize(width, 400);
            window.Poll(0.1f);
            using var drawn = SKSurface.Create(window.Skia, budgeted: true, new(width, 400));
            drawn.Canvas.Clear(SKColors.Red);
            drawn.Flush();
        }
        window.Skia.GetResourceCacheUsage(out _, out long bytes);
        Assert.InRange(bytes, 0, 10 << 20);
        window.Resize(before.Width, before.Height);
        window.Poll(0.1f);
    });

    [Fact]
    public void StaysLargeEnoughToBeFoundAgain() => screen.Run(static window =>
    {
        var before = (window.Width, window.Height);
        window.Resize(600, 1);
        window.Poll(0.1f);
        Assert.Equal((600, WindowSettings.LeastSide), window.OwnSize);
        window.Resize(before.Width, before.Height);
        window.Poll(0.1f);
    });

    /// <summary>GNOME at times makes it lower than it was to be; here the least height makes it higher.</summary>
    [Fact]
    public void ASizeThatOnlyTheSystemChoseIsNotItsOwn()
    {
        (int, int) own = default;
        screen.Run(_ =>
        {
            using var window = new GameWindow(new() { Width = 600, Height = 50, Offscreen = true });
            window.Poll(0.1f);
            own = window.OwnSize;
        });
        screen.Close();
        Assert.Equal((600, 50), own);
    }

    /// <summary>The screen is lower than an upright window of this size would have to be.</summary>
    [Fact]
    public void IsAsLargeAsBeforeOnceItLiesAgain() => screen.Run(static window =>
    {
        var before = (window.Width, window.Height);
        window.Resize(1000, 600);
        foreach (var wanted in new[] { ScreenOrientation.Portrait, ScreenOrientation.LandscapeLeft })
        {
            window.Poll(0.1f);
            window.Turn(wanted);
        }
        // If the game ends now, the next one begins with this size.
        Assert.Equal((1000, 600), window.OwnSize);
        window.Poll(0.1f);
        Assert.Equal((1000, 600), (window.Width, window.Height));
        window.Resize(before.Width, before.Height);
        window.Poll(0.1f);
    });
}
