using System.Security.Cryptography;
using System.Text;
using Microsoft.AspNetCore.Http;

namespace Vorsk.Server;

/// <summary>What players show that they have logged in. The server keeps only their hashes.</summary>
static class Tokens
{
    public static string Make(Turn turn, long player)
    {
        string token = Convert.ToHexStringLower(RandomNumberGenerator.GetBytes(32));
        turn.Database.Run($"INSERT INTO token (hash, player, made_at) VALUES ({Hash(token)}, {player}, {turn.Now})");
        return token;
    }

    /// <summary>Who has sent something; null if he hasn't logged in.</summary>
    public static long? PlayerOf(Transaction database, HttpRequest http) =>
        http.Cookies["vk"] is { } token ? database.Number($"SELECT player FROM token WHERE hash = {Hash(token)}") : null;

    static byte[] Hash(string token) => SHA256.HashData(Encoding.UTF8.GetBytes(token));
}
