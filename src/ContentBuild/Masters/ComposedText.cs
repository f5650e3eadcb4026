using System.Globalization;
using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.ContentBuild.Masters;

/// <summary>A text that is made from others, so that each thing is written once in each language.</summary>
/// <param name="Template">The key of a text with gaps.</param>
/// <param name="Values">Numbers, or keys of the texts that fill the gaps.</param>
sealed record ComposedText(Place Place, string Key, string Template, params object[] Values)
{
    /// <param name="texts">Of one language.</param>
    /// <param name="language">Its code.</param>
    /// <exception cref="ContentException">One of the texts is missing.</exception>
    public string In(IReadOnlyDictionary<string, string> texts, string language)
    {
        try
        {
            return string.Format(CultureInfo.InvariantCulture, Find(Template), [.. Values.Select(Fill)]);
        }
        catch (FormatException)
        {
            throw Place.Fault($"{Template} has other gaps than the {Values.Length} values for them");
        }

        string Fill(object value) =>
            value is string key ? Find(key) : string.Format(NumberForms.Of(language), "{0:N0}", value);
        string Find(string key) => texts.GetValueOrDefault(key) ?? throw Place.Fault($"there is no text {key}");
    }
}
