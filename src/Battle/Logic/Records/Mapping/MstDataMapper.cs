using System.Text.Json;
using System.Text.Json.Nodes;

namespace KelGameLogic;

/// <summary>Turns documents of master data into records and back.</summary>
public static class MstDataMapper
{
    /// <summary>Skills are trees of states, set-ups and effects.</summary>
    static readonly JsonDocumentOptions deep = new() { MaxDepth = 512 };

    static readonly RecordReader reader = new(asMasterData: true);
    static readonly RecordWriter writer = new(asMasterData: true);

    /// <summary>The record of a document; null, with one line in the log, when the document is not valid.</summary>
    public static T? ReadRecord<T>(string json) where T : class => (T?)ReadRecord(typeof(T), json);

    /// <inheritdoc cref="ReadRecord{T}(string)"/>
    /// <param name="name">What the log calls the document.</param>
    public static object? ReadRecord(Type recordClass, string json, string? name = null) =>
        ReadDocument(json, name ?? recordClass.Name, root => reader.Read(recordClass, root));

    /// <summary>Reads a document, or refuses it with one line in the log.</summary>
    internal static T? ReadDocument<T>(string json, string name, Func<JsonElement, T> read)
    {
        try
        {
            using var document = JsonDocument.Parse(json, deep);
            return read(document.RootElement);
        }
        catch (Exception e) when (e is JsonException || RecordException.IsBadData(e))
        {
            LogicLog.Error($"can not read {name}: {e.Message}");
            return default;
        }
    }

    /// <exception cref="RecordException"/>
    internal static object? ReadValue(Type type, JsonElement json) => reader.Read(type, json);

    public static JsonObject WriteRecord(object record) => writer.WriteRecord(record);

    /// <summary>The record's id and name; a record without a name gets its default one. Null for classes without both.</summary>
    public static IGDataKey? MakeKey(object record)
    {
        var table = MstMemberTable.For(record.GetType());
        if (table.IdMember == null || table.NameMember == null) return null;
        uint id = (uint)table.IdMember.Get(record)!;
        if (table.NameMember.Get(record) is not string { Length: > 0 } name)
            table.NameMember.Set(record, name = IGDataKey.DefaultName(id));
        return new(id, name);
    }

    /// <summary>Adds what the target lacks and never replaces anything.</summary>
    public static void MergeMissing(JsonObject target, JsonObject source)
    {
        foreach (var (key, value) in source)
            if (!target.ContainsKey(key)) target.Add(key, value?.DeepClone());
    }
}
