namespace Vorsk.Engine;

/// <summary>
/// A short text in the world that faces the camera, such as the number over somebody who was hit: digits and capitals.
/// </summary>
public sealed class SpriteText : Flat
{
    public string Text { get; set; } = "";
    /// <summary>Height of a line.</summary>
    public float Size { get; set; } = 0.5f;
    public Color Color { get; set; } = Color.White;
    /// <inheritdoc cref="Billboard.Nearer"/>
    public float Nearer { get; set; }

    internal override void Draw(FlatBatch batch, SpriteSheet sprites, Camera camera)
    {
        if (Color.A <= 0) return;
        var facing = new Facing(camera.Transform, lying: false);
        var (middle, shrink) = facing.Nearer(Transform.Position, Nearer, camera);
        float size = Size * Transform.WorldScale.X * shrink, width = 0;
        foreach (char letter in Text) width += sprites.Letter(letter).Advance;
        var (right, up) = facing.Turned(0);
        var place = middle - right * (width * size / 2);
        foreach (char letter in Text)
        {
            var (area, advance) = sprites.Letter(letter);
            place += right * (advance * size / 2);
            batch.Sprite(area, place, right * (size / 2), up * (size / 2), Color);
            place += right * (advance * size / 2);
        }
    }
}
