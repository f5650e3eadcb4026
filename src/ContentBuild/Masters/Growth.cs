namespace Vorsk.ContentBuild.Masters;

/// <summary>How strong heroes become, by the rules of the battles.</summary>
/// <param name="gearCurve">What gear adds at each of its levels.</param>
sealed class Growth(decimal[] gearCurve)
{
    /// <summary>What a hero has, as a multiple of the beginning.</summary>
    public double Strength(int level, int rank, int gear) =>
        (1 + 0.5 * (level - 1)) * (1 + 0.3 * (rank - 1)) + (double)gearCurve[gear];

    /// <summary>The same for the rank and gear that a hero should have by then.</summary>
    public double ExpectedStrength(int level) => Strength(level, (level - 1) / 10 + 1, (level - 1) / 3);

    /// <summary>A number that is pleasant to read: two and a half digits.</summary>
    public static int Tidy(double number)
    {
        int step = 1;
        if (number >= 100) step = Math.Max(1, (int)Math.Pow(10, (int)Math.Log10((int)number) - 2) * 5);
        return (int)(number / step + 0.5) * step;
    }
}
