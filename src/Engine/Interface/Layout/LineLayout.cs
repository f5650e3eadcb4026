namespace Vorsk.Engine;

/// <summary>Places its children one after the other.</summary>
public abstract class LineLayout : LayoutGroup
{
    /// <summary>Room between neighbours.</summary>
    public float Gap { get; set; }

    /// <summary>Where the children stand along the line if they leave room.</summary>
    public Alignment Along { get; set; }

    /// <summary>Where they stand in the line's thickness.</summary>
    public Alignment Across { get; set; }

    /// <summary>A row that runs downwards, a column that runs to the right.</summary>
    public bool Turned { get; set; }

    protected abstract Axis Way { get; }

    Axis Line => Turned ? Axis.Y - (int)Way : Way;

    public override float Wanted(Axis axis)
    {
        float sum = 0, most = 0;
        int count = 0;
        foreach (var child in Object.Children)
        {
            if (!Stands(child)) continue;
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
        var (free, shares, yielding, count) = Room(axis);
        float spare = shares > 0 ? 0 : Math.Max(0, free);
        float kept = free < 0 && yielding > 0 ? Math.Max(0, 1 + free / yielding) : 1;
        float gap = Along == Alignment.Spread && count > 1 ? Gap + spare / (count - 1) : Gap;
        float at = axis == Axis.X ? Padding.Left : Padding.Top;
        if (Along == Alignment.Center) at += spare / 2;
        if (Along == Alignment.End) at += spare;
        foreach (var child in Object.Children)
        {
            if (!Stands(child)) continue;
            var rect = (RectTransform)child.Transform;
            bool fills = rect.ExtentAlong(axis).Kind == ExtentKind.Fill;
            float size = fills ? Math.Max(0, free) * rect.ExtentAlong(axis).Value / shares : SizeOf(rect, axis);
            if (Yields(rect, axis)) size *= kept;
            Put(rect, axis, at, size);
            at += size + gap;
        }
    }

    /// <returns>
    /// What the children leave free, the shares in it of those that fill, and how much of the rest can shrink if it is negative.
    /// </returns>
    (float Free, float Shares, float Yielding, int Count) Room(Axis axis)
    {
        float free = Rect.SizeAlong(axis) - Padding.Along(axis), shares = 0, yielding = 0;
        int count = 0;
        foreach (var child in Object.Children)
        {
            if (!Stands(child)) continue;
            var rect = (RectTransform)child.Transform;
            float size = SizeOf(rect, axis);
            if (rect.ExtentAlong(axis) is { Kind: ExtentKind.Fill } fill) shares += fill.Value;
            else free -= size;
            if (Yields(rect, axis)) yielding += size;
            count++;
        }
        return (free - Gap * Math.Max(0, count - 1), shares, yielding, count);
    }

    void ArrangeAcross(Axis axis)
    {
        float start = axis == Axis.X ? Padding.Left : Padding.Top, room = Rect.SizeAlong(axis) - Padding.Along(axis);
        foreach (var child in Object.Children)
        {
            if (!Stands(child)) continue;
            var rect = (RectTransform)child.Transform;
            var kind = rect.ExtentAlong(axis).Kind;
            bool fills = kind == ExtentKind.Fill || kind == ExtentKind.Free && Across == Alignment.Stretch;
            float size = fills ? room : SizeOf(rect, axis);
            float before = Across switch { Alignment.Start => 0, Alignment.End => room - size, _ => (room - size) / 2 };
            Put(rect, axis, start + before, size);
        }
    }

    /// <summary>Texts give way when there is too little room: they can shrink and break.</summary>
    static bool Yields(RectTransform child, Axis axis) =>
        child.ExtentAlong(axis).Kind is ExtentKind.Free or ExtentKind.Fit && child.Object.Get<Label>() is not null;

    /// <summary>A row closes up where a text is empty.</summary>
    bool Stands(SceneObject child) => Takes(child)
        && !(Line == Axis.X && child.Get<Label>() is { IsEmpty: true } && Yields((RectTransform)child.Transform, Axis.X));

    static float SizeOf(RectTransform child, Axis axis) =>
        child.ExtentAlong(axis).Kind == ExtentKind.Length ? child.SizeAlong(axis) : LayoutPass.Wanted(child, axis);
}

/// <summary>From left to right.</summary>
[Authored("Row")]
public sealed class RowLayout : LineLayout
{
    protected override Axis Way => Axis.X;
}

/// <summary>From top to bottom.</summary>
[Authored("Column")]
public sealed class ColumnLayout : LineLayout
{
    protected override Axis Way => Axis.Y;
}
