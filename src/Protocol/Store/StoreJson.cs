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
    internal static T? Read<T>(string text, JsonTypeInfo<T> type) where T : class
    {
        try { return JsonSerializer.Deserialize(text, type); }
        catch (JsonException) { return null; }
    }
}
