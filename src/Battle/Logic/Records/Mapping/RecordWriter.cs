/*
 * Walks a record through its MstMemberTable and writes each member under its key, the counterpart
 * of RecordReader. WriteRecord and Write call each other for nested records and lists. A null from
 * Write leaves the member out, so that reading it back keeps the default.
 */
using System.Collections;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace KelGameLogic;

/// <summary>Turns records into JSON, their members in the order of declaration. Missing values are left out.</summary>
/// <param name="asMasterData">Records name their class, and empty lists are left out too.</param>
sealed class RecordWriter(bool asMasterData)
{
    public JsonObject WriteRecord(object record)
    {
        var json = new JsonObject();
        var type = record.GetType();
        if (asMasterData && !type.IsGenericType) json.Add("type", type.FullName);
        foreach (var member in MstMemberTable.For(type).Members)
            if (Write(member.Get(record)) is { } value) json.Add(member.Key, value);
        return json;
    }

    /// <summary>
    /// The order of cases matters: a string is also a sequence, an enum is also IConvertible, and a
    /// map would otherwise be written as key and value pairs. Only a map's values are stored, as
    /// the reader takes the keys from their ids.
    /// </summary>
    JsonNode? Write(object? value) => value switch
    {
        null => null,
        string text => text,
        FInt number => Write(number),
        FVector vector => new JsonObject { ["x"] = Write(vector.x), ["y"] = Write(vector.y) },
        Enum constant => JsonValue.Create(Convert.ToInt64(constant, null)),
        IDictionary map => WriteList(map.Values),
        IEnumerable list => WriteList(list),
        IConvertible => JsonSerializer.SerializeToNode(value, value.GetType()),
        _ => WriteRecord(value),
    };

    static JsonObject Write(FInt number) => new() { ["raw"] = number.RawValue };

    JsonArray? WriteList(IEnumerable list)
    {
        var json = new JsonArray();
        foreach (object? element in list) json.Add(Write(element));
        return json.Count == 0 && asMasterData ? null : json;
    }
}
