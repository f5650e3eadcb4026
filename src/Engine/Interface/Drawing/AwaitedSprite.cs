using SkiaSharp;

namespace Vorsk.Engine;

/// <summary>The name of a sprite that is made when the image that shows it is created.</summary>
sealed class AwaitedSprite : Sprite
{
    public override void Draw(Drawing drawing, SKRect rect) { }
}
