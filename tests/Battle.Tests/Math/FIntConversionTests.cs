/*
 * Checks how FInt is made from doubles and texts and written back. A raw value counts 4096ths, so
 * 7 is stored as 28672. The cultured tests repeat their cases under de-DE and fa-IR, because a
 * separator or minus sign taken from the culture would change the result.
 */
namespace KelGameLogic.Tests;

public sealed class FIntConversionTests
{
    /// <summary>
    /// Ties go to the even raw value: 0.5 gives 0 and 1.5 gives 2. A million would need raw
    /// 4096000000, so it stops at the bound of a 32-bit integer.
    /// </summary>
    [Theory]
    [InlineData(0.5 / 4096, 0)]
    [InlineData(1.5 / 4096, 2)]
    [InlineData(-1.5 / 4096, -2)]
    [InlineData(0.799, 3273)]
    [InlineData(-0.2, -819)]
    [InlineData(1000000.0, 2147483647)]
    [InlineData(-1e300, -2147483648)]
    public void FloatingPointRoundsToTheNearestAndStopsAtTheBounds(double value, long raw) =>
        Assert.Equal(raw, FInt.FromDouble(value).RawValue);

    /// <summary>
    /// Texts are cut, not rounded: 0.1 is 409.6 raw and gives 409. Decimals after the third are
    /// dropped, so 1.2509 reads as 1.250, raw 5120.
    /// </summary>
    [CulturedTheory(["de-DE", "fa-IR"])]
    [InlineData("", 0)]
    [InlineData("7", 28672)]
    [InlineData("2.05", 8396)]
    [InlineData("-0.25", -1024)]
    [InlineData("0.1", 409)]
    [InlineData("1.2509", 5120)]
    [InlineData(-1.5, -6144)]
    public void ReadsDecimalsInAnyCulture(object value, long raw) => Assert.Equal(raw, FInt.Parse(value).RawValue);

    [Fact]
    public void RefusesTextsThatAreNoNumber()
    {
        Assert.Equal("Input Error", Assert.Throws<ArithmeticException>(() => FInt.Parse("1.2.3")).Message);
        Assert.Throws<FormatException>(() => FInt.Parse("1.x"));
        Assert.Throws<FormatException>(() => FInt.Parse("1,5"));
    }

    [CulturedFact(["de-DE", "fa-IR"])]
    public void TextsAreTheSameInAnyCulture()
    {
        Assert.Equal("-6144", FInt.FromRaw(-6144).ToString());
        Assert.Equal("1.5,-2", new FVector(FInt.FromRaw(6144), -2).ToString());
        Assert.Equal("Bad Asin Input: 1.000244140625 raw: 4097",
            Assert.Throws<ArithmeticException>(() => FInt.Asin(FInt.FromRaw(4097))).Message);
    }
}
