using System.Text.Json;
using System.Text.Json.Nodes;

namespace KelGameLogic;

/// <summary>
/// The records of one class by id. An id that only the index knows has no record yet.
/// Records are added from several threads while battles load.
/// </summary>
public sealed class MasterDataTable(Type recordClass, uint dataVersion = 0)
{
    readonly Lock gate = new();
    readonly SortedDictionary<uint, object?> records = [];
    readonly Dictionary<uint, string> names = [];

    public Type RecordClass { get; } = recordClass;
    public uint DataVersion { get; } = dataVersion;

    public int Count
    {
        get { lock (gate) return records.Count; }
    }

    public bool IsEmpty => Count == 0;

    public uint[] Ids
    {
        get { lock (gate) return [.. records.Keys]; }
    }

    public object[] Records
    {
        get { lock (gate) return [.. records.Values.OfType<object>()]; }
    }

    public string? NameOf(uint id) => names.GetValueOrDefault(id);

    public object? Get(uint id)
    {
        lock (gate) return records.GetValueOrDefault(id);
    }

    /// <summary>Adds a record. One that is there already stays.</summary>
    public void Put(uint id, object record)
    {
        lock (gate)
            if (records.GetValueOrDefault(id) == null) records[id] = record;
    }

    public bool Remove(uint id)
    {
        lock (gate) return records.Remove(id);
    }

    /// <summary>
    /// Reads a table, with its records or with no more than their names. Null, with a line in the log, when it is not valid.
    /// </summary>
    public static MasterDataTable? Load(string json) => MstDataMapper.ReadDocument(json, "master data table", root =>
    {
        string? type = root.GetProperty("type").GetString();
        var table = new MasterDataTable(
            RecordClasses.Find(type, expected: typeof(object)),
            root.TryGetProperty("data_version", out var version) ? version.ToUInt() : 0);
        if (root.TryGetProperty("array", out var records)) table.AddRecords(records);
        if (root.TryGetProperty("id_name_map", out var index)) table.AddNames(index);
        return table;
    });

    public JsonObject ToDocument() => new()
    {
        ["type"] = RecordClass.FullName,
        ["data_version"] = DataVersion,
        ["array"] = new JsonArray([.. Records.Select(MstDataMapper.WriteRecord)]),
    };

    void AddRecords(JsonElement json)
    {
        foreach (object record in (Array)MstDataMapper.ReadValue(RecordClass.MakeArrayType(), json)!)
            records.Add(MstMemberTable.IdOf(record), record);
    }

    void AddNames(JsonElement json)
    {
        foreach (var key in (IGDataKey[])MstDataMapper.ReadValue(typeof(IGDataKey[]), json)!)
        {
            names[key.Id] = key.Name;
            records.TryAdd(key.Id, null);
        }
    }
}
