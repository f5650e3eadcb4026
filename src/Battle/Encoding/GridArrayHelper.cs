namespace KelGameLogic;

/// <summary>Grids as one array of cells or as an array of rows.</summary>
/// <remarks>Spare: for code.</remarks>
public static class GridArrayHelper
{
    /// <exception cref="ArgumentException">The cells do not fill the rows.</exception>
    public static int[][] Split(ReadOnlySpan<int> cells, int width, int rows)
    {
        if (width < 0 || rows < 0 || cells.Length < (long)width * rows)
            throw new ArgumentException($"{cells.Length} cells do not fill {rows} rows of {width}", nameof(cells));
        var result = new int[rows][];
        for (int i = 0; i < rows; i++)
            result[i] = cells.Slice(i * width, width).ToArray();
        return result;
    }

    /// <exception cref="ArgumentException">The rows have different lengths.</exception>
    public static int[] Flatten(int[][] rows)
    {
        int width = rows.Length == 0 ? 0 : rows[0].Length;
        var cells = new int[rows.Length * width];
        for (int i = 0; i < rows.Length; i++)
        {
            if (rows[i].Length != width)
                throw new ArgumentException($"Row {i} has {rows[i].Length} cells, the first row {width}", nameof(rows));
            rows[i].CopyTo(cells, i * width);
        }
        return cells;
    }
}
