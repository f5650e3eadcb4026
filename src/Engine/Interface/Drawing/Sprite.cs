using SkiaSharp;

namespace Vorsk.Engine;

/// <summary>Something that an <see cref="Image"/> shows: a shape, an icon or a picture. Made once and shared.</summary>
public abstract class Sprite : Asset
{
    /// <summary>How large it is when nothing else is said; zero for what has no size of its own.</summary>
    public virtual SKSize NaturalSize => default;

    /// <summary>How far it draws beyond its rectangle on any side, as a shadow does.</summary>
    public virtual float Spill => 0;

    /// <summary>Draws into the rectangle with the paint's alpha and colour filter.</summary>
    public abstract void Draw(Drawing drawing, SKRect rect);
}
