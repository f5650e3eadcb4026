/*
 * Compares the one-argument FInt.Sqrt with the overload that takes a number of Newton steps; both
 * must give the same raw value.
 */
namespace KelGameLogic.Tests;

public sealed class SquareRootTests
{
    [Fact]
    public void TheQuickRootEqualsTheOneFoundByNewtonSteps()
    {
        // The stride grows with the value, so small numbers are tried one by one and large ones at
        // steps of about 1/2000.
        for (long raw = 1; raw < 1L << 34; raw += 1 + raw / 2000)
            AssertSame(raw);
        // root * (root + 2) is (root + 1)² - 1, so these inputs lie one raw unit below a perfect
        // square, where a root is easily one too high.
        for (long root = 4095; root < 1 << 20; root += 4096)
            AssertSame(root * (root + 2) >> FInt.ShiftAmount);
    }

    static void AssertSame(long raw)
    {
        FInt x = FInt.FromRaw(raw);
        Assert.Equal(FInt.Sqrt(x, x <= 100 ? 8 : x <= 1000 ? 12 : 16), FInt.Sqrt(x));
    }
}
