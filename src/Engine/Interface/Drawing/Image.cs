using System.Numerics;
using SkiaSharp;

namespace Vorsk.Engine;

/// <summary>Shows a sprite, whole or in part.</summary>
public class Image : Graphic
{
    readonly Tint tint = new();

    public Sprite? Sprite { get; set => Change(ref field, Object.Awake ? Made(value) : value); }

    /// <summary>Shown in place of the sprite, as on a button that is held down.</summary>
    internal Sprite? Override { get; set => Change(ref field, value); }

    /// <summary>Shown in place of an icon's colour, as on a button that can't be used.</summary>
    internal Color? IconOverride { get; set => Change(ref field, value); }

    /// <summary>Drawn without colour and darker, as what is locked.</summary>
    public bool Grey { get; set => Change(ref field, value); }

    /// <summary>Width of the ink rim around an icon; if not said, one that suits its size.</summary>
    public float? Rim { get; set => Change(ref field, value); }

    /// <summary>Keeps the sprite's proportions and leaves the rest of the rectangle free.</summary>
    public bool KeepAspect { get; set => Change(ref field, value); }

    /// <summary>How much is shown, from 0 to 1.</summary>
    public float FillAmount { get; set => Change(ref field, Math.Clamp(value, 0, 1)); } = 1;

    public FillMethod FillMethod { get; set => Change(ref field, value); }

    protected internal override float Spill => Shown?.Spill ?? 0;

    /// <summary>An icon takes the colour itself, as its rim must stay dark.</summary>
    Sprite? Shown => (Override ?? Sprite) switch
    {
        IconSprite icon => icon.With((IconOverride ?? Color) with { A = 1 }, Rim ?? RimFor(Math.Min(Rect.Width, Rect.Height))),
        var sprite => sprite,
    };

    /// <summary>
    /// Has the picture of a scene taken in the size in which the image shows it, also while nobody sees the image.
    /// </summary>
    /// <param name="growth">How much larger the image will be by then.</param>
    /// <returns>Whether it is there. Other sprites need no time.</returns>
    public bool Prepare(Vector2 growth = default) => Sprite is not SceneSprite scene
        || Object.GetInParents<Canvas>() is { Root.Scale: var scale }
            && scene.Prepare((Rect.Width + growth.X) * scale, (Rect.Height + growth.Y) * scale);

    protected override void Created() => Sprite = Made(Sprite);

    Sprite? Made(Sprite? sprite) => sprite is AwaitedSprite awaited ? Interface.Sprites.Find(awaited.Name) : sprite;

    protected internal override void Draw(Drawing drawing)
    {
        if (Shown is not { } sprite || FillAmount <= 0) return;
        tint.Apply(drawing.Paint, sprite is IconSprite ? Color.White with { A = Color.A } : Color, Grey);
        var place = KeepAspect || sprite is IconSprite ? Fit(drawing.Bounds, sprite.NaturalSize) : drawing.Bounds;
        if (FillAmount >= 1)
        {
            sprite.Draw(drawing, place);
            return;
        }
        drawing.Canvas.Save();
        ClipToAmount(drawing.Canvas, place);
        sprite.Draw(drawing, place);
        drawing.Canvas.Restore();
    }

    void ClipToAmount(SKCanvas canvas, SKRect place)
    {
        float width = place.Width * FillAmount, height = place.Height * FillAmount, spill = Spill;
        var whole = SKRect.Inflate(place, spill, spill);
        switch (FillMethod)
        {
            case FillMethod.Right:
                canvas.ClipRect(whole with { Right = place.Left + width }, antialias: true);
                break;
            case FillMethod.Left:
                canvas.ClipRect(whole with { Left = place.Right - width }, antialias: true);
                break;
            case FillMethod.Up:
                canvas.ClipRect(whole with { Top = place.Bottom - height }, antialias: true);
                break;
            case FillMethod.Down:
                canvas.ClipRect(whole with { Bottom = place.Top + height }, antialias: true);
                break;
            default:
                using (var wedge = Wedge(whole)) canvas.ClipPath(wedge, antialias: true);
                break;
        }
    }

    /// <summary>A piece of pie that starts at the top and is large enough for the corners.</summary>
    SKPath Wedge(SKRect whole)
    {
        float radius = MathF.Sqrt(whole.Width * whole.Width + whole.Height * whole.Height) / 2;
        var around = new SKRect(whole.MidX - radius, whole.MidY - radius, whole.MidX + radius, whole.MidY + radius);
        using var pie = new SKPathBuilder();
        pie.MoveTo(whole.MidX, whole.MidY);
        pie.ArcTo(around, -90, FillMethod == FillMethod.Clockwise ? 360 * FillAmount : -360 * FillAmount, false);
        pie.Close();
        return pie.Detach();
    }

    static float RimFor(float size) => MathF.Round(2.2f + size * 0.034f);

    static SKRect Fit(SKRect bounds, SKSize size) => size.IsEmpty ? bounds : bounds.AspectFit(size);
}
