using System.Numerics;
using SkiaSharp;

namespace Vorsk.Engine.Tests;

/// <summary>A scene with one canvas of 1242 x 2208 on a window of half that size, played frame by frame.</summary>
sealed class InterfaceFixture : IDisposable
{
    readonly Fonts fonts = new();
    readonly SKSurface window = SKSurface.Create(new SKImageInfo(621, 1104));

    public InterfaceFixture()
    {
        Interface = new(Templates, fonts, Input, new(621, 1104));
        Canvas = new SceneObject("Canvas").Add<Canvas>();
    }

    public Scene Scene { get; } = new();
    public Templates Templates { get; } = new(ContentFolder.Roots[0]);
    public Input Input { get; } = new();
    public Interface Interface { get; }
    public Canvas Canvas { get; }

    /// <summary>Adds an image that covers a rectangle given from the upper left corner of its parent.</summary>
    public Image Box(string name, float left, float top, float width, float height, SceneObject? parent = null)
    {
        var image = new SceneObject(name, parent ?? Canvas.Object).Add<Image>();
        (image.Rect.FromLeft, image.Rect.FromTop, image.Rect.WidthRule, image.Rect.HeightRule) = (left, top, width, height);
        return image;
    }

    public void Frame(float seconds = 0.02f)
    {
        Input.NextFrame(seconds);
        Interface.Pointers.Frame();
        Scene.Frame(seconds);
    }

    /// <summary>False if nothing had to be drawn.</summary>
    public bool Draw() => Interface.Draw(window.Canvas);

    /// <summary>Draws the interface over a world of one colour.</summary>
    public void DrawOver(SKColor world)
    {
        window.Canvas.Clear(world);
        Interface.DrawOver(window.Canvas);
    }

    public SKColor Pixel(int x, int y)
    {
        using var picture = window.Snapshot();
        using var pixels = picture.PeekPixels();
        return pixels.GetPixelColor(x, y);
    }

    /// <summary>Presses at one point of the design, moves in steps and lets go at the last one.</summary>
    public void Touch(params ReadOnlySpan<(float X, float Y)> path)
    {
        Input.Press(0, Pixels(path[0]));
        Frame();
        foreach (var point in path[1..])
        {
            Input.Move(0, Pixels(point));
            Frame();
        }
        Input.Release(0, Pixels(path[^1]));
        Frame();
    }

    static Vector2 Pixels((float X, float Y) point) => new(point.X / 2, 1104 - point.Y / 2);

    public void Dispose()
    {
        Scene.Dispose();
        Interface.Dispose();
        window.Dispose();
        fonts.Dispose();
    }
}
