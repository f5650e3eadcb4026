namespace Vorsk.Client;

/// <summary>How many tasks of the week are done, on a bar in five pieces with a mark at the end of each.</summary>
public sealed class WeeklyProgressBarElement : InterfaceComponent
{
    const int PointsPerMark = 6;

    public List<Slider> Bars { get; set; } = [];
    public List<Label> MileStones { get; set; } = [];
    public Color Reached { get; set; }
    public Color Ahead { get; set; }

    public void SetProgress(int points)
    {
        for (int i = 0; i < Bars.Count; i++)
        {
            Bars[i].Value = FillOf(i, points);
            MileStones[i].Color = IsReached(i, points) ? Reached : Ahead;
        }
    }

    /// <summary>A piece is full one point before its mark.</summary>
    internal static float FillOf(int piece, int points) =>
        Math.Clamp((points - piece * PointsPerMark) / (PointsPerMark - 1f), 0, 1);

    internal static bool IsReached(int mark, int points) => points >= (mark + 1) * PointsPerMark;
}
