using Silk.NET.OpenGL;

namespace Vorsk.Engine;

/// <summary>Smooths the edges of a finished picture, where the processor draws and several samples for each pixel would take too long.</summary>
sealed unsafe class EdgeSoftener(GL gl) : IDisposable
{
    readonly ShaderProgram shader = new(gl, "soften");
    readonly uint array = gl.GenVertexArray();
    uint copy;
    int width, height;

    /// <summary>Works on what is bound to be drawn on.</summary>
    public void Apply(int width, int height)
    {
        if (copy == 0 || (this.width, this.height) != (width, height)) MakeRoom(width, height);
        gl.BindTexture(TextureTarget.Texture2D, copy);
        gl.CopyTexSubImage2D(TextureTarget.Texture2D, 0, 0, 0, 0, 0, (uint)width, (uint)height);
        gl.Disable(EnableCap.DepthTest);
        gl.Disable(EnableCap.Blend);
        shader.Use();
        gl.BindVertexArray(array);
        gl.DrawArrays(PrimitiveType.Triangles, 0, 3);
        gl.Enable(EnableCap.Blend);
        gl.Enable(EnableCap.DepthTest);
    }

    public void Dispose()
    {
        shader.Dispose();
        gl.DeleteVertexArray(array);
        if (copy != 0) gl.DeleteTexture(copy);
    }

    void MakeRoom(int width, int height)
    {
        (this.width, this.height) = (width, height);
        if (copy != 0) gl.DeleteTexture(copy);
        copy = gl.GenTexture();
        gl.BindTexture(TextureTarget.Texture2D, copy);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapS, (int)GLEnum.ClampToEdge);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapT, (int)GLEnum.ClampToEdge);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMinFilter, (int)GLEnum.Nearest);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMagFilter, (int)GLEnum.Nearest);
        gl.TexImage2D(TextureTarget.Texture2D, 0, InternalFormat.Rgba8, (uint)width, (uint)height, 0, PixelFormat.Rgba, PixelType.UnsignedByte, null);
    }
}
