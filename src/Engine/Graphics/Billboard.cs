using System.Numerics;

namespace Vorsk.Engine;

/// <summary>A sprite that faces the camera, or lies flat.</summary>
public sealed class Billboard : Flat
{
    public SpriteName Sprite { get; set; } = "disc";
    /// <summary>Width and height.</summary>
    public Vector2 Size { get; set; } = Vector2.One;
    /// <summary>Degrees, against the clock.</summary>
    public float Angle { get; set; }
    public Color Color { get; set; } = Color.White;
    public bool Lying { get; set; }
    /// <summary>How far it is drawn in front of its place, so that the figure behind it doesn't cover it.</summary>
    public float Nearer { get; set; }

    internal override bool OnGround => Lying;

    internal override void Draw(FlatBatch batch, SpriteSheet sprites, Camera camera)
    {
        var facing = new Facing(Lying ? Transform : camera.Transform, Lying);
        var scale = Transform.WorldScale;
        var (middle, shrink) = facing.Nearer(Transform.Position, Lying ? 0 : Nearer, camera);
        var (right, up) = facing.Turned(Angle);
        batch.Sprite(sprites[Sprite.Name], middle, right * (Size.X / 2 * scale.X * shrink),
            up * (Size.Y / 2 * (Lying ? scale.Z : scale.Y) * shrink), Color);
    }
}
