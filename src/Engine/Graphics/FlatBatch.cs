using System.Numerics;
using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

namespace Vorsk.Engine;

/// <summary>
/// Collects coloured triangles and sprites and draws them in one go, in the order in which they came. Colours may be brighter
/// than what they cover: a colour without alpha adds light.
/// </summary>
sealed unsafe class FlatBatch : IDisposable
{
    readonly GL gl;
    readonly ShaderProgram shader;
    readonly SpriteSheet sprites;
    readonly uint array, buffer;
    Corner[] corners = new Corner[4096];
    int count;

    public FlatBatch(GL gl, SpriteSheet sprites)
    {
        (this.gl, this.sprites) = (gl, sprites);
        shader = new(gl, "flat");
        array = gl.GenVertexArray();
        gl.BindVertexArray(array);
        buffer = gl.GenBuffer();
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, buffer);
        uint size = (uint)sizeof(Corner);
        gl.VertexAttribPointer(0, 3, VertexAttribPointerType.Float, false, size, (void*)0);
        gl.VertexAttribPointer(1, 2, VertexAttribPointerType.Float, false, size, (void*)12);
        gl.VertexAttribPointer(2, 4, VertexAttribPointerType.UnsignedByte, true, size, (void*)20);
        for (uint i = 0; i < 3; i++) gl.EnableVertexAttribArray(i);
        gl.BindVertexArray(0);
    }

    public void Triangle(Vector3 a, Vector3 b, Vector3 c, Color color) => Triangle(a, b, c, color, color, color);

    public void Triangle(Vector3 a, Vector3 b, Vector3 c, Color colorA, Color colorB, Color colorC)
    {
        var plain = sprites.Plain;
        Add(a, plain, colorA);
        Add(b, plain, colorB);
        Add(c, plain, colorC);
    }

    /// <summary>Corners in the order in which a pen would go round.</summary>
    public void Quad(Vector3 a, Vector3 b, Vector3 c, Vector3 d, Color color) => Quad(a, b, c, d, color, color);

    public void Quad(Vector3 a, Vector3 b, Vector3 c, Vector3 d, Color colorAB, Color colorCD)
    {
        Triangle(a, b, c, colorAB, colorAB, colorCD);
        Triangle(a, c, d, colorAB, colorCD, colorCD);
    }

    /// <summary>A sprite around a point, spanned by two half edges.</summary>
    public void Sprite(SpriteArea area, Vector3 middle, Vector3 right, Vector3 up, Color color)
    {
        Vector3 a = middle - right - up, b = middle + right - up, c = middle + right + up, d = middle - right + up;
        Vector2 low = new(area.Left, area.Bottom), high = new(area.Right, area.Top);
        Add(a, low, color);
        Add(b, new(high.X, low.Y), color);
        Add(c, high, color);
        Add(a, low, color);
        Add(c, high, color);
        Add(d, new(low.X, high.Y), color);
    }

    public void Flush(in Matrix4x4 viewProjection)
    {
        if (count == 0) return;
        shader.Use();
        shader.Set("viewProjection", viewProjection);
        gl.BindTexture(TextureTarget.Texture2D, sprites.Texture);
        gl.BindVertexArray(array);
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, buffer);
        gl.BufferData<Corner>(BufferTargetARB.ArrayBuffer, corners.AsSpan(0, count), BufferUsageARB.StreamDraw);
        gl.DrawArrays(PrimitiveType.Triangles, 0, (uint)count);
        count = 0;
    }

    public void Dispose()
    {
        shader.Dispose();
        gl.DeleteVertexArray(array);
        gl.DeleteBuffer(buffer);
    }

    void Add(Vector3 position, Vector2 texture, Color color)
    {
        if (count == corners.Length) Array.Resize(ref corners, count * 2);
        corners[count++] = new(position, texture, PackedColor.Multiplied(color));
    }

    [StructLayout(LayoutKind.Sequential, Pack = 4)]
    readonly record struct Corner(Vector3 Position, Vector2 Texture, uint Color);
}
