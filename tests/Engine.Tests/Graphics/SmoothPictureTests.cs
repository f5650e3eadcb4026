using System.Runtime.InteropServices;
using SDL;
using Silk.NET.OpenGL;

namespace Vorsk.Engine.Tests;

[Collection("Window")]
public unsafe class SmoothPictureTests(OffscreenWindow screen)
{
    [Fact]
    public void ShowsWhatIsDrawnWhereTheDriverHasOneSampleForEachPixel() => screen.Run(static window =>
    {
        using var gl = GL.GetApi(static name => name == "glRenderbufferStorageMultisample"
            ? (nint)(delegate* unmanaged<uint, uint, uint, uint, uint, void>)&Store : SDL3.SDL_GL_GetProcAddress(name));
        using var smooth = new SmoothPicture(gl);
        using var shown = new RenderTarget(gl, window.Skia, 1, 1);
        window.Begin3D(shown);
        smooth.Begin(1, 1);
        gl.ClearColor(1, 0, 1, 1);
        gl.Clear(ClearBufferMask.ColorBufferBit);
        smooth.CopyTo(shown.Framebuffer);
        uint pixel = 0;
        gl.ReadPixels(0, 0, 1, 1, PixelFormat.Rgba, PixelType.UnsignedByte, &pixel);
        Assert.Equal(0xFFFF00FF, pixel);
    });

    [UnmanagedCallersOnly]
    static void Store(uint target, uint samples, uint format, uint width, uint height)
    {
        if (samples > 0) return;
        var store = (delegate* unmanaged<uint, uint, uint, uint, void>)SDL3.SDL_GL_GetProcAddress("glRenderbufferStorage");
        store(target, format, width, height);
    }
}
