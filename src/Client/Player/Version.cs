using System.Globalization;

namespace Core;

/// <summary>A version in three parts, each below 1000, that is stored as one number: 1.2.3 as 1002003.</summary>
public readonly record struct Version(uint Major, uint Minor, uint Revision) : IComparable<Version>
{
    public const uint MaxNumber = 1000;

    public static readonly Version Zero;

    public static Version FromNumber(uint number) =>
        new(number / (MaxNumber * MaxNumber) % MaxNumber, number / MaxNumber % MaxNumber, number % MaxNumber);

    /// <exception cref="FormatException">This is no number.</exception>
    public static Version FromString(string? text) => FromNumber(Convert.ToUInt32(text, CultureInfo.InvariantCulture));

    public uint ToNumber() => (Major * MaxNumber + Minor) * MaxNumber + Revision;

    public override string ToString() => ToNumber().ToString(CultureInfo.InvariantCulture);

    public int CompareTo(Version other) => ToNumber().CompareTo(other.ToNumber());

    public static bool operator <(Version one, Version other) => one.CompareTo(other) < 0;
    public static bool operator >(Version one, Version other) => one.CompareTo(other) > 0;
    public static bool operator <=(Version one, Version other) => one.CompareTo(other) <= 0;
    public static bool operator >=(Version one, Version other) => one.CompareTo(other) >= 0;

    /// <summary>Lets versions be compared with their numbers.</summary>
    public static implicit operator Version(uint number) => FromNumber(number);
}
