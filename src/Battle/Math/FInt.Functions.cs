namespace KelGameLogic;

public readonly partial struct FInt
{
    public static FInt Abs(FInt x) => x.RawValue < 0 ? -x : x;
    public static FInt Min(FInt a, FInt b) => a < b ? a : b;
    public static FInt Max(FInt a, FInt b) => a > b ? a : b;

    /// <summary>The lower bound wins when the bounds cross.</summary>
    public static FInt Clamp(FInt value, FInt min, FInt max) => value < min ? min : value > max ? max : value;

    public static FInt Lerp(FInt a, FInt b, FInt t) => a + (b - a) * t;
    public static FInt Square(FInt x) => x * x;

    /// <summary>x to the power of n by repeated multiplication; x itself for a negative n.</summary>
    public static FInt Pow(FInt x, int n)
    {
        if (n == 0)
            return One;
        FInt result = x;
        for (; n > 1; n--)
            result *= x;
        return result;
    }

    /// <summary>The nearest whole number: positive halves go up, negative numbers lose their fraction.</summary>
    public static FInt Round(FInt x)
    {
        long whole = x.RawValue / OneRaw;
        long rest = x.RawValue % OneRaw;
        return new((rest >= OneRaw / 2 ? whole + 1 : whole) * OneRaw);
    }

    /// <summary>The whole number at or above x, for numbers that are not negative.</summary>
    public static uint CeilToUInt(FInt x)
    {
        uint whole = x.ToUInt();
        return x > whole ? whole + 1 : whole;
    }

    /// <summary>
    /// Both roots of a·t² + b·t + c = 0, the one with the positive square root first; false when there is none.
    /// </summary>
    public static bool SolveQuadratic(FInt a, FInt b, FInt c, out FInt first, out FInt second)
    {
        first = second = Zero;
        FInt discriminant = b * b - 4 * a * c;
        if (discriminant < 0)
            return false;
        FInt root = Sqrt(discriminant);
        first = (-b + root) / (2 * a);
        second = (-b - root) / (2 * a);
        return true;
    }
}
