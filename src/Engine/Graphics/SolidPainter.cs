using System.Numerics;
using Silk.NET.OpenGL;

namespace Vorsk.Engine;

/// <summary>Draws figures and scenery: faces, ink outline and shadow.</summary>
sealed class SolidPainter(GL gl) : IDisposable
{
    public static readonly Color Ink = Color.Parse("#2A2140");
    static readonly Vector3 InkTone = new(Ink.R, Ink.G, Ink.B);
    const float ShadowHeight = 0.012f;

    /// <summary>The bit of the stencil that marks figures that are seen through others.</summary>
    public const uint SeenThrough = 0x20;

    /// <summary>The line around such a figure, by the breadth of the ink outline.</summary>
    const float RimWidth = 3.6f;

    /// <summary>
    /// The depth of pictures is compressed by this much, so that only what stands clearly before a figure covers its rim.
    /// </summary>
    const double RimDepth = 0.9996;

    /// <summary>Who has faded more has no shadow.</summary>
    const float LeastShadow = 0.5f;

    static readonly string JointCount = $"JOINTS {Joints.Count}";
    readonly ShaderVariants toon = new(gl, "toon", JointCount), ink = new(gl, "toon", JointCount, "INK");
    readonly ShaderProgram shadow = new(gl, "shadow", JointCount);
    readonly KeptShapes kept = new(gl);
    readonly List<Figure> whole = [], fading = [];
    readonly List<Scenery> sceneries = [];

    /// <summary>Draws all figures as if they were close.</summary>
    public bool Fine { get; set; }

    public void Draw(Stage stage, Camera camera, in Matrix4x4 viewProjection)
    {
        Collect(stage, camera);
        gl.Enable(EnableCap.CullFace);
        gl.FrontFace(FrontFaceDirection.CW);
        gl.CullFace(TriangleFace.Back);
        DrawFaces(stage.Surroundings, camera, viewProjection);
        // A driver that draws in software begins only now, and colours these while the next triangles are sorted.
        gl.Flush();
        gl.CullFace(TriangleFace.Front);
        DrawLines(stage.Surroundings, camera, viewProjection);
        gl.Disable(EnableCap.CullFace);
    }

    /// <summary>Draws the figures that one can see through, over all that is solid.</summary>
    public void DrawFading(Stage stage, Camera camera, in Matrix4x4 viewProjection)
    {
        if (fading.Count == 0) return;
        gl.Enable(EnableCap.CullFace);
        gl.DepthMask(true);
        var faces = BeginFaces(fades: true, stage.Surroundings, camera, viewProjection);
        gl.CullFace(TriangleFace.Back);
        // What is nearest comes first, so that a figure doesn't show through itself.
        gl.ColorMask(false, false, false, false);
        foreach (var figure in fading) DrawFaces(faces, figure);
        gl.ColorMask(true, true, true, true);
        gl.DepthFunc(DepthFunction.Lequal);
        foreach (var figure in fading)
        {
            faces.Set("opacity", 1 - figure.Dissolve);
            DrawFaces(faces, figure);
        }
        gl.DepthFunc(DepthFunction.Less);
        gl.CullFace(TriangleFace.Front);
        var lines = BeginLines(fades: true, stage.Surroundings, camera, viewProjection);
        foreach (var figure in fading)
        {
            lines.Set("opacity", 1 - figure.Dissolve);
            DrawLines(lines, figure);
        }
        gl.DepthMask(false);
        gl.Disable(EnableCap.CullFace);
    }

    /// <summary>
    /// Draws a line around figures that glimmer, as far as something else hides it, and marks in the stencil where they are.
    /// </summary>
    public void DrawRims(Stage stage, Camera camera, in Matrix4x4 viewProjection)
    {
        if (!whole.Exists(static figure => figure.Glimmer.A > 0)) return;
        var shader = BeginLines(fades: true, stage.Surroundings, camera, viewProjection);
        shader.Set("opacity", 1);
        gl.Enable(EnableCap.StencilTest);
        gl.StencilMask(SeenThrough);
        foreach (var figure in whole)
        {
            if (figure.Glimmer.A == 0) continue;
            gl.StencilFunc(StencilFunction.Always, (int)SeenThrough, SeenThrough);
            gl.StencilOp(StencilOp.Keep, StencilOp.Keep, StencilOp.Replace);
            gl.DepthFunc(DepthFunction.Always);
            gl.ColorMask(false, false, false, false);
            DrawLines(shader, figure);
            gl.ColorMask(true, true, true, true);
            gl.StencilFunc(StencilFunction.Equal, 0, SeenThrough);
            gl.StencilOp(StencilOp.Keep, StencilOp.Keep, StencilOp.Keep);
            gl.DepthFunc(DepthFunction.Greater);
            gl.DepthRange(0, RimDepth);
            shader.Set("width", camera.LineWidth * RimWidth);
            shader.Set("ink", new Vector3(figure.Glimmer.R, figure.Glimmer.G, figure.Glimmer.B));
            DrawLines(shader, figure);
            gl.DepthRange(0d, 1);
        }
        gl.DepthFunc(DepthFunction.Less);
        gl.StencilMask(0xFF);
        gl.Disable(EnableCap.StencilTest);
    }

    /// <summary>Darkens the ground once wherever one or more shadows fall. The stencil must be clear.</summary>
    public void DrawShadows(in Matrix4x4 viewProjection)
    {
        gl.Enable(EnableCap.StencilTest);
        gl.StencilFunc(StencilFunction.Equal, 0, 0xFF);
        gl.StencilOp(StencilOp.Keep, StencilOp.Keep, StencilOp.Incr);
        shadow.Use();
        shadow.Set("viewProjection", viewProjection);
        shadow.Set("shade", new Vector4(InkTone * 0.3f, 0.3f));
        foreach (var scenery in sceneries)
        {
            if (!scenery.Shadow) continue;
            SetGround(scenery.GroundHeight);
            shadow.Set("joints", scenery.Transform.LocalToWorld);
            scenery.Shape!.Shadow(gl).DrawFaces();
        }
        foreach (var figure in whole) DrawShadow(figure);
        foreach (var figure in fading)
            if (figure.Dissolve < LeastShadow) DrawShadow(figure);
        gl.Disable(EnableCap.StencilTest);
    }

    void DrawShadow(Figure figure)
    {
        if (!figure.Shadow) return;
        SetGround(figure.GroundHeight);
        shadow.Set("joints", figure.Places());
        (Fine ? Shape(figure).Solid(gl) : figure.Model!.Battle.Shadow(gl)).DrawFaces();
    }

    /// <summary>An ellipse under each figure, as broad as its body.</summary>
    public void DrawRoundShadows(FlatBatch batch, SpriteSheet sprites)
    {
        var disc = sprites["disc"];
        foreach (var figure in whole)
        {
            if (!figure.Shadow) continue;
            float size = figure.Size * figure.Model!.Body.Girth * 0.45f;
            var middle = figure.Transform.Position with { Y = figure.GroundHeight }
                + new Vector3(Sunlight.Lean.X * size / 2, ShadowHeight, Sunlight.Lean.Y * size / 2);
            batch.Sprite(disc, middle, new(size, 0, 0), new(0, 0, size * 0.8f), Ink.Faded(0.3f));
        }
    }

    /// <summary>Forgets what it has drawn.</summary>
    public void Clear()
    {
        whole.Clear();
        fading.Clear();
        sceneries.Clear();
    }

    public void Dispose()
    {
        toon.Dispose();
        ink.Dispose();
        shadow.Dispose();
    }

    void Collect(Stage stage, Camera camera)
    {
        kept.BeginPicture();
        var view = new ViewVolume(camera);
        foreach (var figure in stage.Figures)
        {
            float size = figure.Size;
            if (figure.Model is null || figure.Dissolve >= 1) continue;
            kept.Use(figure.Model);
            if (view.Sees(figure.Object.Layer, figure.Transform.Position + new Vector3(0, size, 0), size * 2))
                (figure.Dissolve > 0 ? fading : whole).Add(figure);
        }
        foreach (var scenery in stage.Scenery)
            if (scenery.Shape is not null && view.Sees(scenery.Object.Layer, scenery.Middle, scenery.Radius))
                sceneries.Add(scenery);
    }

    void DrawFaces(Surroundings surroundings, Camera camera, in Matrix4x4 viewProjection)
    {
        var shader = BeginFaces(fades: false, surroundings, camera, viewProjection);
        foreach (var figure in whole)
            if (figure.Glimmer.A == 0) DrawFaces(shader, figure);
        shader.Set("highlight", Vector4.Zero);
        foreach (var scenery in sceneries)
        {
            shader.Set("joints", scenery.Transform.LocalToWorld);
            scenery.Shape!.Solid(gl).DrawFaces();
        }
        foreach (var figure in whole)
        {
            if (figure.Glimmer.A == 0) continue;
            DrawGlimmer(figure, surroundings, camera, viewProjection);
            shader.Use();
            DrawFaces(shader, figure);
        }
    }

    /// <summary>Tints once whatever stands before the figure, which itself isn't drawn yet.</summary>
    void DrawGlimmer(Figure figure, Surroundings surroundings, Camera camera, in Matrix4x4 viewProjection)
    {
        var shader = BeginFaces(fades: true, surroundings, camera, viewProjection);
        var color = figure.Glimmer;
        shader.Set("highlight", new Vector4(color.R, color.G, color.B, 1));
        shader.Set("opacity", color.A);
        shader.Set("joints", figure.Places());
        gl.DepthMask(false);
        gl.DepthFunc(DepthFunction.Greater);
        gl.Enable(EnableCap.Blend);
        gl.BlendFunc(BlendingFactor.One, BlendingFactor.OneMinusSrcAlpha);
        gl.Enable(EnableCap.StencilTest);
        gl.StencilFunc(StencilFunction.Equal, 0, 0xFF);
        gl.StencilOp(StencilOp.Keep, StencilOp.Keep, StencilOp.Incr);
        Shape(figure).Solid(gl).DrawFaces();
        gl.Disable(EnableCap.StencilTest);
        gl.Disable(EnableCap.Blend);
        gl.DepthFunc(DepthFunction.Less);
        gl.DepthMask(true);
    }

    ShaderProgram BeginFaces(bool fades, Surroundings surroundings, Camera camera, in Matrix4x4 viewProjection)
    {
        var shader = toon.Get(fades, surroundings.Fog);
        Begin(shader, camera, viewProjection);
        Light(shader, surroundings);
        return shader;
    }

    void DrawFaces(ShaderProgram shader, Figure figure)
    {
        var color = figure.HighlightColor;
        shader.Set("highlight", new Vector4(color.R, color.G, color.B, figure.Highlight));
        shader.Set("joints", figure.Places());
        Shape(figure).Solid(gl).DrawFaces();
    }

    void DrawLines(Surroundings surroundings, Camera camera, in Matrix4x4 viewProjection)
    {
        var shader = BeginLines(fades: false, surroundings, camera, viewProjection);
        foreach (var scenery in sceneries)
        {
            if (!scenery.Shape!.Solid(gl).HasLines) continue;
            shader.Set("joints", scenery.Transform.LocalToWorld);
            scenery.Shape.Solid(gl).DrawLines();
        }
        foreach (var figure in whole) DrawLines(shader, figure);
    }

    ShaderProgram BeginLines(bool fades, Surroundings surroundings, Camera camera, in Matrix4x4 viewProjection)
    {
        var shader = ink.Get(fades, surroundings.Fog);
        Begin(shader, camera, viewProjection);
        shader.Set("width", camera.LineWidth);
        shader.Set("ink", InkTone);
        surroundings.Apply(shader);
        return shader;
    }

    void DrawLines(ShaderProgram shader, Figure figure)
    {
        shader.Set("joints", figure.Places());
        Shape(figure).Solid(gl).DrawLines();
    }

    static void Begin(ShaderProgram shader, Camera camera, in Matrix4x4 viewProjection)
    {
        shader.Use();
        shader.Set("viewProjection", viewProjection);
        shader.Set("eye", camera.Transform.Position);
        shader.Set("cover", camera.Cover);
    }

    static void Light(ShaderProgram shader, Surroundings surroundings)
    {
        shader.Set("light", Sunlight.Direction);
        surroundings.Apply(shader);
    }

    void SetGround(float height) => shadow.Set("slope", new Vector3(Sunlight.Lean.X, height + ShadowHeight, Sunlight.Lean.Y));

    SolidShape Shape(Figure figure) => Fine || figure.Close ? figure.Model!.Close : figure.Model!.Battle;
}
