/*
 * Checks the trigonometry of FInt in two ways. Single cases show readable angles and their
 * results, and the folded ranges reduce thousands of results to one number that changes when a
 * result does. Angles are raw radians, so a quarter turn is about 6434 and a full one 25736.
 */
namespace KelGameLogic.Tests;

/// <summary>Peers agree only when every angle gives the same raw result, so all of them are folded into stored numbers.</summary>
public sealed class TrigonometryTests
{
    [Theory]
    [InlineData(0, 0)]
    [InlineData(6434, 4096)]
    [InlineData(9658, 2906)]
    [InlineData(12868, 0)]
    [InlineData(19302, -4096)]
    [InlineData(25736, 0)]
    [InlineData(-9000, -3325)]
    [InlineData(1000003, -3253)]
    public void Sines(long angle, long sine) => Assert.Equal(sine, FInt.Sin(Raw(angle)).RawValue);

    /// <summary>
    /// The arguments are y first, then x. Half a turn comes out as 12867 and three eighths as 9650,
    /// one below the nearest raw values, and peers have to share these exact results.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 0)]
    [InlineData(4096, 0, 6434)]
    [InlineData(-4096, 0, -6434)]
    [InlineData(4096, -4096, 9650)]
    [InlineData(0, -4096, 12867)]
    [InlineData(-123, -456, -11787)]
    [InlineData(4096000, 1, 6434)]
    [InlineData(-4096000, -1, -6434)]
    public void AnglesOfDirections(long y, long x, long angle) => Assert.Equal(angle, FInt.Atan2(Raw(y), Raw(x)).RawValue);

    [Fact]
    public void Cosines()
    {
        // The results are approximations that are pinned as they are: the cosine of a quarter turn
        // is 14 raw, not 0.
        Assert.Equal((4096, 14), (FInt.Cos(0).RawValue, FInt.Cos(Raw(6434)).RawValue));
        Assert.Equal((6433, 8580), (FInt.Acos(0).RawValue, FInt.Acos(Raw(-2048)).RawValue));
    }

    /// <summary>
    /// Tangents are not mirrored about zero: an eighth turn gives 4088 one way and -4117 the other.
    /// </summary>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(3217, 4088)]
    [InlineData(-3217, -4117)]
    public void Tangents(long angle, long tangent) => Assert.Equal(tangent, FInt.Tan(Raw(angle)).RawValue);

    /// <summary>
    /// Covers three full turns, from one below zero to two above, so the folding of angles into one
    /// turn is checked too.
    /// </summary>
    [Fact]
    public void EverySine() => Assert.Equal(2485652098428176424, Fold(Range(-25736, 51472).Select(x => FInt.Sin(Raw(x)))));

    [Fact]
    public void EveryArcSine() => Assert.Equal(5268342053805258561, Fold(Range(-4096, 4097).Select(x => FInt.Asin(Raw(x)))));

    [Fact]
    public void ManyArcTangents() => Assert.Equal(-5492663854837748614, Fold(
        from y in Range(-8192, 8193, 127)
        from x in Range(-8192, 8193, 113)
        select FInt.Atan2(Raw(y), Raw(x))));

    static FInt Raw(long raw) => FInt.FromRaw(raw);

    /// <summary>
    /// The end is excluded and the count rounds up: -8192 to 8193 by 127 gives 130 values, the last
    /// being 8191.
    /// </summary>
    static IEnumerable<int> Range(int from, int to, int step = 1) =>
        Enumerable.Range(0, (to - from + step - 1) / step).Select(i => from + i * step);

    /// <summary>
    /// Multiplying by 31 before adding makes the sum depend on the order, so swapped results show
    /// up. The sum is meant to wrap, which unchecked allows even in a checked build.
    /// </summary>
    static long Fold(IEnumerable<FInt> results) => results.Aggregate(0L, (sum, result) => unchecked(sum * 31 + result.RawValue));
}
