using System.Numerics;
using Silk.NET.OpenGL;

namespace Vorsk.Engine;

/// <summary>Draws the 3D part of a scene: everything that its cameras see.</summary>
public sealed class SceneRenderer : IDisposable
{
    static readonly string[] SoftwareDrivers = ["llvmpipe", "softpipe", "SwiftShader", "Microsoft Basic Render Driver"];
    static readonly Comparison<Camera> InOrder = static (a, b) => a.Order.CompareTo(b.Order);
    static readonly Comparison<Flat> BackToFront = Flat.Compare;
    readonly GameWindow window;
    readonly GL gl;
    readonly SolidPainter solids;
    readonly SpriteSheet sprites;
    readonly FlatBatch batch;
    readonly GroundPainter ground;
    readonly SmoothPicture smooth;
    readonly List<Flat> flats = [];

    public SceneRenderer(GameWindow window, Templates templates)
    {
        (this.window, gl) = (window, window.Gl);
        window.Begin3D();
        solids = new(gl);
        sprites = new(gl, () => templates.Load<SpriteDrawings>(SpriteDrawings.File));
        batch = new(gl, sprites);
        ground = new(gl);
        smooth = new(gl);
        Fine = !DrawsInSoftware();
    }

    /// <summary>Smooth edges and round shapes. Off by itself where the processor has to do the work of a graphics card.</summary>
    public bool Fine { get; set; }

    /// <summary>Draws what all cameras see. Interface pages can use the pictures of cameras with a target afterwards.</summary>
    public void Draw(Scene scene)
    {
        var stage = Stage.Of(scene);
        foreach (var view in stage.Views) view.Prepare(window);
        stage.Cameras.Sort(InOrder);
        foreach (var camera in stage.Cameras)
        {
            camera.BeginDrawing();
            Draw(stage, camera);
            camera.EndDrawing();
        }
    }

    public void Dispose()
    {
        solids.Dispose();
        sprites.Dispose();
        batch.Dispose();
        ground.Dispose();
        smooth.Dispose();
    }

    void Draw(Stage stage, Camera camera)
    {
        camera.Pixels = camera.Target is { } target ? new(target.Width, target.Height) : new(window.Width, window.Height);
        uint picture = window.Begin3D(camera.Target);
        // Pictures on pages are small, and looked at closely.
        bool fine = Fine || camera is { Target: not null, Plain: false };
        if (fine)
        {
            smooth.Begin((int)camera.Pixels.X, (int)camera.Pixels.Y);
            if (camera.Backdrop == Backdrop.Nothing) smooth.CopyFrom(picture);
        }
        solids.Fine = fine;
        bool softens = !fine && camera.Target == null;
        if (camera.Target == null) window.SoftensEdges = softens;
        camera.Cover = softens ? 0 : 1;
        var viewProjection = camera.ViewProjection;
        DrawBackdrop(stage, camera);
        solids.Draw(stage, camera, viewProjection);
        ground.Draw(stage, camera, viewProjection);
        gl.Flush();
        BeginBlending();
        if (camera.Shadows == ShadowStyle.Shaped) solids.DrawShadows(viewProjection);
        solids.DrawFading(stage, camera, viewProjection);
        solids.DrawRims(stage, camera, viewProjection);
        DrawFlats(stage, camera, viewProjection);
        if (fine) smooth.CopyTo(picture);
        // The scene may end before the next picture.
        flats.Clear();
        solids.Clear();
    }

    void DrawBackdrop(Stage stage, Camera camera)
    {
        gl.ClearStencil(0);
        if (camera.Backdrop == Backdrop.Nothing)
        {
            gl.Clear((uint)(ClearBufferMask.DepthBufferBit | ClearBufferMask.StencilBufferBit));
            return;
        }
        var color = camera.Color;
        gl.ClearColor(color.R * color.A, color.G * color.A, color.B * color.A, color.A * camera.Cover);
        gl.Clear((uint)(ClearBufferMask.ColorBufferBit | ClearBufferMask.DepthBufferBit | ClearBufferMask.StencilBufferBit));
        if (camera.Backdrop != Backdrop.Sky || stage.Surroundings.Sky is not { } sky) return;
        gl.Disable(EnableCap.DepthTest);
        BeginBlending();
        sky.Draw(batch, sprites, camera);
        batch.Flush(Matrix4x4.Identity);
        EndBlending();
        gl.Enable(EnableCap.DepthTest);
    }

    void DrawFlats(Stage stage, Camera camera, in Matrix4x4 viewProjection)
    {
        BeginBlending();
        var view = camera.View;
        foreach (var flat in stage.Flats)
        {
            if ((camera.Layers >> flat.Object.Layer & 1) == 0) continue;
            flat.Depth = Vector3.Transform(flat.Transform.Position, view).Z;
            flat.Number = flats.Count;
            flats.Add(flat);
        }
        flats.Sort(BackToFront);
        if (camera.Shadows == ShadowStyle.Round) solids.DrawRoundShadows(batch, sprites);
        DrawJoined(viewProjection);
        int next = DrawWhile(0, static flat => flat.OnGround, viewProjection, camera);
        if (next < flats.Count && flats[next].Behind)
        {
            gl.Enable(EnableCap.StencilTest);
            gl.StencilFunc(StencilFunction.Equal, 0, SolidPainter.SeenThrough);
            gl.StencilOp(StencilOp.Keep, StencilOp.Keep, StencilOp.Keep);
            next = DrawWhile(next, static flat => flat.Behind, viewProjection, camera);
            gl.Disable(EnableCap.StencilTest);
        }
        DrawWhile(next, static _ => true, viewProjection, camera);
        EndBlending();
    }

    /// <summary>Draws flat things from this one on, as long as they are of one kind.</summary>
    /// <returns>The first one of another kind.</returns>
    int DrawWhile(int next, Predicate<Flat> isOfKind, in Matrix4x4 viewProjection, Camera camera)
    {
        for (; next < flats.Count && isOfKind(flats[next]); next++) flats[next].Draw(batch, sprites, camera);
        batch.Flush(viewProjection);
        return next;
    }

    /// <summary>Colours the ground once under all marks that are joined, and once more as far as they are filled.</summary>
    void DrawJoined(in Matrix4x4 viewProjection)
    {
        const uint area = 0x40, fill = 0x80;
        if (!flats.Exists(static flat => flat is GroundShape { Joined: true })) return;
        batch.Flush(viewProjection);
        gl.Enable(EnableCap.StencilTest);
        gl.StencilOp(StencilOp.Keep, StencilOp.Keep, StencilOp.Invert);
        foreach (uint bit in (ReadOnlySpan<uint>)[area, fill])
        {
            gl.StencilFunc(StencilFunction.Equal, 0, bit);
            gl.StencilMask(bit);
            foreach (var flat in flats)
            {
                if (flat is not GroundShape { Joined: true } shape) continue;
                if (bit == area) shape.DrawArea(batch);
                else shape.DrawFill(batch);
            }
            batch.Flush(viewProjection);
        }
        gl.StencilMask(0xFF);
        gl.Disable(EnableCap.StencilTest);
    }

    bool DrawsInSoftware()
    {
        string driver = gl.GetStringS(StringName.Renderer) ?? "";
        return Array.Exists(SoftwareDrivers, name => driver.Contains(name, StringComparison.Ordinal));
    }

    void BeginBlending()
    {
        gl.DepthMask(false);
        gl.Enable(EnableCap.Blend);
        gl.BlendFunc(BlendingFactor.One, BlendingFactor.OneMinusSrcAlpha);
    }

    void EndBlending()
    {
        gl.DepthMask(true);
        gl.Disable(EnableCap.Blend);
    }
}
