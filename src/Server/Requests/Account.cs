using System.Security.Cryptography;
using System.Text;
using endpoint;
using net.tamrel.vorsk.schema;
using net.tamrel.vorsk.schema.info;

namespace Vorsk.Server;

/// <summary>Who the players are.</summary>
static class Account
{
    public static ResponseTimeT Time(Turn turn, RequestTimeT asked) => new() { Client = asked.Client, Server = turn.Now };

    public static ResponseRegisterT Register(Turn turn, RequestRegisterT asked)
    {
        if (asked.DeviceId is not { Length: >= 1 and <= 128 }) Turn.Refuse(NETWORKCONSTANTS.INVALID_INPUT);
        byte[] device = SHA256.HashData(Encoding.UTF8.GetBytes(asked.DeviceId));
        long player = turn.Database.Number($"SELECT id FROM player WHERE device_hash = {device}") ?? Create(turn, device);
        return new() { UserId = (ulong)player, Token = Tokens.Make(turn, player) };
    }

    static long Create(Turn turn, byte[] device)
    {
        string name = $"Player{RandomNumberGenerator.GetInt32(10000):0000}", publicId = RandomNumberGenerator.GetHexString(10);
        return turn.Database.Number($"""
            INSERT INTO player (device_hash, public_id, name, name_key, energy, energy_at, places, created_at, seen_at)
            VALUES ({device}, {publicId}, {name}, {name.ToLowerInvariant()}, 0, {turn.Now}, 30, {turn.Now}, {turn.Now}) RETURNING id
            """)!.Value;
    }
}
