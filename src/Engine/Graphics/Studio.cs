using System.Numerics;
using SkiaSharp;

namespace Vorsk.Engine;

/// <summary>Takes pictures of figures and scenes for the interface. Those that are in use are kept.</summary>
public sealed class Studio(GameWindow window, SceneRenderer renderer, Templates templates) : IDisposable
{
    const int PortraitSize = 320, Oversize = 2, KeptPortraits = 100;

    /// <summary>Larger pictures are taken in their own size: four samples for each pixel take much of the card's memory.</summary>
    const int LargestSide = 4096;

    const float PortraitTurn = -24, PortraitLens = 14;
    readonly Dictionary<string, (Sprite Sprite, int LastUse)> portraits = [];
    RenderTarget? film;
    int uses;

    /// <summary>Scenes that pages show.</summary>
    internal SceneViews Views { get; } = new();

    /// <summary>Head and shoulders of a hero, or all of a foe, on clear ground.</summary>
    internal SKImage Portrait(string figure) => Take(PortraitSize, PortraitSize, () =>
    {
        var model = templates.Load<FigureModel>($"figures/{figure}");
        var shown = new SceneObject(figure).Add<Figure>(f => (f.Model, f.Close, f.Shadow) = (model, true, false));
        shown.Transform.Euler = new(0, 180 - PortraitTurn, 0);
        var (middle, reach) = PortraitFrame.Of(model, shown);
        var camera = new SceneObject("Camera").Add<Camera>(c =>
            (c.FieldOfView, c.LineWidth, c.Backdrop, c.Color) = (PortraitLens, 0.0030f, Backdrop.Color, Color.Clear));
        float distance = reach / MathF.Tan(PortraitLens * MathF.PI / 360);
        camera.Transform.Position = middle + new Vector3(0, distance * 0.12f, -distance);
        camera.Transform.LookAt(middle);
    });

    /// <summary>A template that brings its own camera, at its first moment.</summary>
    public SKImage Scene(string template, int width, int height) => Take(width, height, () => templates.Create(template));

    /// <summary>Takes the picture of one scene that a page waits for; each takes some time.</summary>
    /// <param name="now">Seconds of a clock that never jumps.</param>
    /// <returns>Whether there was one.</returns>
    public bool TakeView(double now) => Views.Take(now, Scene);

    public bool HasPortrait(string figure) => portraits.ContainsKey(figure);

    /// <summary>The portrait as a sprite, the same for all who show it; null if there is no such figure.</summary>
    public Sprite? PortraitSprite(string figure)
    {
        if (portraits.TryGetValue(figure, out var known))
        {
            portraits[figure] = (known.Sprite, ++uses);
            return known.Sprite;
        }
        if (templates.AssetType($"figures/{figure}") != typeof(FigureModel)) return null;
        // Pages may still show the one that goes.
        if (portraits.Count == KeptPortraits) portraits.Remove(portraits.MinBy(static one => one.Value.LastUse).Key);
        var sprite = new PictureSprite(Portrait(figure));
        portraits[figure] = (sprite, ++uses);
        return sprite;
    }

    public void Dispose() => film?.Dispose();

    SKImage Take(int width, int height, Action arrange)
    {
        using var set = new Scene();
        arrange();
        int scale = Math.Max(width, height) * Oversize > LargestSide ? 1 : Oversize;
        var target = Film(width * scale, height * scale);
        set.Get<Camera>()!.Target = target;
        set.Frame(0);
        renderer.Draw(set);
        return Shrink(target, width, height);
    }

    /// <summary>Nearly all pictures are of one size, so the last one's target is kept.</summary>
    RenderTarget Film(int width, int height)
    {
        if (film is { } kept && (kept.Width, kept.Height) == (width, height)) return kept;
        film?.Dispose();
        return film = new(window.Gl, window.Skia, width, height);
    }

    /// <summary>Copies the picture into ordinary memory, so that it outlives the target and draws anywhere.</summary>
    SKImage Shrink(RenderTarget target, int width, int height)
    {
        window.Skia.ResetContext();
        using var large = target.ToImage();
        using var surface = SKSurface.Create(window.Skia, true,
            new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        surface.Canvas.Clear(SKColors.Transparent);
        surface.Canvas.DrawImage(large, new SKRect(0, 0, width, height),
            new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.None));
        using var small = surface.Snapshot();
        return small.ToRasterImage(true);
    }
}
