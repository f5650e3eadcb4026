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
        gl.PixelStore(PixelStoreParameter.UnpackAlignment, 4);
        gl.PixelStore(PixelStoreParameter.UnpackRowLength, pixels.RowBytes / 4);
        gl.TexImage2D(TextureTarget.Texture2D, 0, InternalFormat.Rgba8, (uint)width, (uint)height, 0, PixelFormat.Rgba,
            PixelType.UnsignedByte, (void*)pixels.GetPixels());
        gl.PixelStore(PixelStoreParameter.UnpackRowLength, 0);
        gl.GenerateMipmap(TextureTarget.Texture2D);
        int wrap = (int)(repeat ? GLEnum.Repeat : GLEnum.ClampToEdge);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapS, wrap);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapT, wrap);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMinFilter, (int)GLEnum.LinearMipmapNearest);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMagFilter, (int)GLEnum.Linear);
        return texture;
    }
}
