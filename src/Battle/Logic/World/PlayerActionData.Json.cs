using System.Text.Json;
using System.Text.Json.Nodes;

namespace KelGameLogic;

public sealed partial class PlayerActionData
{
    /// <summary>The command as it travels. Aimed at an object, it travels without a position.</summary>
    public JsonObject ToDictionary()
    {
        var json = new JsonObject
        {
            ["action_id"] = ActionId,
            ["owner_id"] = OwnerId,
            ["exe_tag"] = ExeTag,
            ["player_id"] = PlayerId,
            ["send_tag"] = SendTag,
            ["is_quick_cast"] = IsQuickCast,
        };
        if (TargetId != 0) json["target_id"] = TargetId;
        else json["target_pos"] = new JsonObject { ["x"] = TargetPosition.x.RawValue, ["y"] = TargetPosition.y.RawValue };
        return json;
    }

    public string ToJson() => ToDictionary().ToJsonString();

    /// <summary>A player's command from its JSON; null, with one line in the log, when the text is none.</summary>
    public static PlayerActionData? FromJson(string json, MstDataManager data) =>
        MstDataMapper.ReadDocument(json, nameof(PlayerActionData), root => FromDictionary(root, data));

    internal static PlayerActionData FromDictionary(JsonElement json, MstDataManager data)
    {
        return new PlayerActionData(data, Number("action_id"), Number("owner_id"), Number("player_id"), Number("target_id"),
            json.TryGetProperty("target_pos", out var position)
                ? new FVector(Coordinate(position, "x"), Coordinate(position, "y"))
                : FVector.Zero,
            exeTag: Number("exe_tag"), sendTag: Number("send_tag"),
            isQuickCast: json.TryGetProperty("is_quick_cast", out var flag) && flag.GetBoolean());

        uint Number(string key) => json.TryGetProperty(key, out var value) ? value.ToUInt() : 0;

        static FInt Coordinate(JsonElement position, string key) =>
            position.TryGetProperty(key, out var value) ? FInt.FromRaw(value.ToLong()) : FInt.Zero;
    }
}
