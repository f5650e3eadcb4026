namespace KelGameLogic;

/// <summary>A position, direction or speed on the plane of the battle.</summary>
public readonly partial struct FVector : IEquatable<FVector>
{
    public readonly FInt x;
    public readonly FInt y;

    public FVector(FInt x, FInt y)
    {
        this.x = x;
        this.y = y;
    }

    public static FVector Zero => default;
    public static FVector One => new(1, 1);
    public static FVector Up => new(0, 1);
    public static FVector Down => new(0, -1);
    public static FVector Left => new(-1, 0);
    public static FVector Right => new(1, 0);

    public FInt Length => FInt.Sqrt(SqrLength);
    public FInt SqrLength => x * x + y * y;

    /// <summary>The same direction with a length of about 1; zero stays zero.</summary>
    public FVector Normalized => Normalize(out _);

    /// <inheritdoc cref="Normalized"/>
    public FVector Normalize(out FInt length)
    {
        length = Length;
        return length == 0 ? Zero : this / length;
    }

    /// <summary>The direction with a length of at most 1.</summary>
    public FVector NormalizedInside
    {
        get
        {
            FVector n = Normalized;
            return n.SqrLength > 1 ? new(Shrink(n.x), Shrink(n.y)) : n;
        }
    }

    /// <summary>The direction with a length of at least 1.</summary>
    public FVector NormalizedOutside
    {
        get
        {
            FVector n = Normalized;
            return n.SqrLength < 1 ? new(Grow(n.x), Grow(n.y)) : n;
        }
    }

    public static FVector operator +(FVector a, FVector b) => new(a.x + b.x, a.y + b.y);
    public static FVector operator -(FVector a, FVector b) => new(a.x - b.x, a.y - b.y);
    public static FVector operator -(FVector a) => new(-a.x, -a.y);
    public static FVector operator *(FVector a, FInt k) => new(a.x * k, a.y * k);
    public static FVector operator *(FInt k, FVector a) => a * k;
    public static FVector operator /(FVector a, FInt d) => new(a.x / d, a.y / d);

    /// <summary>The dot product.</summary>
    public static FInt operator *(FVector a, FVector b) => a.x * b.x + a.y * b.y;

    public static bool operator ==(FVector a, FVector b) => a.x == b.x && a.y == b.y;
    public static bool operator !=(FVector a, FVector b) => !(a == b);

    public bool Equals(FVector other) => this == other;
    public override bool Equals(object? obj) => obj is FVector other && this == other;
    public override int GetHashCode() => x.GetHashCode() ^ y.GetHashCode();

    static FInt Shrink(FInt part) => FInt.FromRaw(part.RawValue - Math.Sign(part.RawValue));
    static FInt Grow(FInt part) => FInt.FromRaw(part.RawValue + (part.RawValue >= 0 ? 1 : -1));
}
