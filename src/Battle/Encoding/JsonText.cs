using System.Text.Json;

namespace KelGameLogic;

/// <summary>JSON as maps from texts to values, lists, texts, numbers, booleans and null.</summary>
public static class JsonText
{
    public static string ToJson(object? value) => JsonSerializer.Serialize(value);

    /// <summary>The object that a text holds; null when it holds none. Whole numbers keep all their 64 bits.</summary>
    public static Dictionary<string, object?>? FromJson(string text)
    {
        // A missing file is read as an empty text, and the first exception of a program takes long.
        if (text.Length == 0) return null;
        try
        {
            using JsonDocument document = JsonDocument.Parse(text);
            return ToValue(document.RootElement) as Dictionary<string, object?>;
        }
        // The second comes from half a surrogate pair, which is JSON but no text.
        catch (Exception e) when (e is JsonException or InvalidOperationException)
        {
            return null;
        }
    }

    static object? ToValue(JsonElement element) => element.ValueKind switch
    {
        JsonValueKind.Object => ToMap(element),
        JsonValueKind.Array => element.EnumerateArray().Select(ToValue).ToList(),
        JsonValueKind.String => element.GetString(),
        JsonValueKind.Number => element.TryGetInt64(out long whole) ? whole
            : element.TryGetUInt64(out ulong great) ? (object)great : element.GetDouble(),
        JsonValueKind.True => true,
        JsonValueKind.False => false,
        _ => null,
    };

    // Of two entries with the same key the later one counts.
    static Dictionary<string, object?> ToMap(JsonElement element)
    {
        Dictionary<string, object?> map = [];
        foreach (JsonProperty entry in element.EnumerateObject())
            map[entry.Name] = ToValue(entry.Value);
        return map;
    }
}
