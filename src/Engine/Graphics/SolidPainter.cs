using System.Numerics;
using Silk.NET.OpenGL;

namespace Vorsk.Engine;

/// <summary>Draws figures and scenery: faces, ink outline and shadow.</summary>
sealed class SolidPainter(GL gl) : IDisposable
{
    /// <summary>From where the one light comes; cameras look along z, so it stands to the left, above and behind them.</summary>
    static readonly Vector3 Light = Vector3.Normalize(new(-0.45f, 0.80f, -0.40f));
    static readonly Vector3 Ink = new Vector3(42, 33, 64) / 255;
    /// <summary>Shadows are shorter than the light would have them, so that they don't cover the neighbours.</summary>
    static readonly Vector2 ShadowLean = new(-Light.X / Light.Y * 0.75f, -Light.Z / Light.Y * 0.45f);
    const float ShadowHeight = 0.012f;

    public static readonly Color InkColor = new(Ink.X, Ink.Y, Ink.Z);

    /// <summary>The colour of a level surface in the light, as the shader shows it.</summary>
    public static Color Sunlit(Color color) => new(color.R * 1.10f + 0.045f, color.G * 1.10f + 0.035f, color.B * 1.10f + 0.010f);

    /// <summary>Where the shadow of a point falls on the level through the origin.</summary>
    public static Vector2 ShadowOf(Vector3 point) => new Vector2(point.X, point.Z) + ShadowLean * point.Y;

    static readonly string JointCount = $"JOINTS {Joints.Count}";
    readonly ShaderProgram toon = new(gl, "toon", JointCount);
    readonly ShaderProgram dissolvingToon = new(gl, "toon", JointCount, "DISSOLVE");
    readonly ShaderProgram ink = new(gl, "ink", JointCount);
    readonly ShaderProgram dissolvingInk = new(gl, "ink", JointCount, "DISSOLVE");
    readonly ShaderProgram shadow = new(gl, "shadow", JointCount);
    readonly List<Figure> figures = [];
    readonly List<Scenery> sceneries = [];

    /// <summary>Draws all figures as if they were close.</summary>
    public bool Fine { get; set; }

    public void Draw(Stage stage, Camera camera, in Matrix4x4 viewProjection)
    {
        Collect(stage, camera);
        gl.Enable(EnableCap.CullFace);
        gl.FrontFace(FrontFaceDirection.CW);
        gl.CullFace(TriangleFace.Back);
        Begin(toon, stage.Surroundings, camera, viewProjection);
        DrawFaces(toon, dissolving: false);
        if (figures.Exists(static f => f.Dissolve > 0))
        {
            Begin(dissolvingToon, stage.Surroundings, camera, viewProjection);
            DrawFaces(dissolvingToon, dissolving: true);
        }
        gl.CullFace(TriangleFace.Front);
        DrawLines(camera, viewProjection);
        gl.Disable(EnableCap.CullFace);
    }

    /// <summary>Darkens the ground once wherever one or more shadows fall. The stencil must be clear.</summary>
    public void DrawShadows(in Matrix4x4 viewProjection)
    {
        gl.Enable(EnableCap.StencilTest);
        gl.StencilFunc(StencilFunction.Equal, 0, 0xFF);
        gl.StencilOp(StencilOp.Keep, StencilOp.Keep, StencilOp.Incr);
        shadow.Use();
        shadow.Set("viewProjection", viewProjection);
        shadow.Set("shade", new Vector4(Ink * 0.3f, 0.3f));
        foreach (var scenery in sceneries)
        {
            if (!scenery.Shadow || scenery.Shape is not { } shape) continue;
            shadow.Set("slope", new Vector3(ShadowLean.X, scenery.GroundHeight + ShadowHeight, ShadowLean.Y));
            shadow.Set("joints", scenery.Transform.LocalToWorld);
            shape.Shadow(gl).DrawFaces();
        }
        foreach (var figure in figures)
        {
            if (!figure.Shadow || figure.Dissolve > 0.5f) continue;
            shadow.Set("slope", new Vector3(ShadowLean.X, figure.Transform.Position.Y + ShadowHeight, ShadowLean.Y));
            shadow.Set("joints", figure.Places());
            (Fine ? figure.Model!.Close.Solid(gl) : figure.Model!.Battle.Shadow(gl)).DrawFaces();
        }
        gl.Disable(EnableCap.StencilTest);
    }

    /// <summary>A soft ellipse under each figure.</summary>
    public void DrawRoundShadows(FlatBatch batch, SpriteSheet sprites)
    {
        var disc = sprites["disc"];
        foreach (var figure in figures)
        {
            if (!figure.Shadow || figure.Dissolve > 0.5f) continue;
            float size = figure.Size * 0.45f;
            var middle = figure.Transform.Position + new Vector3(ShadowLean.X * size * 0.5f, ShadowHeight, ShadowLean.Y * size * 0.5f);
            batch.Sprite(disc, middle, new(size, 0, 0), new(0, 0, size * 0.8f), new(Ink.X, Ink.Y, Ink.Z, 0.3f));
        }
    }

    public void Dispose()
    {
        toon.Dispose();
        dissolvingToon.Dispose();
        ink.Dispose();
        dissolvingInk.Dispose();
        shadow.Dispose();
    }

    void Collect(Stage stage, Camera camera)
    {
        var view = new ViewVolume(camera);
        figures.Clear();
        foreach (var figure in stage.Figures)
        {
            float size = figure.Size;
            if (figure.Model is not null && figure.Dissolve < 1 && view.Sees(figure.Object.Layer, figure.Transform.Position + new Vector3(0, size, 0), size * 2))
                figures.Add(figure);
        }
        sceneries.Clear();
        foreach (var scenery in stage.Scenery)
            if (scenery.Shape is not null && view.Sees(scenery.Object.Layer, scenery.Middle, scenery.Radius))
                sceneries.Add(scenery);
    }

    static void Begin(ShaderProgram shader, Surroundings surroundings, Camera camera, in Matrix4x4 viewProjection)
    {
        shader.Use();
        shader.Set("viewProjection", viewProjection);
        shader.Set("eye", camera.Transform.Position);
        shader.Set("light", Light);
        var (up, side, down) = surroundings.Ambient;
        shader.Set("ambientUp", up);
        shader.Set("ambientSide", side);
        shader.Set("ambientDown", down);
        var fog = surroundings.FogColor;
        shader.Set("fog", new Vector4(fog.R, fog.G, fog.B, surroundings.Fog ? 1 : 0));
        shader.Set("fogRange", new Vector2(surroundings.FogStart, surroundings.FogEnd));
    }

    void DrawFaces(ShaderProgram shader, bool dissolving)
    {
        foreach (var figure in figures)
        {
            if (figure.Dissolve > 0 != dissolving) continue;
            var color = figure.HighlightColor;
            shader.Set("highlight", new Vector4(color.R, color.G, color.B, figure.Highlight));
            if (dissolving) shader.Set("dissolve", figure.Dissolve);
            shader.Set("joints", figure.Places());
            Shape(figure).Solid(gl).DrawFaces();
        }
        if (dissolving) return;
        shader.Set("highlight", Vector4.Zero);
        foreach (var scenery in sceneries)
        {
            shader.Set("joints", scenery.Transform.LocalToWorld);
            scenery.Shape!.Solid(gl).DrawFaces();
        }
    }

    void DrawLines(Camera camera, in Matrix4x4 viewProjection)
    {
        BeginLines(ink, camera, viewProjection);
        foreach (var scenery in sceneries)
        {
            ink.Set("joints", scenery.Transform.LocalToWorld);
            scenery.Shape!.Solid(gl).DrawLines();
        }
        foreach (var figure in figures)
            if (figure.Dissolve <= 0) DrawLines(ink, figure);
        if (!figures.Exists(static f => f.Dissolve > 0)) return;
        BeginLines(dissolvingInk, camera, viewProjection);
        foreach (var figure in figures)
        {
            if (figure.Dissolve <= 0) continue;
            dissolvingInk.Set("dissolve", figure.Dissolve);
            DrawLines(dissolvingInk, figure);
        }
    }

    static void BeginLines(ShaderProgram shader, Camera camera, in Matrix4x4 viewProjection)
    {
        shader.Use();
        shader.Set("viewProjection", viewProjection);
        shader.Set("eye", camera.Transform.Position);
        shader.Set("width", camera.LineWidth);
        shader.Set("ink", Ink);
    }

    void DrawLines(ShaderProgram shader, Figure figure)
    {
        shader.Set("joints", figure.Places());
        Shape(figure).Solid(gl).DrawLines();
    }

    SolidShape Shape(Figure figure) => Fine || figure.Close ? figure.Model!.Close : figure.Model!.Battle;
}
