using Silk.NET.OpenGL;

namespace Vorsk.Engine;

/// <summary>
/// Copies a picture and smooths its edges on the way, where the processor draws and several samples for each pixel would take
/// too long. What the picture covers by its alpha, as texts and buttons, stays sharp.
/// </summary>
sealed class EdgeSoftener(GL gl) : IDisposable
{
    readonly ShaderProgram shader = new(gl, "soften");
    readonly uint array = gl.GenVertexArray();

    /// <summary>Draws on what is bound, which has the same size.</summary>
    public void Copy(RenderTarget picture)
    {
        gl.Viewport(0, 0, (uint)picture.Width, (uint)picture.Height);
        gl.Disable(EnableCap.DepthTest);
        gl.Disable(EnableCap.StencilTest);
        gl.Disable(EnableCap.Blend);
        gl.ColorMask(true, true, true, true);
        gl.ActiveTexture(TextureUnit.Texture0);
        gl.BindSampler(0, 0);
        gl.BindTexture(TextureTarget.Texture2D, picture.Texture);
        shader.Use();
        gl.BindVertexArray(array);
        gl.DrawArrays(PrimitiveType.Triangles, 0, 3);
    }

    public void Dispose()
    {
        shader.Dispose();
        gl.DeleteVertexArray(array);
    }
}
