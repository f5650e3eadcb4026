using System.Globalization;
using SkiaSharp;

namespace Vorsk.Engine;

/// <summary>
/// What a shape is filled with. Written as one colour or several, each with an optional place in percent and parted by commas:
/// from top to bottom, at an angle ("100deg #5B2F9B, #A766D8 62, #F2A07C"), or outward from a point given in percent
/// ("disc 50 38, #B83A31 34, #9D231C 34.5").
/// </summary>
public sealed class Fill
{
    readonly SKColor[] colors;
    readonly float[] places;

    Fill(SKColor[] colors, float[] places) => (this.colors, this.places) = (colors, places);

    /// <summary>Degrees clockwise from upward, the way the colours run; downward if nothing else is said.</summary>
    public float Angle { get; private init; } = 180;

    /// <summary>The middle of colours that run outward, as parts of width and height.</summary>
    public SKPoint? Center { get; private init; }

    public bool Plain => colors.Length == 1;

    /// <summary>The same colours stand in every column, so that the middle of a picture can be stretched sideways.</summary>
    public bool Columns => Center is null && Angle is 180 or 0;

    public bool Opaque => Array.TrueForAll(colors, c => c.Alpha == 255);

    public static Fill Of(Color color) => new([color], [0]);

    public static Fill Parse(string text)
    {
        var parts = text.Split(',', StringSplitOptions.TrimEntries);
        float angle = 180;
        SKPoint? center = null;
        int first = 0;
        if (parts[0].StartsWith("disc ", StringComparison.Ordinal))
        {
            var at = parts[0].Split(' ');
            center = at.Length == 3 ? new SKPoint(Number(at[1], text) / 100, Number(at[2], text) / 100) : throw Wrong(text);
            first = 1;
        }
        else if (parts[0].IndexOf("deg ", StringComparison.Ordinal) is > 0 and var deg)
        {
            angle = Number(parts[0][..deg], text);
            parts[0] = parts[0][(deg + 4)..];
        }

        var colors = new SKColor[parts.Length - first];
        var places = new float[colors.Length];
        if (colors.Length == 0) throw Wrong(text);
        for (int i = 0; i < colors.Length; i++)
        {
            var words = parts[first + i].Split(' ');
            if (words.Length > 2 || !Color.TryParse(words[0], out var color)) throw Wrong(text);
            colors[i] = color;
            places[i] = words.Length == 2 ? Number(words[1], text) / 100 : colors.Length == 1 ? 0 : i / (colors.Length - 1f);
        }
        return new(colors, places) { Angle = angle, Center = center };
    }

    /// <summary>Sets the paint up to fill this rectangle.</summary>
    public void Apply(SKPaint paint, SKRect rect)
    {
        paint.Color = Plain ? colors[0] : SKColors.White;
        paint.Shader = Plain ? null : Center is { } center ? Outward(rect, center) : Along(rect);
    }

    SKShader Along(SKRect rect)
    {
        // The first and last colour touch opposite corners, as in style sheets.
        float radians = Angle * MathF.PI / 180, sin = MathF.Sin(radians), cos = MathF.Cos(radians);
        float half = (MathF.Abs(rect.Width * sin) + MathF.Abs(rect.Height * cos)) / 2;
        SKPoint way = new(sin * half, -cos * half), middle = new(rect.MidX, rect.MidY);
        return SKShader.CreateLinearGradient(middle - way, middle + way, colors, places, SKShaderTileMode.Clamp);
    }

    SKShader Outward(SKRect rect, SKPoint center)
    {
        var middle = new SKPoint(rect.Left + center.X * rect.Width, rect.Top + center.Y * rect.Height);
        float x = Math.Max(middle.X - rect.Left, rect.Right - middle.X);
        float y = Math.Max(middle.Y - rect.Top, rect.Bottom - middle.Y);
        return SKShader.CreateRadialGradient(middle, MathF.Sqrt(x * x + y * y), colors, places, SKShaderTileMode.Clamp);
    }

    static float Number(string text, string all) =>
        float.TryParse(text, CultureInfo.InvariantCulture, out float number) ? number : throw Wrong(all);

    static FormatException Wrong(string text) => new(
        $"'{text}' is no fill; write \"#FFDC74, #FFB53C\", \"100deg #5B2F9B, #F2A07C\" or \"disc 50 38, #B83A31 34, #75140C\".");
}
