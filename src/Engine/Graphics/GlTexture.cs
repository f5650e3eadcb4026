using Silk.NET.OpenGL;
using SkiaSharp;

namespace Vorsk.Engine;

/// <summary>
/// A picture with smaller versions of it for the distance, ready for the graphics card. Any thread can make one.
/// </summary>
sealed unsafe class GlTexture : IDisposable
{
    readonly List<SKBitmap> versions;

    /// <summary>
    /// Each version is made from the one before. The driver could do so too, but one that draws in software first compiles
    /// shaders for it, which takes longer than the work itself.
    /// </summary>
    /// <param name="picture">Goes with this texture.</param>
    public GlTexture(SKBitmap picture)
    {
        versions = [picture];
        while (versions[^1] is { Width: > 1 } or { Height: > 1 })
        {
            using var pixels = versions[^1].PeekPixels();
            var half = new SKBitmap(pixels.Info.WithSize(Math.Max(1, pixels.Width / 2), Math.Max(1, pixels.Height / 2)));
            using var smaller = half.PeekPixels();
            pixels.ScalePixels(smaller, new SKSamplingOptions(SKFilterMode.Linear));
            versions.Add(half);
        }
    }

    /// <summary>Copies all versions to the graphics card.</summary>
    public uint Upload(GL gl, bool repeat)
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
        for (int level = 0; level < versions.Count; level++)
        {
            var picture = versions[level];
            gl.PixelStore(PixelStoreParameter.UnpackRowLength, picture.RowBytes / 4);
            gl.TexImage2D(TextureTarget.Texture2D, level, InternalFormat.Rgba8, (uint)picture.Width, (uint)picture.Height, 0,
                PixelFormat.Rgba, PixelType.UnsignedByte, (void*)picture.GetPixels());
        }
        gl.PixelStore(PixelStoreParameter.UnpackRowLength, 0);
        return texture;
    }

    public void Dispose()
    {
        foreach (var version in versions) version.Dispose();
    }
}
