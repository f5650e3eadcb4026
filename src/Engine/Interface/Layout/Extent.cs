using System.Globalization;

namespace Vorsk.Engine;

/// <summary>
/// How a rectangle gets its width or height: a length, "fit" for as much as its content needs, or "fill" for what its place
/// leaves free; "fill 2" takes twice the share of its neighbours.
/// </summary>
public readonly record struct Extent(ExtentKind Kind, float Value)
{
    public static Extent Fit => new(ExtentKind.Fit, 0);
    public static Extent Fill => new(ExtentKind.Fill, 1);

    public static implicit operator Extent(float length) => new(ExtentKind.Length, length);

    public static Extent Parse(string text)
    {
        if (text == "fit") return Fit;
        if (text == "fill") return Fill;
        bool fill = text.StartsWith("fill ", StringComparison.Ordinal);
        return float.TryParse(fill ? text.AsSpan(5) : text, CultureInfo.InvariantCulture, out float value)
            ? new(fill ? ExtentKind.Fill : ExtentKind.Length, value)
            : throw new FormatException($"'{text}' is no size; write a length, \"fit\" or \"fill\".");
    }
}

public enum ExtentKind
{
    /// <summary>
    /// Not said: fits the content along the direction of a layout, and across it if the layout says where things stand there.
    /// </summary>
    Free,
    Length,
    Fit,
    Fill,
}
