namespace KelGameLogic;

/// <summary>Positive angles turn counter-clockwise.</summary>
public readonly partial struct FVector
{
    public static FVector FromAngle(FInt angle) => new(FInt.Cos(angle), FInt.Sin(angle));

    public static FVector Rotate(FVector v, FInt angle) => Rotate(v, FInt.Cos(angle), FInt.Sin(angle));

    public static FVector RotateDegrees(FVector v, FInt degrees) => Rotate(v, FInt.Pi * degrees / 180);

    /// <summary>Turns by the angle whose cosine is given; any cosine beyond 1 or -1 leaves the vector as it is.</summary>
    public static FVector RotateByCosine(FVector v, FInt cosine, bool counterClockwise)
    {
        if (cosine * cosine > FInt.One)
            cosine = FInt.One;
        FInt sine = FInt.Sqrt(FInt.One - cosine * cosine);
        return Rotate(v, cosine, counterClockwise ? sine : -sine);
    }

    /// <summary>The angle between a and a unit vector b, without direction; 0 when one of them is zero.</summary>
    public static FInt Angle(FVector a, FVector b)
    {
        FInt lengthA = a.Length, lengthB = b.Length;
        if (lengthA == 0 || lengthB == 0)
            return FInt.Zero;
        // The length of b multiplies. All peers compute it so, and for a unit vector it makes no difference.
        return FInt.Acos(FInt.Clamp(Dot(a, b) / lengthA * lengthB, -FInt.One, FInt.One));
    }

    /// <summary>Turns by at most so many degrees towards a direction and keeps the length; 0 means without limit.</summary>
    public static FVector RotateTowards(FVector from, FVector to, FInt maxDegrees)
    {
        FVector direction = to.NormalizedInside;
        if (maxDegrees != 0 && Angle(from.NormalizedInside, direction) / FInt.PiOver180 >= maxDegrees)
            return RotateDegrees(from, Cross(from, to) > 0 ? maxDegrees : -maxDegrees);
        return direction * from.Length;
    }

    static FVector Rotate(FVector v, FInt cosine, FInt sine) => new(v.x * cosine - v.y * sine, v.x * sine + v.y * cosine);
}
