using Silk.NET.OpenGL;

namespace Vorsk.Engine.Tests;

[Collection("Window")]
public class EdgeSoftenerTests(OffscreenWindow screen)
{
    const int Size = 16, Corner = 7;

    /// <summary>A black square in the lower left corner of a white picture.</summary>
    /// <param name="cover">The alpha of both.</param>
    /// <param name="corner">How bright the square's own corner becomes.</param>
    [Theory]
    [InlineData(0, 64)]
    [InlineData(1, 0)]
    public void CornersAreMixedAndStraightEdgesStay(float cover, int corner) => screen.Run(window =>
    {
        var gl = window.Gl;
        using var softener = new EdgeSoftener(gl);
        using RenderTarget picture = new(gl, window.Skia, Size, Size), shown = new(gl, window.Skia, Size, Size);
        window.Begin3D(picture);
        gl.ClearColor(1, 1, 1, cover);
        gl.Clear(ClearBufferMask.ColorBufferBit);
        gl.Enable(EnableCap.ScissorTest);
        gl.Scissor(0, 0, Corner + 1, Corner + 1);
        gl.ClearColor(0, 0, 0, cover);
        gl.Clear(ClearBufferMask.ColorBufferBit);

        window.Begin3D(shown);
        softener.Copy(picture);
        foreach (var (x, y, wanted) in ((int, int, int)[])[(Corner, Corner, corner), (Corner, 3, 0), (Corner + 1, 3, 255)])
            Assert.Equal(wanted, Brightness(x, y), 3.0);

        int Brightness(int x, int y)
        {
            Span<byte> pixel = stackalloc byte[4];
            gl.ReadPixels(x, y, 1, 1, PixelFormat.Rgba, PixelType.UnsignedByte, pixel);
            return pixel[1];
        }
    });
}
