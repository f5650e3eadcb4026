using SkiaSharp;

namespace Vorsk.Engine;

/// <summary>Shows a text.</summary>
[Authored("Text")]
public class Label : Graphic, ILayoutContent
{
    TextLayout? layout;
    float laidOutFor;

    /// <summary>Lets the pointer through to what it stands on.</summary>
    public Label() => Hits = false;

    /// <summary>A text such as "#CANCEL" in a template is a key, and its translation is shown.</summary>
    public string Text
    {
        get;
        set
        {
            if (!Object.Awake && value.StartsWith('#')) Key = value;
            Alter(ref field, value);
        }
    } = "";

    /// <summary>
    /// What the text is translated from. It stands below the text because copies take members over in this order.
    /// </summary>
    public string? Key
    {
        get;
        set
        {
            field = value;
            if (Object.Awake) Translate();
        }
    }

    /// <summary>All of the text's looks; the members below are its parts for templates.</summary>
    [NotAuthored]
    public TextStyle Style { get; set => Alter(ref field, value); } = new();

    public float Size { get => Style.Size; set => Style = Style with { Size = value }; }
    public int Weight { get => Style.Weight; set => Style = Style with { Weight = value }; }
    public float LineHeight { get => Style.LineHeight; set => Style = Style with { LineHeight = value }; }
    public TextAlign Align { get => Style.Align; set => Style = Style with { Align = value }; }
    public TextFit Fit { get => Style.Fit; set => Style = Style with { Fit = value }; }
    public bool Tags { get => Style.Tags; set => Style = Style with { Tags = value }; }
    public float Outline { get => Style.Outline; set => Style = Style with { Outline = value }; }
    public Color OutlineColor { get => Color.From(Style.OutlineColor); set => Style = Style with { OutlineColor = value }; }
    public float Drop { get => Style.Drop; set => Style = Style with { Drop = value }; }

    /// <summary>Where the text stands between top and bottom: 0, 0.5 or 1.</summary>
    public float VerticalAlign { get; set => Change(ref field, value); } = 0.5f;

    public override Color Color
    {
        get => Color.From(Style.Color);
        set
        {
            if (value != Color) Style = Style with { Color = value };
        }
    }

    /// <summary>Shown in place of the text's own colour, as on a button that can't be used.</summary>
    internal Color? Override { get; set => Change(ref field, value); }

    /// <summary>A line in front of the character with this index.</summary>
    internal (int Index, Color Color)? Caret { get; set => Change(ref field, value); }

    /// <summary>Lies behind the whole text, so that it looks chosen.</summary>
    internal Color? Mark { get; set => Change(ref field, value); }

    /// <summary>The size that the text needs at the rectangle's present width.</summary>
    public SKSize TextSize => Layout(Rect.Width) is { } text ? new(text.Width, text.Height) : default;

    /// <summary>The size of the text on a single line.</summary>
    public SKSize LineSize
    {
        get
        {
            var line = Interface.Fonts.Layout(Text, Style);
            return new(line.Width, line.Height);
        }
    }

    /// <summary>There is nothing to read.</summary>
    public virtual bool IsEmpty => Text.Length == 0;

    /// <summary>A width that a layout gives it holds the text without breaks.</summary>
    public virtual float Wanted(Axis axis) => axis == Axis.X ? MathF.Ceiling(LineSize.Width) : TextSize.Height;

    protected override void Created() => Translate();

    /// <summary>The language has changed, and with it the shape of some letters.</summary>
    internal void Translate()
    {
        if (Key is not null) Text = Interface.Translate(Key);
        layout = null;
        Redraw();
    }

    protected internal override float Spill
    {
        get
        {
            // A long word stands out of a rectangle that is too small for it.
            var (text, rect) = (TextSize, Rect.Size);
            float over = Math.Max(0, Math.Max(text.Width - rect.X, text.Height - rect.Y));
            return over + Style.Outline + Style.Drop + Style.Glow + Style.Size / 4;
        }
    }

    protected internal override void Draw(Drawing drawing)
    {
        if (Text.Length == 0 && Caret is null) return;
        var text = Layout(drawing.Size.Width);
        float free = drawing.Size.Width - text.Width, y = (drawing.Size.Height - text.Height) * VerticalAlign;
        float x = Style.Align switch { TextAlign.Left => 0, TextAlign.Right => free, _ => free / 2 };
        drawing.MoveOrigin(x, y);
        if (Mark is { } mark)
        {
            drawing.Paint.Color = mark.Faded(0.35f);
            drawing.Canvas.DrawRect(0, text.Height * 0.05f, text.Width, text.Height * 0.9f, drawing.Paint);
        }
        text.Draw(drawing.Canvas, 0, 0, Override is { } other ? Style with { Color = other } : Style);
        if (Caret is not { } caret) return;
        drawing.Paint.Color = caret.Color;
        drawing.Canvas.DrawRect(text.CaretAt(caret.Index) - 2, text.Height * 0.1f, 4, text.Height * 0.8f, drawing.Paint);
    }

    /// <summary>How far the caret before a character is from the left edge.</summary>
    internal float CaretAt(int index) => Layout(Rect.Width).CaretAt(index);

    /// <summary>The character before which the caret is nearest to a point of the rectangle.</summary>
    internal int IndexAt(System.Numerics.Vector2 point) => Layout(Rect.Width).IndexAt(point.X - Rect.Rect.X);

    TextLayout Layout(float width)
    {
        if (layout is not null && laidOutFor == width) return layout;
        laidOutFor = width;
        return layout = Interface.Fonts.Layout(Text, Style, width);
    }

    void Alter<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        layout = null;
        field = value;
        Redraw();
    }
}
