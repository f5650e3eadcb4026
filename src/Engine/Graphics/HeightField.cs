using System.Numerics;

namespace Vorsk.Engine;

/// <summary>
/// A surface of squares whose corners lie at different heights. The higher a square, the nearer it is to the second colour.
/// </summary>
public sealed class HeightField : Flat
{
    const int Tones = 4;
    float[] heights = [];

    /// <summary>Width and depth.</summary>
    public Vector2 Size { get; set; } = new(10);
    /// <summary>Breadth and depth of a square.</summary>
    public float Step { get; set; } = 1;
    public Color Low { get; set; } = Color.White;
    public Color High { get; set; } = Color.White;
    /// <summary>Between these heights one colour becomes the other. What lies lower isn't drawn.</summary>
    public float Bottom { get; set; }
    public float Top { get; set; } = 1;

    /// <summary>The height of a point, in the surface's own space.</summary>
    [NotAuthored]
    public Func<Vector2, float>? HeightAt { get; set; }

    internal override bool OnGround => true;

    internal override void Draw(FlatBatch batch, SpriteSheet sprites, Camera camera)
    {
        int columns = Math.Max((int)(Size.X / Step), 1), rows = Math.Max((int)(Size.Y / Step), 1), corners = columns + 1;
        if (heights.Length != corners * (rows + 1)) heights = new float[corners * (rows + 1)];
        for (int i = 0; i < heights.Length; i++) heights[i] = HeightAt?.Invoke(Place(i)) ?? 0;
        for (int row = 0; row < rows; row++)
            for (int i = row * corners; i < row * corners + columns; i++)
            {
                float a = heights[i], b = heights[i + 1], c = heights[i + corners + 1], d = heights[i + corners];
                if (MathF.Max(MathF.Max(a, b), MathF.Max(c, d)) <= Bottom) continue;
                float share = Math.Clamp(((a + b + c + d) / 4 - Bottom) / (Top - Bottom), 0, 1);
                batch.Quad(Corner(i), Corner(i + 1), Corner(i + corners + 1), Corner(i + corners),
                    Color.Lerp(Low, High, MathF.Round(share * Tones) / Tones));
            }

        Vector2 Place(int corner) => new Vector2(corner % corners, corner / corners) * Step - Size / 2;

        Vector3 Corner(int corner)
        {
            var place = Place(corner);
            return Transform.ToWorld(new(place.X, heights[corner], place.Y));
        }
    }
}
