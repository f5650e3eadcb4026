using Silk.NET.OpenGL;
using SkiaSharp;

namespace Vorsk.Engine;

static unsafe class GlTexture
{
    /// <summary>Copies a picture to the graphics card, with smaller versions of it for the distance.</summary>
    public static uint Create(GL gl, SKPixmap pixels, int width, int height, bool repeat)
    {
        uint texture = gl.GenTexture();
        gl.BindTexture(TextureTarget.Texture2D, texture);
        // Set first, since drivers judge by the filter whether to make room for the smaller versions.
        int wrap = (int)(repeat ? GLEnum.Repeat : GLEnum.ClampToEdge);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapS, wrap);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapT, wrap);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMinFilter, (int)GLEnum.LinearMipmapNearest);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMagFilter, (int)GLEnum.Linear);
        gl.PixelStore(PixelStoreParameter.UnpackAlignment, 4);
        Fill(gl, pixels, width, height, level: 0);
        return texture;
    }

    /// <summary>
    /// Each version is made from the one before. The driver could do so too, but one that draws in software first compiles
    /// shaders for it, which takes longer than the work itself.
    /// </summary>
    static void Fill(GL gl, SKPixmap pixels, int width, int height, int level)
    {
        gl.PixelStore(PixelStoreParameter.UnpackRowLength, pixels.RowBytes / 4);
        gl.TexImage2D(TextureTarget.Texture2D, level, InternalFormat.Rgba8, (uint)width, (uint)height, 0, PixelFormat.Rgba,
            PixelType.UnsignedByte, (void*)pixels.GetPixels());
        gl.PixelStore(PixelStoreParameter.UnpackRowLength, 0);
        if (width == 1 && height == 1) return;
        using var half = new SKBitmap(pixels.Info.WithSize(Math.Max(1, width / 2), Math.Max(1, height / 2)));
        using var smaller = half.PeekPixels();
        pixels.ScalePixels(smaller, new SKSamplingOptions(SKFilterMode.Linear));
        Fill(gl, smaller, half.Width, half.Height, level + 1);
    }
}
