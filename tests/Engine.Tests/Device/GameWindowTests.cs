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
}
