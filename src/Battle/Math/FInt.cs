using System.Diagnostics;
using System.Globalization;
using System.Runtime.CompilerServices;

namespace KelGameLogic;

/// <summary>
/// The only scalar of the battle: a 64-bit fixed-point number with 12 fraction bits.
/// Every peer computes the same battle from the same commands, so each rounding here is part of the protocol:
/// a more accurate formula would tear the peers apart.
/// </summary>
[DebuggerDisplay("{ToDouble()}")]
public readonly partial struct FInt : IComparable<FInt>, IEquatable<FInt>
{
    public const int ShiftAmount = 12;
    public const long OneRaw = 1L << ShiftAmount;

    /// <summary>The number times 4096.</summary>
    public readonly long RawValue;

    FInt(long raw) => RawValue = raw;

    public static FInt Zero => default;
    public static FInt One => new(OneRaw);
    public static FInt Half => new(OneRaw / 2);
    public static FInt Epsilon => new(1);

    /// <summary>A named bound only: arithmetic does not stop there.</summary>
    public static FInt MaxValue => new(9999999 * OneRaw);

    /// <inheritdoc cref="MaxValue"/>
    public static FInt MinValue => new(-9999999 * OneRaw);

    public static FInt FromRaw(long raw) => new(raw);

    /// <summary>A whole number when <paramref name="shift"/> is set, else a raw value.</summary>
    public static FInt Create(long value, bool shift) => new(shift ? value << ShiftAmount : value);

    public static implicit operator FInt(int value) => new((long)value << ShiftAmount);
    public static implicit operator FInt(uint value) => new((long)value << ShiftAmount);
    public static explicit operator FInt(long value) => new(value << ShiftAmount);
    public static explicit operator FInt(ulong value) => new((long)value << ShiftAmount);

    /// <summary>The whole part, rounded down: -0.5 gives -1.</summary>
    public int ToInt() => (int)(RawValue >> ShiftAmount);

    /// <inheritdoc cref="ToInt"/>
    public uint ToUInt() => (uint)(RawValue >> ShiftAmount);

    public static explicit operator int(FInt value) => value.ToInt();
    public static explicit operator uint(FInt value) => value.ToUInt();

    public FInt Negated => new(-RawValue);

    public static FInt operator +(FInt a, FInt b) => new(a.RawValue + b.RawValue);
    public static FInt operator -(FInt a, FInt b) => new(a.RawValue - b.RawValue);
    public static FInt operator -(FInt a) => new(-a.RawValue);

    /// <summary>The product, truncated towards zero.</summary>
    public static FInt operator *(FInt a, FInt b) => new(a.RawValue * b.RawValue / OneRaw);

    /// <summary>The quotient, truncated towards zero; but only zero divides to zero: the least result is one raw unit.</summary>
    /// <exception cref="DivideByZeroException"/>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static FInt operator /(FInt a, FInt b)
    {
        long quotient = (a.RawValue << ShiftAmount) / b.RawValue;
        return quotient != 0 || a.RawValue == 0 ? new(quotient) : new((a.RawValue ^ b.RawValue) < 0 ? -1 : 1);
    }

    /// <summary>The remainder, with the sign of <paramref name="a"/>.</summary>
    /// <exception cref="DivideByZeroException"/>
    public static FInt operator %(FInt a, FInt b) => new(a.RawValue % b.RawValue);

    public static FInt operator <<(FInt a, int bits) => new(a.RawValue << bits);
    public static FInt operator >>(FInt a, int bits) => new(a.RawValue >> bits);

    public static bool operator ==(FInt a, FInt b) => a.RawValue == b.RawValue;
    public static bool operator !=(FInt a, FInt b) => a.RawValue != b.RawValue;
    public static bool operator <(FInt a, FInt b) => a.RawValue < b.RawValue;
    public static bool operator <=(FInt a, FInt b) => a.RawValue <= b.RawValue;
    public static bool operator >(FInt a, FInt b) => a.RawValue > b.RawValue;
    public static bool operator >=(FInt a, FInt b) => a.RawValue >= b.RawValue;

    public int CompareTo(FInt other) => RawValue.CompareTo(other.RawValue);
    public bool Equals(FInt other) => RawValue == other.RawValue;
    public override bool Equals(object? obj) => obj is FInt other && Equals(other);
    public override int GetHashCode() => (int)RawValue ^ (int)(RawValue >> 32);

    /// <summary>The raw value: 1.5 prints as 6144.</summary>
    public override string ToString() => RawValue.ToString(CultureInfo.InvariantCulture);
}
