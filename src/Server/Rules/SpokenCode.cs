using System.Security.Cryptography;

namespace Vorsk.Server;

/// <summary>Codes that players read to each other and type in.</summary>
static class SpokenCode
{
    /// <summary>Without letters that can be confused.</summary>
    const string Letters = "ABCDEFGHJKMNPQRSTUVWXYZ23456789";

    public static string Make(int length) => RandomNumberGenerator.GetString(Letters, length);
}
