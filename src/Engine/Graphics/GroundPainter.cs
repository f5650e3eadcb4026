using System.Numerics;
using Silk.NET.OpenGL;

namespace Vorsk.Engine;

/// <summary>Draws floors: large level surfaces with a repeating picture.</summary>
sealed unsafe class GroundPainter : IDisposable
{
    readonly GL gl;
    readonly ShaderVariants shaders;
    readonly uint array, buffer;

    public GroundPainter(GL gl)
    {
        this.gl = gl;
        shaders = new(gl, "floor");
        array = gl.GenVertexArray();
        gl.BindVertexArray(array);
        buffer = gl.GenBuffer();
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, buffer);
        gl.BufferData<Vector2>(BufferTargetARB.ArrayBuffer, [new(-1, -1), new(1, -1), new(-1, 1), new(1, 1)],
            BufferUsageARB.StaticDraw);
        gl.VertexAttribPointer(0, 2, VertexAttribPointerType.Float, false, 8, (void*)0);
        gl.EnableVertexAttribArray(0);
        gl.BindVertexArray(0);
    }

    public void Draw(Stage stage, Camera camera, in Matrix4x4 viewProjection)
    {
        if (stage.Floors.Count == 0) return;
        var shader = shaders.Get(fades: false, stage.Surroundings.Fog);
        shader.Use();
        shader.Set("viewProjection", viewProjection);
        shader.Set("eye", camera.Transform.Position);
        shader.Set("cover", camera.Cover);
        stage.Surroundings.Apply(shader);
        gl.BindVertexArray(array);
        var view = new ViewVolume(camera);
        foreach (var floor in stage.Floors)
        {
            if (floor.Picture is not { } picture
                || !view.Sees(floor.Object.Layer, floor.Transform.Position, floor.Reach)) continue;
            shader.Set("world", floor.Transform.LocalToWorld);
            shader.Set("reach", floor.Size / 2);
            shader.Set("scale", Vector2.One / picture.Size);
            shader.Set("offset", floor.Offset);
            gl.BindTexture(TextureTarget.Texture2D, floor.Texture(gl));
            gl.DrawArrays(PrimitiveType.TriangleStrip, 0, 4);
        }
    }

    public void Dispose()
    {
        shaders.Dispose();
        gl.DeleteVertexArray(array);
        gl.DeleteBuffer(buffer);
    }
}
