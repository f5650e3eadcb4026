namespace KelGameLogic;

/// <summary>Angles are radians.</summary>
public readonly partial struct FInt
{
    const long QuarterTurn = 6434, HalfTurn = 12868, ThreeQuarterTurn = 19302, FullTurn = 25736;

    // Ten times the raw value of one degree, truncated.
    const long TenDegreeTenths = 714;

    // The square of a steeper slope would overflow.
    const long SteepestSlope = 3037000499;

    public static FInt Pi => new(HalfTurn);
    public static FInt TwoPi => new(FullTurn);
    public static FInt PiOver180 => new(HalfTurn / 180);

    /// <summary>The raw sine of each whole degree from 0 to 90, neither rounded nor truncated everywhere.</summary>
    static ReadOnlySpan<short> SinTable =>
    [
        0, 71, 142, 214, 285, 357, 428, 499, 570, 641,
        711, 781, 851, 921, 990, 1060, 1128, 1197, 1265, 1333,
        1400, 1468, 1534, 1600, 1665, 1730, 1795, 1859, 1922, 1985,
        2048, 2109, 2170, 2230, 2290, 2349, 2407, 2464, 2521, 2577,
        2632, 2686, 2740, 2793, 2845, 2896, 2946, 2995, 3043, 3091,
        3137, 3183, 3227, 3271, 3313, 3355, 3395, 3434, 3473, 3510,
        3547, 3582, 3616, 3649, 3681, 3712, 3741, 3770, 3797, 3823,
        3849, 3872, 3895, 3917, 3937, 3956, 3974, 3991, 4006, 4020,
        4033, 4045, 4056, 4065, 4073, 4080, 4086, 4090, 4093, 4095,
        4096,
    ];

    public static FInt Sin(FInt x)
    {
        long angle = x.RawValue;
        if (angle is < 0 or > FullTurn)
        {
            angle %= FullTurn;
            if (angle < 0)
                angle += FullTurn;
        }
        int degrees = (int)(10 * angle / TenDegreeTenths);
        int tenths = angle is QuarterTurn or HalfTurn or ThreeQuarterTurn or FullTurn
            ? 0
            : (int)(100 * angle / TenDegreeTenths) - 10 * degrees;
        return new(degrees switch
        {
            < 91 => SinOf(degrees, tenths),
            < 181 => SinOf(180 - degrees, tenths),
            < 271 => -SinOf(degrees - 180, tenths),
            _ => -SinOf(360 - degrees, tenths),
        });
    }

    // The tenths count towards the next higher degree in every quadrant, also in the mirrored ones.
    static long SinOf(int degrees, int tenths)
    {
        long sine = SinTable[degrees];
        return tenths == 0 || degrees == 90 ? sine : sine + (SinTable[degrees + 1] - sine) * OneRaw / 10 * tenths / OneRaw;
    }

    // One raw unit more than the quarter turn used elsewhere.
    public static FInt Cos(FInt x) => Sin(new(x.RawValue + QuarterTurn + 1));

    public static FInt Tan(FInt x) => Sin(x) / Cos(x);

    /// <exception cref="ArithmeticException">x lies outside -1 to 1.</exception>
    public static FInt Asin(FInt x)
    {
        FInt a = Abs(x);
        if (a > One)
            throw BadAsinInput(a);
        FInt p = new FInt(35) * a;
        p = (p - new FInt(146)) * a;
        p = (p + new FInt(346)) * a;
        p = (p - new FInt(877)) * a;
        FInt angle = new FInt(QuarterTurn) - Sqrt(One - a) * (p + new FInt(6433));
        return x.RawValue < 0 ? -angle : angle;
    }

    public static FInt Acos(FInt x) => new FInt(QuarterTurn) - Asin(x);

    public static FInt Atan(FInt x)
    {
        if (Abs(x).RawValue > SteepestSlope)
            return new(x > 0 ? QuarterTurn : -QuarterTurn);
        return Asin(x / Sqrt(x * x + One));
    }

    public static FInt Atan2(FInt y, FInt x)
    {
        if (x > 0)
            return Atan(y / x);
        if (x < 0)
        {
            FInt angle = Pi - Atan(Abs(y / x));
            return y >= 0 ? angle : -angle;
        }
        return y == 0 ? Zero : new(y > 0 ? QuarterTurn : -QuarterTurn);
    }
}
