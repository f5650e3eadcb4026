using SkiaSharp;

namespace Vorsk.Engine;

/// <summary>
/// Pictures of scenes in the sizes in which pages show them. They are taken one by one, since each takes longer than a frame.
/// </summary>
sealed class SceneViews
{
    /// <summary>
    /// Seconds for which a size must last before a picture of another size is replaced, as when a window is resized.
    /// </summary>
    const double Rest = 0.25;

    const int Kept = 24;

    readonly Dictionary<(string Scene, int Width, int Height), (SKImage Picture, int LastUse)> pictures = [];
    readonly Dictionary<SceneSprite, Wish> wishes = [];
    int uses;

    /// <summary>Whether pages wait for pictures.</summary>
    public bool IsWanted => wishes.Count > 0;

    /// <summary>The scene in this size; null until it was taken, which this asks for.</summary>
    public SKImage? Find(SceneSprite sprite, int width, int height)
    {
        var key = (sprite.Scene, width, height);
        if (pictures.TryGetValue(key, out var known))
        {
            pictures[key] = (known.Picture, ++uses);
            wishes.Remove(sprite);
            return known.Picture;
        }
        if (!wishes.TryGetValue(sprite, out var wish) || (wish.Width, wish.Height) != (width, height))
            wishes[sprite] = new(width, height);
        return null;
    }

    /// <summary>The largest come first, since they are missed most.</summary>
    public bool Take(double now, Func<string, int, int, SKImage> take)
    {
        if (!IsWanted) return false;
        foreach (var (sprite, wish) in wishes.OrderByDescending(static one => one.Value.Width * one.Value.Height))
        {
            wish.Since ??= now;
            if (sprite.Shown is not null && now - wish.Since < Rest) continue;
            wishes.Remove(sprite);
            // What grows asks for another size each time, and would stay empty until it rests.
            sprite.Shown = take(sprite.Scene, wish.Width, wish.Height);
            pictures[(sprite.Scene, wish.Width, wish.Height)] = (sprite.Shown, ++uses);
            if (pictures.Count > Kept) pictures.Remove(pictures.MinBy(static one => one.Value.LastUse).Key);
            return true;
        }
        return false;
    }

    sealed class Wish(int width, int height)
    {
        public int Width => width;
        public int Height => height;
        public double? Since { get; set; }
    }
}

/// <summary>Shows a scene as it is at its first moment, as sharp as the screen.</summary>
sealed class SceneSprite(string scene, SceneViews views) : Sprite
{
    public string Scene => scene;
    public SKImage? Shown { get; set; }

    /// <summary>Asks for a picture of so many pixels. Until there is one, that of another size is cut.</summary>
    /// <returns>Whether it is there.</returns>
    public bool Prepare(float width, float height)
    {
        if (width <= 0 || height <= 0) return true;
        var found = views.Find(this, (int)MathF.Ceiling(width), (int)MathF.Ceiling(height));
        Shown = found ?? Shown;
        return found is not null;
    }

    public override void Draw(Drawing drawing, SKRect rect)
    {
        Prepare(rect.Width * drawing.Scale, rect.Height * drawing.Scale);
        if (Shown is null) return;
        var part = SKRect.Create(Shown.Width, Shown.Height).AspectFit(rect.Size);
        drawing.Canvas.DrawImage(Shown, part, rect, Drawing.Smooth, drawing.Paint);
    }
}
