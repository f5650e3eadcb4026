using System.Numerics;
using System.Runtime.CompilerServices;
using SkiaSharp;

namespace Vorsk.Engine.Tests;

[Collection("Window")]
public class SceneRendererTests(OffscreenWindow screen)
{
    static readonly SKColor Ground = new(0, 0, 80), Red = new(0xE4, 0x52, 0x4A);

    [Fact]
    public void DrawsFiguresShadowsAndMarksWhereTheyStand() => screen.Run(window =>
    {
        using var scene = new Scene();
        var content = new Templates(ContentFolder.Get("."));
        using var renderer = new SceneRenderer(window, content);
        renderer.Fine = false;
        var camera = new SceneObject("Camera").Add<Camera>(c => (c.Backdrop, c.Color) = (Backdrop.Color, Color.From(Ground)));
        camera.Transform.Position = new(0, 4, -4);
        camera.Transform.Euler = new(45, 0, 0);
        var figure = new SceneObject("Gate").Add<Figure>(f => f.Model = content.Load<FigureModel>("figures/gate"));
        figure.Transform.Euler = new(0, 180, 0);
        var mark = new SceneObject("Mark").Add<GroundShape>(m => (m.Radius, m.Color) = (0.5f, Color.From(SKColors.Lime)));
        mark.Transform.Position = new(-1.5f, 0, 0);
        scene.Frame(0);

        SKColor At(Vector3 point)
        {
            renderer.Draw(scene);
            using var picture = window.Capture();
            var pixel = camera.ToScreen(point);
            return picture.GetPixel((int)pixel.X, window.Height - 1 - (int)pixel.Y);
        }

        var shield = Vector3.Transform(new Vector3(-0.2f, 0.3f, 0.18f), figure.Place(Joint.HandL));
        Assert.True(Distance(Red, At(shield)) < 40, "the shield is red");
        Assert.Equal(SKColors.Lime, At(new(-1.5f, 0, 0)));
        Assert.NotEqual(Ground, At(new(0.55f, 0, 0.25f)));
        Assert.Equal(Ground, At(new(-1, 0, -1)));

        figure.Highlight = 1;
        Assert.Equal(SKColors.White, At(shield));
        figure.Dissolve = 1;
        Assert.Equal(Ground, At(shield));
    });

    [Fact]
    public void AFigureThatGlimmersShowsItsOutlineThroughWhoeverHidesIt() => screen.Run(window =>
    {
        using var scene = new Scene();
        var content = new Templates(ContentFolder.Get("."));
        using var renderer = new SceneRenderer(window, content);
        renderer.Fine = false;
        var camera = new SceneObject("Camera").Add<Camera>(c => (c.Backdrop, c.Color) = (Backdrop.Color, Color.From(Ground)));
        camera.Transform.Position = new(0, 1, -8);
        var hero = new SceneObject("Hero").Add<Figure>(f => f.Model = content.Load<FigureModel>("figures/kite"));
        var foe = new SceneObject("Foe").Add<Figure>(f => f.Model = content.Load<FigureModel>("figures/kiln"));
        foe.Transform.Position = new(0, 0, -3);
        scene.Frame(0);
        Assert.Equal(0, CountLime());
        hero.Glimmer = Color.From(SKColors.Lime);
        Assert.InRange(CountLime(), 100, 10000);
        foe.Enabled = false;
        Assert.Equal(0, CountLime());

        int CountLime()
        {
            renderer.Draw(scene);
            using var picture = window.Capture();
            return picture.Pixels.Count(static pixel => Distance(SKColors.Lime, pixel) < 30);
        }
    });

    /// <summary>After a battle nothing is drawn until the next one.</summary>
    [Fact]
    public void KeepsNothingOfAWorldThatIsGone() => screen.Run(static window =>
    {
        using var renderer = new SceneRenderer(window, Templates.Content);
        var world = DrawOnce(renderer);
        GC.Collect();
        Assert.All(world, static part => Assert.False(part.IsAlive));
    });

    [MethodImpl(MethodImplOptions.NoInlining)]
    static WeakReference[] DrawOnce(SceneRenderer renderer)
    {
        using var scene = new Scene();
        new SceneObject("Camera").Add<Camera>().Transform.Position = new(0, 1, -8);
        var model = Templates.Content.Load<FigureModel>("figures/kite");
        Component[] parts =
        [
            new SceneObject("Hero").Add<Figure>(figure => figure.Model = model),
            new SceneObject("Ghost").Add<Figure>(figure => (figure.Model, figure.Dissolve) = (model, 0.5f)),
            new SceneObject("Mark").Add<GroundShape>(),
        ];
        scene.Frame(0);
        renderer.Draw(scene);
        return [.. parts.Select(static part => new WeakReference(part))];
    }

    /// <summary>Round clips of pages are kept in the stencil, and so is what colours the ground only once.</summary>
    [Fact]
    public void MarksAreFilledWhateverPagesDrewInTheFrameBefore() => screen.Run(window =>
    {
        using var scene = new Scene();
        using var renderer = new SceneRenderer(window, scene.Templates);
        renderer.Fine = false;
        var camera = new SceneObject("Camera").Add<Camera>(c => (c.Backdrop, c.Color) = (Backdrop.Color, Color.From(Ground)));
        camera.Transform.Position = new(0, 4, 0);
        camera.Transform.Euler = new(90, 0, 0);
        new SceneObject("Mark").Add<GroundShape>(m => (m.Joined, m.Radius, m.Fill, m.FillColor) = (true, 1, 1, Color.White));
        scene.Frame(0);
        var filled = Middle();
        Assert.NotEqual(Ground, filled);
        using var paint = new SKPaint { Color = SKColors.Lime };
        for (int frame = 0; frame < 3; frame++)
        {
            var canvas = window.BeginCanvas();
            canvas.Save();
            canvas.ClipPath(SKPath.ParseSvgPathData("M20 20L300 60L160 90L420 350L90 200L60 340z"));
            canvas.DrawCircle(200, 150, 140, paint);
            canvas.Restore();
            Assert.Equal(filled, Middle());
        }

        SKColor Middle()
        {
            renderer.Draw(scene);
            using var picture = window.Capture();
            return picture.GetPixel(window.Width / 2 + 50, window.Height / 2);
        }
    });

    [Fact]
    public void PortraitsShowTheFigureOnClearGround() => screen.Run(window =>
    {
        using var scene = new Scene();
        using var renderer = new SceneRenderer(window, scene.Templates);
        using var studio = new Studio(window, renderer, scene.Templates);
        var portrait = studio.Portrait("tide");
        Assert.Same(studio.PortraitSprite("tide"), studio.PortraitSprite("tide"));
        Assert.Same(scene, Scene.Current);
        using var pixels = SKBitmap.FromImage(portrait);
        Assert.Equal(0, pixels.GetPixel(2, 2).Alpha);
        Assert.True(Distance(new(0x79, 0x4B, 0x46), pixels.GetPixel(170, 190)) < 40, $"the face is {pixels.GetPixel(170, 190)}");
    });

    static int Distance(SKColor a, SKColor b) =>
        Math.Abs(a.Red - b.Red) + Math.Abs(a.Green - b.Green) + Math.Abs(a.Blue - b.Blue);
}
