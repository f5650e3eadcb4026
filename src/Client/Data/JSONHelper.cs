using System.Globalization;

namespace UI;

/// <summary>Reads values by their keys from what a JSON file holds. Numbers come in any form; null counts as 0.</summary>
/// <remarks>Spare: for code.</remarks>
public static class JSONHelper
{
    static readonly CultureInfo Plain = CultureInfo.InvariantCulture;

    public static int GetInt32(IReadOnlyDictionary<string, object?> data, string key) =>
        Convert.ToInt32(data.GetValueOrDefault(key), Plain);
    public static long GetInt64(IReadOnlyDictionary<string, object?> data, string key) =>
        Convert.ToInt64(data.GetValueOrDefault(key), Plain);
    public static double GetDouble(IReadOnlyDictionary<string, object?> data, string key) =>
        Convert.ToDouble(data.GetValueOrDefault(key), Plain);

    /// <summary>Null for a value that is no text; empty for one that isn't there.</summary>
    public static string? GetString(IReadOnlyDictionary<string, object?> data, string key) =>
        data.TryGetValue(key, out object? value) ? value as string : "";

    public static int? GetNullableInt32(IReadOnlyDictionary<string, object?> data, string key) =>
        data.GetValueOrDefault(key) is null ? null : GetInt32(data, key);
    public static long? GetNullableInt64(IReadOnlyDictionary<string, object?> data, string key) =>
        data.GetValueOrDefault(key) is null ? null : GetInt64(data, key);
    public static double? GetNullableDouble(IReadOnlyDictionary<string, object?> data, string key) =>
        data.GetValueOrDefault(key) is null ? null : GetDouble(data, key);

    /// <summary>Null for a list that isn't there.</summary>
    public static List<int>? GetInt32List(IReadOnlyDictionary<string, object?> data, string key) =>
        ListOf(data, key)?.Select(static value => Convert.ToInt32(value, Plain)).ToList();

    /// <inheritdoc cref="GetInt32List"/>
    public static List<string?>? GetStringList(IReadOnlyDictionary<string, object?> data, string key) =>
        ListOf(data, key)?.Select(static value => value as string).ToList();

    // Of objects, so that a text isn't taken for a list of its letters.
    static IEnumerable<object?>? ListOf(IReadOnlyDictionary<string, object?> data, string key) =>
        (IEnumerable<object?>?)data.GetValueOrDefault(key);
}
