using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;

namespace Tamrel.Store;

[JsonSourceGenerationOptions(PropertyNamingPolicy = JsonKnownNamingPolicy.CamelCase)]
[JsonSerializable(typeof(StoreProduct))]
[JsonSerializable(typeof(StoreOrder))]
[JsonSerializable(typeof(List<StoreOrder>))]
public sealed partial class StoreJson : JsonSerializerContext
{
    /// <returns>Null for a text that holds something else, or for none.</returns>
    internal static T? Read<T>(string? text, JsonTypeInfo<T> type) where T : class
    {
        try { return text is null ? null : JsonSerializer.Deserialize(text, type); }
        catch (JsonException) { return null; }
    }
}
