using System.Globalization;

namespace Vorsk.ContentBuild.Battle;

/// <summary>
/// A number written as a small sum: "1000 - 150", "2.4 * skill". A name stands for a curve, which makes the result a list
/// with one number for each level.
/// </summary>
ref struct Formula
{
    readonly IReadOnlyDictionary<string, decimal[]> curves;
    ReadOnlySpan<char> rest;

    Formula(string text, IReadOnlyDictionary<string, decimal[]> curves)
    {
        rest = text;
        this.curves = curves;
    }

    /// <exception cref="FormatException"/>
    public static decimal[] Evaluate(string text, IReadOnlyDictionary<string, decimal[]> curves)
    {
        var formula = new Formula(text, curves);
        decimal[] value = formula.Sum();
        return formula.rest.IsEmpty ? value : throw new FormatException($"'{text}' is no number");
    }

    decimal[] Sum()
    {
        decimal[] value = Product();
        while (true)
        {
            if (Takes('+')) value = Combine(value, Product(), decimal.Add);
            else if (Takes('-')) value = Combine(value, Product(), decimal.Subtract);
            else return value;
        }
    }

    decimal[] Product()
    {
        decimal[] value = Factor();
        while (true)
        {
            if (Takes('*')) value = Combine(value, Factor(), decimal.Multiply);
            else if (Takes('/')) value = Combine(value, Factor(), decimal.Divide);
            else return value;
        }
    }

    decimal[] Factor()
    {
        if (Takes('-')) return Combine([0], Factor(), decimal.Subtract);
        rest = rest.TrimStart();
        int length = 0;
        while (length < rest.Length && (char.IsAsciiLetterOrDigit(rest[length]) || rest[length] == '.')) length++;
        var word = rest[..length];
        rest = rest[length..].TrimStart();
        if (decimal.TryParse(word, NumberStyles.AllowDecimalPoint, CultureInfo.InvariantCulture, out decimal number))
            return [number];
        return curves.GetValueOrDefault(word.ToString())
            ?? throw new FormatException($"'{word}' is neither a number nor a curve");
    }

    bool Takes(char sign)
    {
        rest = rest.TrimStart();
        if (rest.IsEmpty || rest[0] != sign) return false;
        rest = rest[1..];
        return true;
    }

    static decimal[] Combine(decimal[] a, decimal[] b, Func<decimal, decimal, decimal> operation)
    {
        var result = new decimal[Math.Max(a.Length, b.Length)];
        for (int i = 0; i < result.Length; i++) result[i] = operation(a[Math.Min(i, a.Length - 1)], b[Math.Min(i, b.Length - 1)]);
        return result;
    }
}
