namespace Vorsk.Engine;

/// <summary>Places its children one after the other.</summary>
public abstract class LineLayout : LayoutGroup
{
    /// <summary>Room between neighbours.</summary>
    public float Gap { get; set; }

    /// <summary>Where the children stand along the line if they leave room.</summary>
    public Alignment Along { get; set; }

    /// <summary>Where those stand that don't fill the line's thickness.</summary>
    public Alignment Across { get; set; } = Alignment.Center;

    protected abstract Axis Line { get; }

    public override float Wanted(Axis axis)
    {
        float sum = 0, most = 0;
        int count = 0;
        foreach (var child in Object.Children)
        {
            if (!Takes(child)) continue;
            float size = SizeOf((RectTransform)child.Transform, axis);
            sum += size;
            most = Math.Max(most, size);
            count++;
        }
        return Padding.Along(axis) + (axis == Line ? sum + Gap * Math.Max(0, count - 1) : most);
    }

    protected internal override void Arrange(Axis axis)
    {
        if (axis == Line) ArrangeAlong(axis);
        else ArrangeAcross(axis);
    }

    void ArrangeAlong(Axis axis)
    {
        float free = Rect.SizeAlong(axis) - Padding.Along(axis), shares = 0;
        int count = 0;
        foreach (var child in Object.Children)
        {
            if (!Takes(child)) continue;
            var rect = (RectTransform)child.Transform;
            if (rect.ExtentAlong(axis) is { Kind: ExtentKind.Fill } fill) shares += fill.Value;
            else free -= SizeOf(rect, axis);
            count++;
        }
        free -= Gap * Math.Max(0, count - 1);

        float spare = shares > 0 ? 0 : Math.Max(0, free), gap = Gap;
        if (Along == Alignment.Spread && count > 1) gap += spare / (count - 1);
        float at = (axis == Axis.X ? Padding.Left : Padding.Top) + (Along switch { Alignment.Center => spare / 2, Alignment.End => spare, _ => 0 });
        foreach (var child in Object.Children)
        {
            if (!Takes(child)) continue;
            var rect = (RectTransform)child.Transform;
            float size = rect.ExtentAlong(axis) is { Kind: ExtentKind.Fill } fill ? Math.Max(0, free) * fill.Value / shares : SizeOf(rect, axis);
            Put(rect, axis, at, size);
            at += size + gap;
        }
    }

    void ArrangeAcross(Axis axis)
    {
        float start = axis == Axis.X ? Padding.Left : Padding.Top, room = Rect.SizeAlong(axis) - Padding.Along(axis);
        foreach (var child in Object.Children)
        {
            if (!Takes(child)) continue;
            var rect = (RectTransform)child.Transform;
            bool fills = rect.ExtentAlong(axis).Kind is ExtentKind.Fill or ExtentKind.Free;
            float size = fills ? room : SizeOf(rect, axis);
            float before = Across switch { Alignment.Center => (room - size) / 2, Alignment.End => room - size, _ => 0 };
            Put(rect, axis, start + before, size);
        }
    }

    static float SizeOf(RectTransform child, Axis axis) =>
        child.ExtentAlong(axis).Kind == ExtentKind.Length ? child.SizeAlong(axis) : LayoutPass.Wanted(child, axis);
}

/// <summary>From left to right.</summary>
public sealed class RowLayout : LineLayout
{
    protected override Axis Line => Axis.X;
}

/// <summary>From top to bottom.</summary>
public sealed class ColumnLayout : LineLayout
{
    protected override Axis Line => Axis.Y;
}
