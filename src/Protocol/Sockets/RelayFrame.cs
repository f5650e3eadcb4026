using System.Text;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Tamrel.Network;

/// <summary>What a message between a player and the room of his battle is about. The game's own codes end at 199.</summary>
public enum RelayCode : byte
{
    /// <summary>From the room: its keys tell what it is.</summary>
    News = 0,

    PlayerAction = 22,
    JoinData = 24,

    /// <summary>Asks for the room's world at a step.</summary>
    Snapshot = 25,

    LoadingProgress = 26,

    /// <summary>Asks to be let in, with a <see cref="RelayJoin"/>.</summary>
    Join = 200,

    /// <summary>Answers with the player's number in the room.</summary>
    Joined = 201,

    JoinRefused = 202,
    Ping = 203,
    Pong = 204,
}

/// <summary>The room that a player wants to enter.</summary>
/// <param name="Match">Empty for a room without a party, which only a developers' server opens.</param>
/// <param name="MaxPlayers">How many such a room waits for.</param>
public sealed partial record RelayJoin(string Room, string Match, byte MaxPlayers = 0)
{
    public string ToJson() => JsonSerializer.Serialize(this, RelayJson.Default.RelayJoin);

    /// <returns>Null for a text that is no such record.</returns>
    public static RelayJoin? FromJson(string text)
    {
        try { return JsonSerializer.Deserialize(text, RelayJson.Default.RelayJoin); }
        catch (JsonException) { return null; }
    }

    [JsonSourceGenerationOptions(JsonSerializerDefaults.Web)]
    [JsonSerializable(typeof(RelayJoin))]
    sealed partial class RelayJson : JsonSerializerContext;
}

/// <summary>The frame of every message between a player and a room: the code, then a text.</summary>
public static class RelayFrame
{
    public static byte[] Write(RelayCode code, string text = "") => [(byte)code, .. Encoding.UTF8.GetBytes(text)];

    /// <returns>Code 0 for an empty frame.</returns>
    public static (RelayCode Code, string Text) Read(byte[] frame) =>
        frame.Length == 0 ? default : ((RelayCode)frame[0], Encoding.UTF8.GetString(frame.AsSpan(1)));
}
