using System.Numerics;

namespace Vorsk.Engine;

/// <summary>
/// A flat mark on the ground: where an action will land, or how far it reaches. As it comes it is one unit across; its object's
/// scale makes it larger, but not its edge.
/// </summary>
public sealed class GroundShape : Flat
{
    const int Steps = 48;

    public GroundForm Form { get; set; }
    public float Radius { get; set; } = 0.5f;
    /// <summary>A hole in the middle, or the near border of a fan.</summary>
    public float InnerRadius { get; set; }
    /// <summary>The whole opening of a fan.</summary>
    public float Degrees { get; set; } = 80;
    /// <summary>Width and length of a rectangle.</summary>
    public Vector2 Size { get; set; } = Vector2.One;

    public Color Color { get; set; } = Color.White;
    public Color Edge { get; set; } = Color.Clear;
    public float EdgeWidth { get; set; } = 0.09f;
    /// <summary>How much is seen of all colours.</summary>
    public float Alpha { get; set; } = 1;
    /// <summary>How far a second, smaller shape has grown inside: a warning lands when it is full.</summary>
    public float Fill { get; set; }
    public Color FillColor { get; set; } = Color.Clear;
    /// <summary>How far it lies above the ground.</summary>
    public float Lift { get; set; } = 0.02f;

    internal override bool OnGround => true;

    internal override void Draw(FlatBatch batch, SpriteSheet sprites, Camera camera)
    {
        var pen = new GroundPen(batch, Transform, Lift);
        float edge = EdgeWidth / Math.Max(pen.Scale, 1e-3f);
        var (color, fill, rim) = (Color.Faded(Alpha), FillColor.Faded(Alpha), Edge.Faded(Alpha));
        switch (Form)
        {
            case GroundForm.Rectangle:
                DrawRectangle(pen, color, fill, rim);
                break;
            case GroundForm.Fan when InnerRadius > 0:
                DrawCutFan(pen, edge, color, fill, rim);
                break;
            default:
                float half = Form == GroundForm.Fan ? Degrees / 2 : 180;
                pen.Sector(InnerRadius, Radius, -half, half, Steps, color);
                if (Fill > 0) pen.Sector(InnerRadius, InnerRadius + (Radius - InnerRadius) * Math.Min(Fill, 1), -half, half, Steps, fill);
                pen.Sector(Radius - edge, Radius, -half, half, Steps, rim);
                if (InnerRadius > 0) pen.Sector(InnerRadius, InnerRadius + edge, -half, half, Steps, rim);
                break;
        }
    }

    void DrawRectangle(GroundPen pen, Color color, Color fill, Color rim)
    {
        float side = Size.X / 2, length = Size.Y;
        // The scale of a rectangle is uneven; its long sides carry the edge.
        float across = EdgeWidth / Math.Max(pen.ScaleX, 1e-3f);
        pen.Rectangle(-side, 0, side, length, color);
        if (Fill > 0) pen.Rectangle(-side, 0, side, length * Math.Min(Fill, 1), fill);
        pen.Rectangle(-side, 0, across - side, length, rim);
        pen.Rectangle(side - across, 0, side, length, rim);
    }

    /// <summary>The near border of a fan with a hole is the straight line between its corners.</summary>
    void DrawCutFan(GroundPen pen, float edge, Color color, Color fill, Color rim)
    {
        float half = Degrees / 2;
        pen.CutSector(InnerRadius, Radius, half, Steps, color);
        if (Fill > 0) pen.CutSector(InnerRadius, InnerRadius + (Radius - InnerRadius) * Math.Min(Fill, 1), half, Steps, fill);
        pen.Sector(Radius - edge, Radius, -half, half, Steps, rim);
    }
}
