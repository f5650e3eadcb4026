using System.Text.Json;
using System.Text.Json.Nodes;

namespace KelGameLogic;

/// <summary>
/// A record that clients and servers exchange as JSON. Its members are written in the order in which they stand,
/// which is part of the protocol; missing keys leave members at their defaults.
/// </summary>
public abstract class RoomRecord
{
    static readonly RecordReader reader = new(asMasterData: false);
    static readonly RecordWriter writer = new(asMasterData: false);

    public JsonObject ToDictionary() => writer.WriteRecord(this);

    public string ToJson() => ToDictionary().ToJsonString();

    /// <summary>Null, with one line in the log, when the JSON is no such record.</summary>
    public static T? FromJson<T>(string json) where T : RoomRecord =>
        MstDataMapper.ReadDocument(json, typeof(T).Name, root => (T?)reader.Read(typeof(T), root));

    /// <exception cref="RecordException"/>
    public static T FromDictionary<T>(JsonElement json) where T : RoomRecord => (T)reader.Read(typeof(T), json)!;

    private protected static bool HasKey(JsonElement json, string key) =>
        json.ValueKind == JsonValueKind.Object && json.TryGetProperty(key, out _);
}
