using System.Numerics;

namespace KelGameLogic;

public readonly partial struct FInt
{
    /// <summary>Up to this raw value the Newton steps always come to the whole root, so it may be found in any way.</summary>
    const long LargestQuickSquare = 1L << 28;

    /// <summary>The roots of 256 to 1023, times 1024: near enough to need a single Newton step more.</summary>
    static readonly ushort[] rootEstimates = EstimateRoots();

    /// <summary>The square root, as exact as the Newton steps make it that the size of x asks for.</summary>
    /// <exception cref="ArithmeticException">x is negative.</exception>
    public static FInt Sqrt(FInt x)
    {
        if (x.RawValue is > 0 and <= LargestQuickSquare)
        {
            ulong square = (ulong)x.RawValue << ShiftAmount;
            int shift = (55 - BitOperations.LeadingZeroCount(square)) & ~1;
            ulong estimate = ((ulong)rootEstimates[(int)(square >> shift) - 256] << (shift / 2)) >> 10;
            ulong root = (square / estimate + estimate) / 2;
            if (root * root > square)
                root--;
            // One below the next whole square the steps swing between two roots, and their number decides.
            if (square != root * (root + 2))
                return new((long)root);
        }
        return Sqrt(x, x <= 100 ? 8 : x <= 1000 ? 12 : 16);
    }

    /// <exception cref="ArithmeticException">x is negative, or too large.</exception>
    public static FInt Sqrt(FInt x, int iterations)
    {
        if (x.RawValue < 0)
            throw new ArithmeticException("Input Error");
        if (x.RawValue == 0)
            return Zero;
        FInt root = (x + One) >> 1;
        for (; iterations > 0; iterations--)
            root = (x / root + root) >> 1;
        return root.RawValue >= 0 ? root : throw new ArithmeticException("Overflow");
    }

    static ushort[] EstimateRoots()
    {
        var roots = new ushort[768];
        for (int i = 0; i < roots.Length; i++)
            roots[i] = (ushort)Sqrt(new((2 * i + 513) << 7), 8).RawValue;
        return roots;
    }
}
