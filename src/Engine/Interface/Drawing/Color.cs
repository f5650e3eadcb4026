using System.Globalization;
using SkiaSharp;

namespace Vorsk.Engine;

/// <summary>A colour with parts from 0 to 1, not multiplied by its alpha.</summary>
public readonly record struct Color(float R, float G, float B, float A = 1)
{
    public static readonly Color White = new(1, 1, 1);
    public static readonly Color Black = new(0, 0, 0);
    public static readonly Color Clear = new(0, 0, 0, 0);

    public Color Faded(float alpha) => this with { A = A * alpha };

    public static Color Lerp(Color from, Color to, float t) => new(
        float.Lerp(from.R, to.R, t), float.Lerp(from.G, to.G, t), float.Lerp(from.B, to.B, t), float.Lerp(from.A, to.A, t));

    public static implicit operator SKColorF(Color c) => new(c.R, c.G, c.B, c.A);

    public static implicit operator SKColor(Color c) => (SKColor)(SKColorF)c;

    public static Color From(SKColor c) => new(c.Red / 255f, c.Green / 255f, c.Blue / 255f, c.Alpha / 255f);

    /// <summary>Reads #RGB, #RRGGBB or #RRGGBBAA.</summary>
    public static bool TryParse(ReadOnlySpan<char> text, out Color color)
    {
        color = default;
        if (text.IsEmpty || text[0] != '#') return false;
        var digits = text[1..];
        if (!uint.TryParse(digits, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out uint value)) return false;
        switch (digits.Length)
        {
            case 3:
                color = new((value >> 8) / 15f, (value >> 4 & 15) / 15f, (value & 15) / 15f);
                return true;
            case 6:
                color = FromBytes(value << 8 | 0xFF);
                return true;
            case 8:
                color = FromBytes(value);
                return true;
            default:
                return false;
        }
    }

    public static Color Parse(ReadOnlySpan<char> text) =>
        TryParse(text, out var color) ? color : throw new FormatException($"'{text}' is no colour; write #RRGGBB or #RRGGBBAA.");

    /// <summary>#RRGGBB, with two digits more unless it covers all.</summary>
    public override string ToString()
    {
        SKColor bytes = this;
        return $"#{bytes.Red:X2}{bytes.Green:X2}{bytes.Blue:X2}{(bytes.Alpha < 255 ? $"{bytes.Alpha:X2}" : "")}";
    }

    static Color FromBytes(uint rgba) =>
        new((rgba >> 24) / 255f, (rgba >> 16 & 255) / 255f, (rgba >> 8 & 255) / 255f, (rgba & 255) / 255f);
}
