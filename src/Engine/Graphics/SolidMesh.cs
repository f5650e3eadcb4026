using System.Numerics;
using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

namespace Vorsk.Engine;

/// <summary>A shaped mesh on the graphics card: its faces, and behind them in the same buffer its outline.</summary>
sealed unsafe class SolidMesh : IDisposable
{
    readonly GL gl;
    readonly uint array, vertices, indices;
    readonly int faces, lines;

    /// <param name="ends">The vertex behind the last one of each joint.</param>
    public SolidMesh(GL gl, MeshData data, ReadOnlySpan<int> ends)
    {
        (this.gl, faces, lines) = (gl, data.Faces.Length, data.Lines.Length);
        array = gl.GenVertexArray();
        gl.BindVertexArray(array);
        vertices = gl.GenBuffer();
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, vertices);
        gl.BufferData<Packed>(BufferTargetARB.ArrayBuffer, Pack(data.Vertices, ends), BufferUsageARB.StaticDraw);
        indices = gl.GenBuffer();
        gl.BindBuffer(BufferTargetARB.ElementArrayBuffer, indices);
        gl.BufferData<uint>(BufferTargetARB.ElementArrayBuffer, [.. data.Faces.Concat(data.Lines).Select(i => (uint)i)],
            BufferUsageARB.StaticDraw);
        uint size = (uint)sizeof(Packed);
        gl.VertexAttribPointer(0, 3, VertexAttribPointerType.Float, false, size, (void*)0);
        // The normal and the joint share four bytes, and both read all of them: where a card can't begin between two words, the
        // driver would copy the vertices for each drawing, and wait for the card each time.
        gl.VertexAttribPointer(1, 4, VertexAttribPointerType.Byte, true, size, (void*)12);
        gl.VertexAttribPointer(2, 4, VertexAttribPointerType.UnsignedByte, true, size, (void*)16);
        gl.VertexAttribIPointer(3, 4, VertexAttribIType.UnsignedByte, size, (void*)12);
        for (uint i = 0; i < 4; i++)
            gl.EnableVertexAttribArray(i);
        gl.BindVertexArray(0);
    }

    public GL Card => gl;
    public bool HasLines => lines > 0;

    public void DrawFaces() => Draw(0, faces);
    public void DrawLines() => Draw(faces, lines);

    public void Dispose()
    {
        gl.DeleteVertexArray(array);
        gl.DeleteBuffer(vertices);
        gl.DeleteBuffer(indices);
    }

    void Draw(int first, int count)
    {
        if (count == 0) return;
        gl.BindVertexArray(array);
        gl.DrawElements(PrimitiveType.Triangles, (uint)count, DrawElementsType.UnsignedInt, (void*)(first * sizeof(uint)));
    }

    static Packed[] Pack(MeshVertex[] vertices, ReadOnlySpan<int> ends)
    {
        var packed = new Packed[vertices.Length];
        byte joint = 0;
        for (int i = 0; i < vertices.Length; i++)
        {
            while (joint < ends.Length && i >= ends[joint]) joint++;
            var (position, normal, paint) = vertices[i];
            packed[i] = new(position, Signed(normal.X), Signed(normal.Y), Signed(normal.Z), joint,
                PackedColor.From(new Vector4(paint.Color, paint.Glow)));
        }
        return packed;
    }

    static sbyte Signed(float value) => (sbyte)MathF.Round(Math.Clamp(value, -1, 1) * 127);

    [StructLayout(LayoutKind.Sequential, Pack = 1)]
    readonly record struct Packed(Vector3 Position, sbyte X, sbyte Y, sbyte Z, byte Joint, uint Color);
}
