using System.Numerics;

namespace Vorsk.Engine;

/// <summary>Places its children in cells of one size, row by row.</summary>
[Authored("Grid")]
public sealed class GridLayout : LayoutGroup
{
    public Vector2 CellSize { get; set; } = new(100);

    /// <summary>Room between neighbours, to the side and below.</summary>
    public Vector2 Gap { get; set; }

    /// <summary>Cells in a row; 0 for as many as there is room for.</summary>
    public int Columns { get; set; }

    /// <summary>Cells grow in width until their rows are full.</summary>
    public bool Widen { get; set; }

    /// <summary>A last row that isn't full stands in the middle.</summary>
    public bool CentersRest { get; set; }

    /// <summary>Where full rows stand if they leave room.</summary>
    public Alignment Along { get; set; }

    public override float Wanted(Axis axis)
    {
        int count = CellCount, columns = ColumnCount;
        if (axis == Axis.X) return Padding.Along(axis) + Length(Columns > 0 ? Columns : count, CellSize.X, Gap.X);
        return Padding.Along(axis) + Length((count + columns - 1) / columns, CellSize.Y, Gap.Y);
    }

    protected internal override void Arrange(Axis axis)
    {
        int columns = ColumnCount, index = 0;
        float spare = Rect.Width - Padding.Along(Axis.X) - Length(columns, CellSize.X, Gap.X), gap = Gap.X;
        if (Along == Alignment.Spread && columns > 1) gap += spare / (columns - 1);
        float width = Widen ? CellSize.X + spare / columns : CellSize.X;
        float left = Padding.Left + (Along switch { Alignment.Center => spare / 2, Alignment.End => spare, _ => 0 });
        int count = CellCount, rest = count % columns;
        float aside = CentersRest && rest > 0 ? (columns - rest) * (width + gap) / 2 : 0;
        foreach (var child in Object.Children)
        {
            if (!Takes(child)) continue;
            var rect = (RectTransform)child.Transform;
            if (axis == Axis.X)
                Put(rect, axis, left + index % columns * (width + gap) + (index >= count - rest ? aside : 0), width);
            else Put(rect, axis, Padding.Top + index / columns * (CellSize.Y + Gap.Y), CellSize.Y);
            index++;
        }
    }

    int CellCount
    {
        get
        {
            int count = 0;
            foreach (var child in Object.Children)
                if (Takes(child)) count++;
            return count;
        }
    }

    int ColumnCount => Columns > 0
        ? Columns
        : Math.Max(1, (int)((Rect.Width - Padding.Along(Axis.X) + Gap.X + 0.01f) / Math.Max(1, CellSize.X + Gap.X)));

    static float Length(int cells, float size, float gap) => cells * size + Math.Max(0, cells - 1) * gap;
}
