namespace Vorsk.Engine;

/// <summary>
/// Shows numbers that change all the time. Unlike a text, which is laid out and kept, a new number costs nothing: it is put
/// together from single digits.
/// </summary>
[Authored("Number")]
public sealed class NumberLabel : Label
{
    const int Longest = 32;
    const float Blank = 0.2f;
    static readonly string[] letters = [.. Enumerable.Range(0, 128).Select(static code => ((char)code).ToString())];

    readonly char[] written = new char[Longest];
    int length;
    (long First, long? Second)? shown;
    TextStyle? facesOf, faces;

    /// <summary>As .NET formats numbers: "n0" for thousands, "00" for two digits at least.</summary>
    public string Format { get; set; } = "n0";

    /// <summary>Stands between two numbers.</summary>
    public string Between { get; set; } = "/";

    /// <summary>Gives all digits the same room, so that a running clock stands still.</summary>
    public bool Even { get; set; }

    ReadOnlySpan<char> Written => written.AsSpan(0, length);

    public void Show(long number, long? second = null)
    {
        if (shown == (number, second)) return;
        shown = (number, second);
        length = 0;
        Write(number);
        if (second is { } other)
        {
            Between.CopyTo(written.AsSpan(length));
            length += Between.Length;
            Write(other);
        }
        Redraw();
    }

    public override bool IsEmpty => length == 0;

    public override float Wanted(Axis axis) => axis == Axis.X ? MathF.Ceiling(Width()) : Height;

    protected internal override float Spill =>
        Math.Max(0, Math.Max(Width() - Rect.Width, Height - Rect.Height)) + Style.Outline + Style.Drop + Style.Size / 4;

    protected internal override void Draw(Drawing drawing)
    {
        float free = drawing.Size.Width - Width(), y = (drawing.Size.Height - Height) * VerticalAlign;
        drawing.MoveOrigin(Style.Align switch { TextAlign.Left => 0, TextAlign.Right => free, _ => free / 2 }, y);
        // The rim of a digit must not cover the one before it.
        if (Style.Outline > 0 || Style.Drop > 0) Draw(drawing, Style);
        Draw(drawing, Faces());
    }

    float Height => Style.Size * Style.LineHeight;

    void Write(long number)
    {
        number.TryFormat(written.AsSpan(length), out int added, Format, Interface.NumberForm);
        length += added;
    }

    float Width()
    {
        float width = 0;
        foreach (char letter in Written) width += Advance(letter);
        return width;
    }

    void Draw(Drawing drawing, TextStyle style)
    {
        float x = 0;
        foreach (char letter in Written)
        {
            var digit = Digit(letter);
            float advance = Advance(letter);
            digit.Draw(drawing.Canvas, x + (advance - digit.Width) / 2, 0, style);
            x += advance;
        }
    }

    TextLayout Digit(char letter) => Interface.Fonts.Layout(letters[letter], Style);

    /// <summary>A blank at the end of a text, and so one by itself, has no width.</summary>
    float Advance(char letter) =>
        letter == ' ' ? Style.Size * Blank : Digit(Even && char.IsAsciiDigit(letter) ? '0' : letter).Width;

    /// <summary>The style without its rim.</summary>
    TextStyle Faces()
    {
        if (facesOf == Style) return faces!;
        facesOf = Style;
        return faces = Style with { Outline = 0, Drop = 0 };
    }
}
