using System.Globalization;

namespace Tamrel.Vorsk.GameData.Model;

/// <summary>How languages write numbers, whatever the settings of the machine.</summary>
public static class NumberForms
{
    static readonly CultureInfo Points = new("")
    {
        NumberFormat = { NumberGroupSeparator = ".", NumberDecimalSeparator = "," },
    };

    /// <summary>1.000,5 or 1,000.5.</summary>
    /// <param name="language">Its code, as in the names of its text files.</param>
    public static CultureInfo Of(string language) => language is "id" or "vi" ? Points : CultureInfo.InvariantCulture;
}
