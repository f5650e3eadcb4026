namespace KelGameLogic;

public readonly partial struct FVector
{
    public static FInt Dot(FVector a, FVector b) => a.x * b.x + a.y * b.y;

    /// <summary>Positive when b lies to the left of a.</summary>
    public static FInt Cross(FVector a, FVector b) => a.x * b.y - a.y * b.x;

    public static FInt SqrDistance(FVector a, FVector b) => (a - b).SqrLength;
    public static FInt Distance(FVector a, FVector b) => (a - b).Length;

    public static bool IsWithin(FVector a, FVector b, FInt radius) => SqrDistance(a, b) < radius * radius;
    public static bool IsWithinOrOn(FVector a, FVector b, FInt radius) => SqrDistance(a, b) <= radius * radius;

    public static FVector Lerp(FVector a, FVector b, FInt t) => a + (b - a) * t;

    /// <summary>Divides by the smallest number in place of zero.</summary>
    public static FVector SafeDivide(FVector v, FInt divisor) => v / (divisor == 0 ? FInt.Epsilon : divisor);

    /// <summary>Throws v back from a surface whose normal has length 1.</summary>
    public static FVector Reflect(FVector v, FVector normal) => v - normal * (2 * Dot(v, normal));

    public static FVector PerpendicularClockwise(FVector v) => new(v.y, -v.x);
}
