using System.Numerics;

namespace Vorsk.Engine;

/// <summary>
/// A flat mark on the ground: where an action will land, or how far it reaches. As it comes it is one unit across; its object's
/// scale makes it larger, but not its edge.
/// </summary>
public sealed class GroundShape : Flat
{
    const int Steps = 48;
    const float SoftWidth = 1.6f;
    /// <summary>The straight sides of a fan are a finer line than its arc.</summary>
    const float RimWidth = 0.5f, SideWidth = 0.6f, SideStrength = 0.7f, FrontStrength = 0.8f;

    public GroundForm Form { get; set; }
    public float Radius { get; set; } = 0.5f;
    /// <summary>A hole in the middle, or the near border of a fan.</summary>
    public float InnerRadius { get; set; }
    /// <summary>The whole opening of a fan.</summary>
    public float Degrees { get; set; } = 80;
    /// <summary>Width and length of a rectangle.</summary>
    public Vector2 Size { get; set; } = Vector2.One;

    /// <summary>A rectangle ends in an arrow head, whose tip lies where it would end.</summary>
    public bool HasHead { get; set; }

    public Color Color { get; set; } = Color.White;
    public Color Edge { get; set; } = Color.Clear;
    public float EdgeWidth { get; set; } = 0.09f;
    /// <summary>A thin line around the edge, so that it is seen on ground of any colour.</summary>
    public Color Rim { get; set; } = Color.Clear;
    /// <summary>How much is seen of all colours.</summary>
    public float Alpha { get; set; } = 1;
    /// <summary>How far a second, smaller shape has grown inside: a warning lands when it is full.</summary>
    public float Fill { get; set; }
    public Color FillColor { get; set; } = Color.Clear;
    /// <summary>
    /// How much of its colours is left away from the edges, so that the ground can be seen through a large mark.
    /// </summary>
    public float Middle { get; set; } = 1;
    /// <summary>Where several of these lie on each other, the ground is coloured only once.</summary>
    public bool Joined { get; set; }
    /// <summary>How far it lies above the ground.</summary>
    public float Lift { get; set; } = 0.02f;

    internal override bool OnGround => true;

    internal override void Draw(FlatBatch batch, SpriteSheet sprites, Camera camera)
    {
        if (!Joined)
        {
            DrawArea(batch);
            DrawFill(batch);
        }
        var pen = new GroundPen(batch, Transform, Lift);
        if (Rim.A > 0) DrawRim(pen, Rim.Faded(Alpha));
        DrawEdge(pen, Edge.Faded(Alpha));
        DrawFront(pen, Edge.Faded(Alpha));
    }

    internal void DrawArea(FlatBatch batch) => Cover(new(batch, Transform, Lift), 1, Color.Faded(Alpha));

    internal void DrawFill(FlatBatch batch)
    {
        if (Fill > 0) Cover(new(batch, Transform, Lift), Math.Min(Fill, 1), FillColor.Faded(Alpha));
    }

    /// <summary>
    /// The length of a rectangle without its head. The head is broader than the rest and half as long as broad.
    /// </summary>
    float Shaft => HasHead ? Math.Max(0, Size.Y - HeadSide) : Size.Y;
    float HeadSide => Size.X * 0.85f;

    /// <summary>The half opening in degrees.</summary>
    float Half => Form == GroundForm.Fan ? Degrees / 2 : 180;

    /// <summary>
    /// Colours the part of the shape that has been reached from its near end. The colour is strongest where that part ends.
    /// </summary>
    void Cover(GroundPen pen, float share, Color color)
    {
        var pale = color.Faded(Middle);
        float near = Form == GroundForm.Rectangle ? 0 : InnerRadius, whole = Form == GroundForm.Rectangle ? Shaft : Radius;
        float far = near + (whole - near) * share, soft = Middle < 1
            ? Math.Max(far - SoftWidth / Math.Max(pen.Scale, 1e-3f), near) : far;
        switch (Form)
        {
            case GroundForm.Rectangle:
                pen.Rectangle(-Size.X / 2, 0, Size.X / 2, soft, pale);
                if (soft < far) pen.Rectangle(-Size.X / 2, soft, Size.X / 2, far, pale, color);
                if (HasHead && share == 1) pen.Triangle(new(-HeadSide, Shaft), new(0, Size.Y), new(HeadSide, Shaft), color);
                return;
            // The near border of a fan with a hole is the straight line between its corners.
            case GroundForm.Fan when near > 0:
                pen.CutSector(near, soft, Half, Steps, pale);
                break;
            default:
                pen.Sector(near, soft, -Half, Half, Steps, pale);
                break;
        }
        if (soft < far) pen.Sector(soft, far, -Half, Half, Steps, pale, color);
    }

    /// <summary>A line runs ahead of the fill, as not everybody sees its red on the ground.</summary>
    void DrawFront(GroundPen pen, Color color)
    {
        if (Fill is <= 0 or >= 1) return;
        var pale = color.Faded(FrontStrength);
        float width = EdgeWidth / Math.Max(pen.Scale, 1e-3f);
        if (Form == GroundForm.Rectangle)
        {
            pen.Rectangle(-Size.X / 2, Math.Max(0, Shaft * Fill - width), Size.X / 2, Shaft * Fill, pale);
            return;
        }
        float front = InnerRadius + (Radius - InnerRadius) * Fill;
        pen.Sector(Math.Max(InnerRadius, front - width), front, -Half, Half, Steps, pale);
    }

    /// <summary>Its slanting sides, which meet at a right angle, and the barbs.</summary>
    void DrawHeadEdge(GroundPen pen, float width, Color color)
    {
        float diagonal = MathF.Sqrt(2) * width;
        Vector2 tip = new(0, Size.Y), insideTip = tip - new Vector2(0, diagonal);
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            Vector2 barb = new(side * HeadSide, Shaft), insideBarb = barb + new Vector2(-side * (width + diagonal), width);
            Vector2 neck = new(side * Size.X / 2, Shaft), insideNeck = neck + new Vector2(0, width);
            pen.Quad(barb, tip, insideTip, insideBarb, color);
            pen.Quad(barb, neck, insideNeck, insideBarb, color);
        }
    }

    void DrawRim(GroundPen pen, Color color)
    {
        float width = EdgeWidth * RimWidth / Math.Max(pen.Scale, 1e-3f);
        if (Form != GroundForm.Rectangle)
        {
            pen.Sector(Radius, Radius + width, -Half, Half, Steps, color);
            return;
        }
        float side = Size.X / 2, across = EdgeWidth * RimWidth / Math.Max(pen.ScaleX, 1e-3f);
        pen.Rectangle(-side - across, 0, -side, Shaft, color);
        pen.Rectangle(side, 0, side + across, Shaft, color);
        if (HasHead) DrawHeadRim(pen, width, color);
    }

    void DrawHeadRim(GroundPen pen, float width, Color color)
    {
        Vector2 tip = new(0, Size.Y), above = new(0, MathF.Sqrt(2) * width), below = new(0, -width);
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            Vector2 barb = new(side * HeadSide, Shaft), neck = new(side * Size.X / 2, Shaft);
            pen.Quad(barb, tip, tip + above, barb + above, color);
            pen.Quad(barb, neck, neck + below, barb + below, color);
        }
    }

    void DrawEdge(GroundPen pen, Color color)
    {
        float width = EdgeWidth / Math.Max(pen.Scale, 1e-3f);
        if (Form == GroundForm.Rectangle)
        {
            // The scale of a rectangle is uneven; its long sides carry the edge.
            float side = Size.X / 2, across = EdgeWidth / Math.Max(pen.ScaleX, 1e-3f);
            pen.Rectangle(-side, 0, across - side, Shaft, color);
            pen.Rectangle(side - across, 0, side, Shaft, color);
            if (HasHead) DrawHeadEdge(pen, width, color);
            return;
        }
        pen.Sector(Radius - width, Radius, -Half, Half, Steps, color);
        if (Form == GroundForm.Circle && InnerRadius > 0) pen.Sector(InnerRadius, InnerRadius + width, -Half, Half, Steps, color);
        if (Form != GroundForm.Fan) return;
        foreach (float side in (ReadOnlySpan<float>)[-Half, Half])
            pen.Ray(InnerRadius, Radius - width, side, width * SideWidth, color.Faded(SideStrength));
    }
}
