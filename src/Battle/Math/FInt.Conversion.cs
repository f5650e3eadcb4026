using System.Globalization;

namespace KelGameLogic;

/// <summary>The way from settings into the battle and from the battle to the screen; no step of a battle comes here.</summary>
public readonly partial struct FInt
{
    public double ToDouble() => RawValue * (1.0 / OneRaw);
    public float ToFloat() => (float)ToDouble();

    /// <summary>The nearest number, halves to even; at most about 524288 either way.</summary>
    public static FInt FromDouble(double value)
    {
        double raw = value * OneRaw;
        double whole = Math.Truncate(raw);
        double rounded = Math.Abs(raw - whole) == 0.5
            ? Math.Round(raw, MidpointRounding.ToEven)
            : raw >= 0 ? Math.Floor(raw + 0.5) : Math.Ceiling(raw - 0.5);
        return new((int)rounded);
    }

    public static FInt FromFloat(float value) => FromDouble(value);

    /// <summary>3 and 500 give 3.5.</summary>
    public static FInt FromParts(int whole, int thousandths) =>
        whole + (FInt)thousandths / 1000;

    /// <summary>Reads a decimal number with a point, in any culture; digits after the third decimal are ignored.</summary>
    /// <exception cref="ArithmeticException">The text has more than one point.</exception>
    /// <exception cref="FormatException">The text is no number.</exception>
    public static FInt Parse(object? value)
    {
        string text = Convert.ToString(value, CultureInfo.InvariantCulture) ?? "";
        if (text.Length == 0)
            return Zero;
        string[] pieces = text.Split('.');
        if (pieces.Length > 2)
            throw new ArithmeticException("Input Error");
        float number = float.Parse(text, NumberStyles.AllowLeadingSign | NumberStyles.AllowDecimalPoint,
            CultureInfo.InvariantCulture);
        int whole = int.Parse(pieces[0], NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture);
        int thousandths = pieces.Length == 1 ? 0 : Thousandths(pieces[1]);
        return FromParts(whole, number < 0 ? -thousandths : thousandths);
    }

    static ArithmeticException BadAsinInput(FInt x) =>
        new(string.Create(CultureInfo.InvariantCulture, $"Bad Asin Input: {x.ToDouble()} raw: {x.RawValue}"));

    static int Thousandths(string decimals)
    {
        int result = 0;
        for (int i = 0, weight = 100; i < decimals.Length && weight > 0; i++, weight /= 10)
            result += (decimals[i] - '0') * weight;
        return result;
    }
}
