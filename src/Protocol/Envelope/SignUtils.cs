using System.Security.Cryptography;

namespace Tamrel.Network;

/// <summary>The signature of an envelope: HMAC-SHA256.</summary>
public static class SignUtils
{
    public const int SignatureSize = HMACSHA256.HashSizeInBytes;

    public static byte[] Sign(byte[] data, string key)
    {
        ArgumentNullException.ThrowIfNull(data);
        ArgumentException.ThrowIfNullOrEmpty(key);
        return HMACSHA256.HashData(Convert.FromBase64String(key), data);
    }

    public static bool Verify(byte[] data, byte[] signature, string key)
    {
        ArgumentNullException.ThrowIfNull(signature);
        return CryptographicOperations.FixedTimeEquals(Sign(data, key), signature);
    }

    /// <summary>A new key for the settings, as Base64 text.</summary>
    public static string GenerateKey() => Convert.ToBase64String(RandomNumberGenerator.GetBytes(32));
}
