using System.Security.Cryptography;
using System.Text;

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

    public static long? PlayerOf(Transaction database, string token) =>
        database.Number($"SELECT player FROM token WHERE hash = {Hash(token)}");

    static byte[] Hash(string token) => SHA256.HashData(Encoding.UTF8.GetBytes(token));
}
