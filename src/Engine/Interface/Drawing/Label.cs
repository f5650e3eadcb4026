using SkiaSharp;

namespace Vorsk.Engine;

/// <summary>Shows a text.</summary>
public sealed class Label : Graphic, ILayoutContent
{
    TextLayout? layout;
    float laidOutFor;

    public string Text { get; set => Alter(ref field, value); } = "";

    public TextStyle Style { get; set => Alter(ref field, value); } = new();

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

    /// <summary>A width that a layout gives it holds the text without breaks.</summary>
    public float Wanted(Axis axis) => axis == Axis.X ? MathF.Ceiling(LineSize.Width) : TextSize.Height;

    protected internal override float Spill => Style.Outline + Style.Drop + Style.Size / 4;

    protected internal override void Draw(Drawing drawing)
    {
        if (Text.Length == 0) return;
        var text = Layout(drawing.Size.Width);
        float free = drawing.Size.Width - text.Width;
        float x = Style.Align switch { TextAlign.Left => 0, TextAlign.Right => free, _ => free / 2 };
        text.Draw(drawing.Canvas, x, (drawing.Size.Height - text.Height) * VerticalAlign, Style);
    }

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
