using System.Numerics;

namespace Vorsk.Engine;

/// <summary>
/// A bar over a place in the world, such as the health over somebody's head. It has the same size at any distance, and stands on
/// whole pixels, since it is only a few of them high.
/// </summary>
public sealed class Gauge : Flat
{
    (float From, float To)[] shown = [];

    /// <summary>In units of the interface's design.</summary>
    public Vector2 Size { get; set; } = new(128, 24);

    /// <summary>Stands in so many pieces side by side, which fill one after the other. Each has the size.</summary>
    public int Pieces { get; set; } = 1;
    public float Gap { get; set; } = 6;

    public Color Rim { get; set; } = Color.Parse("#2A2140");
    public Color Trough { get; set; } = Color.Parse("#1C1730");

    /// <summary>The colours of its parts, which lie over each other from the first to the last.</summary>
    public List<Color> Parts { get; set; } = [];

    /// <summary>Makes all parts brighter, up to white at 1.</summary>
    public float Flash { get; set; }

    /// <summary>The share of the bar from one line across it to the next; 0 for none. Each fifth line is stronger.</summary>
    public float Division { get; set; }

    /// <summary>How much of a thin strip under the bar is left, and its colour.</summary>
    public float Strip { get; set; }
    public Color StripColor { get; set; } = Color.White;

    /// <summary>A picture over the left end; none if not said.</summary>
    [NotAuthored]
    public SpriteName? Sign { get; set; }

    /// <summary>The side of the sign, by the height of the bar.</summary>
    public float SignSize { get; set; } = 1.8f;

    /// <inheritdoc cref="Billboard.Nearer"/>
    public float Nearer { get; set; }

    /// <summary>Says where a part begins and ends, from 0 to 1.</summary>
    public void Show(int part, float from, float to)
    {
        if (shown.Length < Parts.Count) Array.Resize(ref shown, Parts.Count);
        shown[part] = (from, to);
    }

    internal override void Draw(FlatBatch batch, SpriteSheet sprites, Camera camera)
    {
        var middle = new Facing(camera.Transform, lying: false).Nearer(Transform.Position, Nearer, camera).Point;
        var seen = camera.ToScreen(middle);
        float scale = Math.Min(camera.Pixels.X, camera.Pixels.Y) / Interface.Upright.X;
        float width = MathF.Round(Size.X * scale), height = Math.Max(5, MathF.Round(Size.Y * scale)),
            rim = Math.Max(1, MathF.Round(height / 6));
        float pixel = 2 * (camera.Orthographic ? camera.OrthographicSize : camera.Slope * seen.Z) / camera.Pixels.Y;
        float next = width + MathF.Round(Gap * scale), whole = next * (Pieces - 1) + width;
        var corner = new Vector2(MathF.Round(seen.X - whole / 2) - seen.X, MathF.Round(seen.Y - height / 2) - seen.Y);
        var pen = new Pen(batch, sprites["disc"], middle, camera.Transform.Right * pixel, camera.Transform.Up * pixel, corner);
        for (int i = 0; i < Pieces; i++) DrawPiece(pen.MovedRight(i * next), i, width, height, rim);
        if (Division > 0) DrawLines(pen, width - 2 * rim, height, rim);
        if (Strip > 0) DrawStrip(pen, width, rim);
        if (Sign is { } sign) pen.Picture(sprites[sign.Name], new(0, height / 2), MathF.Round(height * SignSize));
    }

    void DrawPiece(in Pen pen, int piece, float width, float height, float rim)
    {
        var (whole, inside) = (new Bar(0, 0, width, height), new Bar(rim, rim, width - rim, height - rim));
        pen.Fill(whole, whole, Rim);
        pen.Fill(inside, inside, Trough);
        for (int i = 0; i < shown.Length; i++)
            Draw(pen, inside, (Share(shown[i].From, piece), Share(shown[i].To, piece)), Parts[i]);
    }

    /// <summary>They hang from the upper edge; only the stronger ones reach the lower one.</summary>
    void DrawLines(in Pen pen, float length, float height, float rim)
    {
        const int strong = 5;
        for (int i = 1; i * Division < 1; i++)
        {
            float left = rim + MathF.Round(i * Division * length), low = i % strong == 0 ? rim : MathF.Round(height * 0.45f);
            pen.Fill(left, low, left + Math.Max(1, MathF.Round(rim * (i % strong == 0 ? 0.8f : 0.4f))), height - rim, Rim);
        }
    }

    void DrawStrip(in Pen pen, float width, float rim)
    {
        float line = MathF.Ceiling(rim / 2);
        var whole = new Bar(2 * rim, -rim - 2 * line, width - 2 * rim, 0);
        var inside = new Bar(whole.Left + line, whole.Bottom + line, whole.Right - line, -line);
        pen.Fill(whole, whole, Rim);
        pen.Fill(inside, inside with { Right = inside.Left + MathF.Round((inside.Right - inside.Left) * Math.Min(Strip, 1)) },
            StripColor);
    }

    /// <summary>How much of a piece lies before a point of the whole.</summary>
    float Share(float point, int piece) => Math.Clamp(point * Pieces - piece, 0, 1);

    /// <summary>The upper third of a part is lighter.</summary>
    void Draw(in Pen pen, in Bar bar, (float From, float To) part, Color color)
    {
        float length = bar.Right - bar.Left;
        var shown =
            bar with { Left = bar.Left + MathF.Round(part.From * length), Right = bar.Left + MathF.Round(part.To * length) };
        if (shown.Right <= shown.Left) return;
        var shade = Color.Lerp(color, Color.White with { A = color.A }, Flash);
        pen.Fill(bar, shown, shade);
        pen.Fill(bar, shown with { Bottom = bar.Top - MathF.Round((bar.Top - bar.Bottom) / 3) },
            Color.White.Faded(0.35f * color.A));
    }

    /// <summary>Borders in pixels, measured from the gauge's lower left corner.</summary>
    readonly record struct Bar(float Left, float Bottom, float Right, float Top);

    readonly struct Pen(FlatBatch batch, SpriteArea disc, Vector3 middle, Vector3 right, Vector3 up, Vector2 corner)
    {
        public void Fill(float left, float bottom, float toRight, float top, Color color) =>
            batch.Quad(At(left, bottom), At(toRight, bottom), At(toRight, top), At(left, top), color);

        /// <summary>Colours a part of a bar whose ends are round.</summary>
        public void Fill(in Bar bar, in Bar part, Color color)
        {
            float round = Math.Min(bar.Top - bar.Bottom, bar.Right - bar.Left) / 2, begin = bar.Left
                + round, end = bar.Right - round;
            if (part.Left < begin) Fill(bar, part with { Right = Math.Min(part.Right, begin) }, round, bar.Left, color);
            if (part.Right > begin && part.Left < end)
                Fill(bar, part with { Left = Math.Max(part.Left, begin), Right = Math.Min(part.Right, end) }, 0, 0, color);
            if (part.Right > end) Fill(bar, part with { Left = Math.Max(part.Left, end) }, round, bar.Right - 2 * round, color);
        }

        public void Picture(SpriteArea area, Vector2 centre, float side) =>
            batch.Sprite(area, At(centre.X, centre.Y), right * (side / 2), up * (side / 2), Color.White);

        public Pen MovedRight(float pixels) => new(batch, disc, middle, right, up, corner + new Vector2(pixels, 0));

        /// <param name="round">The radius of the end in which the part lies; 0 between the ends.</param>
        /// <param name="left">Where the disc of that end begins.</param>
        void Fill(in Bar bar, in Bar part, float round, float left, Color color)
        {
            float height = bar.Top - bar.Bottom;
            float from = round == 0 ? 0.5f : (part.Left - left) / (2 * round);
            float to = round == 0 ? 0.5f : (part.Right - left) / (2 * round);
            var area = disc.Part(from, (part.Bottom - bar.Bottom) / height, to, (part.Top - bar.Bottom) / height);
            batch.Sprite(area, At((part.Left + part.Right) / 2, (part.Bottom + part.Top) / 2),
                right * ((part.Right - part.Left) / 2), up * ((part.Top - part.Bottom) / 2), color);
        }

        Vector3 At(float x, float y) => middle + right * (corner.X + x) + up * (corner.Y + y);
    }
}
