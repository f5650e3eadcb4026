using System.Buffers.Binary;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json.Nodes;
using KelGameLogic;

namespace Vorsk.ContentBuild.Battle;

/// <summary>A record in the form in which it is stored.</summary>
sealed record StoredRecord(SourceRecord Source, JsonObject Document)
{
    /// <summary>Without its ending.</summary>
    public string FileName => $"{Source.Class.Name}_{Source.Id}";
}

/// <summary>All records of one class, as they are delivered.</summary>
sealed record BattleTable(Type Class, IReadOnlyList<StoredRecord> Records)
{
    /// <exception cref="ContentException">With all faults that the sources have.</exception>
    public static IReadOnlyList<BattleTable> BuildAll(string folder)
    {
        var sources = BattleSources.Read(folder);
        var faults = new Dictionary<(Place, string), ContentException>();
        var records = sources.Records.OrderBy(record => record.Id)
            .Select(record => new StoredRecord(record, RecordTranslator.Translate(sources, record, faults)))
            .ToLookup(record => record.Source.Class);
        if (faults.Count > 0) throw new ContentException(faults.Values);
        foreach (var level in records[typeof(LevelData)]) LevelGround.AddTo(level.Document);
        return [.. MstDataManager.TableTypes.Select(type => new BattleTable(type, [.. records[type]]))];
    }

    /// <summary>Changes exactly when a record does, and is the same on every machine.</summary>
    public uint Version
    {
        get
        {
            using var hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
            foreach (var record in Records) hash.AppendData(Encoding.UTF8.GetBytes(record.Document.ToJsonString()));
            return BinaryPrimitives.ReadUInt32LittleEndian(hash.GetHashAndReset());
        }
    }

    public JsonObject Header => new()
    {
        ["type"] = Class.FullName,
        ["data_version"] = Version,
        ["id_name_map"] = new JsonArray([.. Records.Select(record =>
            new JsonObject { ["id"] = record.Source.Id, ["name"] = record.Source.Name })]),
    };
}
