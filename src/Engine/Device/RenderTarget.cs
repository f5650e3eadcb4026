using Silk.NET.OpenGL;
using SkiaSharp;

namespace Vorsk.Engine;

/// <summary>A picture on the graphics card that both OpenGL and Skia draw into.</summary>
public sealed class RenderTarget : IDisposable
{
    const uint Rgba8 = 0x8058;
    readonly GL gl;
    readonly GRContext skia;
    readonly uint depth;
    readonly GRBackendRenderTarget backend;

    public unsafe RenderTarget(GL gl, GRContext skia, int width, int height)
    {
        (this.gl, this.skia, Width, Height) = (gl, skia, width, height);
        Texture = gl.GenTexture();
        gl.BindTexture(TextureTarget.Texture2D, Texture);
        gl.TexImage2D(TextureTarget.Texture2D, 0, InternalFormat.Rgba8, (uint)width, (uint)height, 0, PixelFormat.Rgba,
            PixelType.UnsignedByte, null);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMinFilter, (int)GLEnum.Linear);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMagFilter, (int)GLEnum.Linear);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapS, (int)GLEnum.ClampToEdge);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapT, (int)GLEnum.ClampToEdge);

        depth = gl.GenRenderbuffer();
        gl.BindRenderbuffer(RenderbufferTarget.Renderbuffer, depth);
        gl.RenderbufferStorage(RenderbufferTarget.Renderbuffer, InternalFormat.Depth24Stencil8, (uint)width, (uint)height);

        Framebuffer = gl.GenFramebuffer();
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, Framebuffer);
        gl.FramebufferTexture2D(FramebufferTarget.Framebuffer, FramebufferAttachment.ColorAttachment0,
            TextureTarget.Texture2D, Texture, 0);
        gl.FramebufferRenderbuffer(FramebufferTarget.Framebuffer, FramebufferAttachment.DepthStencilAttachment,
            RenderbufferTarget.Renderbuffer, depth);
        if (gl.CheckFramebufferStatus(FramebufferTarget.Framebuffer) != GLEnum.FramebufferComplete)
            throw new DeviceException($"The graphics driver refuses a picture of {width} x {height} pixels.");

        skia.ResetContext();
        backend = new GRBackendRenderTarget(width, height, 0, 8, new GRGlFramebufferInfo(Framebuffer, Rgba8));
        Surface = SKSurface.Create(skia, backend, GRSurfaceOrigin.BottomLeft, SKColorType.Rgba8888);
    }

    public int Width { get; }
    public int Height { get; }
    public uint Framebuffer { get; }
    public uint Texture { get; }
    public SKSurface Surface { get; }

    /// <summary>The picture for drawing with Skia. It shares the texture: dispose it before this target.</summary>
    public SKImage ToImage()
    {
        using var texture = new GRBackendTexture(Width, Height, false,
            new GRGlTextureInfo((uint)GLEnum.Texture2D, Texture, Rgba8));
        return SKImage.FromTexture(skia, texture, GRSurfaceOrigin.BottomLeft, SKColorType.Rgba8888, SKAlphaType.Premul);
    }

    public void Dispose()
    {
        Surface.Dispose();
        backend.Dispose();
        gl.DeleteFramebuffer(Framebuffer);
        gl.DeleteRenderbuffer(depth);
        gl.DeleteTexture(Texture);
    }
}
