/*
 * Checks the arithmetic of FInt: operators, rounding, powers, square roots of bad input and
 * quadratics. Most cases go through Raw, so that they name the exact stored number, where 4096 is
 * one. The expected values fix the direction in which a lost fraction goes, which differs from one
 * operation to the next.
 */
namespace KelGameLogic.Tests;

public sealed class FIntTests
{
    /// <summary>
    /// A bare right shift would turn -1 * 1 into -1; here it gives 0, and -4097 * 2048 gives -2048,
    /// not -2049. The last case passes 64 bits: 3 * 2^62 wraps to -2^62 before the division by
    /// 4096, which leaves -2^50.
    /// </summary>
    [Theory]
    [InlineData(-1, 1, 0)]
    [InlineData(-4097, 2048, -2048)]
    [InlineData(4097, 2048, 2048)]
    [InlineData(12345, -6789, -20461)]
    [InlineData(3L << 31, 1L << 31, -1125899906842624)]
    public void ProductsLoseTheirFractionTowardsZero(long a, long b, long product) =>
        Assert.Equal(product, (Raw(a) * Raw(b)).RawValue);

    /// <summary>
    /// 4096 * 4096 / 33554432 is one half and would be cut to 0, but a dividend other than zero
    /// yields at least one raw unit with the right sign. Larger quotients are cut: -7448.09 gives
    /// -7448.
    /// </summary>
    [Theory]
    [InlineData(4096, 33554432, 1)]
    [InlineData(-4096, 33554432, -1)]
    [InlineData(4096, -33554432, -1)]
    [InlineData(0, -5, 0)]
    [InlineData(12345, -6789, -7448)]
    public void OnlyZeroDividesToZero(long a, long b, long quotient) => Assert.Equal(quotient, (Raw(a) / Raw(b)).RawValue);

    [Fact]
    public void RefusesWhatHasNoResult()
    {
        Assert.Throws<DivideByZeroException>(() => FInt.One / 0);
        Assert.Throws<DivideByZeroException>(() => FInt.One % 0);
        Assert.Equal("Input Error", Assert.Throws<ArithmeticException>(() => FInt.Sqrt(-1)).Message);
        Assert.False(FInt.SolveQuadratic(1, 0, 1, out _, out _));
    }

    [Fact]
    public void WholeNumbersMixIn()
    {
        Assert.Equal(Raw(6144), 3 * FInt.Half);
        Assert.Equal(Raw(-1365), -1 / (FInt)3);
        Assert.Equal(Raw(4294967295L * 4096), uint.MaxValue);
        // Going to an integer rounds down, so minus one half becomes -1 and not 0.
        Assert.Equal(-1, FInt.Half.Negated.ToInt());
        Assert.True(FInt.One < 2 && FInt.One >= 1);
    }

    [Fact]
    public void ANumberIsMadeFromAWholeOneOrARawValue()
    {
        // MinValue is the whole number -9999999. With shift the argument is multiplied by 4096,
        // which gives the -40959995904 passed as a raw value below.
        Assert.Equal(FInt.MinValue, FInt.Create(-9999999, shift: true));
        Assert.Equal(FInt.MinValue, FInt.Create(-40959995904, shift: false));
    }

    /// <summary>
    /// The second number decides when the first ones are equal, as (1, 2) against (1, 3) shows.
    /// </summary>
    [Theory]
    [InlineData(1, 5, 2, 0, true, true)]
    [InlineData(2, 0, 1, 5, false, false)]
    [InlineData(1, 2, 1, 3, true, true)]
    [InlineData(1, 3, 1, 3, false, true)]
    public void PairsAreOrderedByTheirFirstNumber(int a, int b, int c, int d, bool less, bool lessOrEqual) =>
        Assert.Equal((less, lessOrEqual), (FIntPair.Less(new(a, b), new(c, d)), FIntPair.LessOrEqual(new(a, b), new(c, d))));

    /// <summary>
    /// Halves go up: 2.5 to 3 and -1.5 to -1. Raw -6963, about -1.7, is held to -1 as well.
    /// </summary>
    [Theory]
    [InlineData(6144, 8192)]
    [InlineData(10240, 12288)]
    [InlineData(-6144, -4096)]
    [InlineData(-6963, -4096)]
    public void RoundsToWholeNumbers(long raw, long rounded) => Assert.Equal(rounded, FInt.Round(Raw(raw)).RawValue);

    [Fact]
    public void RoundsUp() => Assert.Equal((3u, 2u), (FInt.CeilToUInt(Raw(9216)), FInt.CeilToUInt(2)));

    /// <summary>
    /// 1.5 to the fourth is 5.0625, raw 20736. Exponent 0 gives one, and -3 gives back the base.
    /// </summary>
    [Theory]
    [InlineData(0, 4096)]
    [InlineData(-3, 6144)]
    [InlineData(1, 6144)]
    [InlineData(4, 20736)]
    public void Powers(int exponent, long result) => Assert.Equal(result, FInt.Pow(Raw(6144), exponent).RawValue);

    [Fact]
    public void QuadraticsGiveTheRootWithThePositiveSquareRootFirst()
    {
        // The leading factor is negative, so the root taken with the positive square root is the
        // smaller one: -1146 comes before 7146.
        Assert.True(FInt.SolveQuadratic(Raw(-2048), Raw(3000), Raw(1000), out FInt first, out FInt second));
        Assert.Equal((Raw(-1146), Raw(7146)), (first, second));
    }

    static FInt Raw(long raw) => FInt.FromRaw(raw);
}
