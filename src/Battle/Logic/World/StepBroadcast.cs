using System.Text.Json;
using System.Text.Json.Nodes;

namespace KelGameLogic;

/// <summary>With this a server closes a step for its clients.</summary>
/// <param name="ServerTag">The step.</param>
/// <param name="Commands">All that were executed since the last broadcast, also those of earlier steps that ran again.</param>
/// <param name="Hashes">Digests by step, for clients to compare; only when the server keeps them.</param>
public sealed record StepBroadcast(
    uint ServerTag, IReadOnlyList<PlayerActionData> Commands, IReadOnlyDictionary<uint, string>? Hashes = null)
{
    public string ToJson()
    {
        var json = new JsonObject
        {
            ["Data"] = new JsonArray([.. Commands.Select(command => command.ToDictionary())]),
            ["ServerTag"] = ServerTag,
        };
        if (Hashes != null)
            json["Hashes"] = new JsonArray([.. Hashes.Select(hash =>
                new JsonObject { ["Tag"] = hash.Key, ["Hash"] = hash.Value })]);
        return json.ToJsonString();
    }

    /// <returns>Null, with one line in the log, when the text is no broadcast.</returns>
    public static StepBroadcast? FromJson(string json, MstDataManager data) =>
        MstDataMapper.ReadDocument(json, nameof(StepBroadcast), root => FromDictionary(root, data));

    internal static StepBroadcast FromDictionary(JsonElement json, MstDataManager data) => new(
        json.TryGetProperty("ServerTag", out var tag) ? tag.ToUInt() : 0,
        json.TryGetProperty("Data", out var commands)
            ? [.. commands.EnumerateArray().Select(command => PlayerActionData.FromDictionary(command, data))]
            : [],
        json.TryGetProperty("Hashes", out var hashes) ? ReadHashes(hashes) : null);

    static Dictionary<uint, string> ReadHashes(JsonElement list)
    {
        var hashes = new Dictionary<uint, string>();
        foreach (var entry in list.EnumerateArray())
            if (entry.TryGetProperty("Tag", out var tag) && entry.TryGetProperty("Hash", out var hash))
                hashes[tag.ToUInt()] = hash.ToString();
        return hashes;
    }
}
