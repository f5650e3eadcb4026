namespace Vorsk.Engine;

/// <summary>The ring under a unit's feet, with a pointer for the unit that the player steers.</summary>
public sealed class FootRing : Flat
{
    static readonly Color Ink = Color.Parse("#2A2140");

    public float Radius { get; set; } = 0.62f;
    public Color Color { get; set; } = Color.White;
    public bool Pointer { get; set; }

    internal override bool OnGround => true;

    internal override void Draw(FlatBatch batch, SpriteSheet sprites, Camera camera)
    {
        int steps = Radius < 0.9f ? 24 : 36;
        var pen = new GroundPen(batch, Transform, 0.015f);
        pen.Sector(0, Radius * 0.84f, 0, 360, steps, Color.Faded(0.20f));
        pen.Sector(Radius * 0.84f, Radius * 1.06f, 0, 360, steps, Ink.Faded(0.42f));
        pen.Sector(Radius * 0.88f, Radius * 1.02f, 0, 360, steps, Color.Faded(0.95f));
        if (!Pointer) return;
        pen.Triangle(new(-0.16f, Radius * 1.08f), new(0, Radius * 1.48f), new(0.16f, Radius * 1.08f), Ink.Faded(0.42f));
        pen.Triangle(new(-0.13f, Radius * 1.12f), new(0, Radius * 1.42f), new(0.13f, Radius * 1.12f), Color.Faded(0.95f));
    }
}
