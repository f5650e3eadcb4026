using System.Diagnostics.CodeAnalysis;
using System.Security.Cryptography;

namespace Tamrel.Network;

/// <summary>The cipher of an envelope: AES-128-CBC over the payload's digest and the payload.</summary>
public static class CipherUtils
{
    public const int IVSize = 16;
    const int KeySize = 16;
    const int DigestSize = SHA1.HashSizeInBytes;

    public static byte[] GenerateIV() => RandomNumberGenerator.GetBytes(IVSize);

    /// <summary>A new key for the settings, as Base64 text.</summary>
    public static string GenerateKey() => Convert.ToBase64String(RandomNumberGenerator.GetBytes(KeySize));

    public static byte[] Checksum(byte[] data) => SHA1.HashData(data);

    /// <summary>An empty payload stays empty: it gets neither digest nor padding.</summary>
    [return: NotNullIfNotNull(nameof(data))]
    public static byte[]? Encrypt(byte[]? data, string key, byte[] iv)
    {
        if (data is null or []) return data;

        using var aes = CreateCipher(key, iv);
        byte[] plaintext = [.. Checksum(data), .. data];
        return aes.EncryptCbc(plaintext, iv);
    }

    /// <exception cref="CryptographicException">The ciphertext is broken, or was made with another key or vector.</exception>
    [return: NotNullIfNotNull(nameof(data))]
    public static byte[]? Decrypt(byte[]? data, string key, byte[] iv)
    {
        if (data is null or []) return data;

        using var aes = CreateCipher(key, iv);
        var plaintext = aes.DecryptCbc(data, iv);
        if (plaintext.Length < DigestSize) throw new CryptographicException("Verify package fail");

        var payload = plaintext[DigestSize..];
        if (!plaintext.AsSpan(0, DigestSize).SequenceEqual(Checksum(payload)))
            throw new CryptographicException("Verify package fail");
        return payload;
    }

    static Aes CreateCipher(string key, byte[] iv)
    {
        ArgumentNullException.ThrowIfNull(key);
        ArgumentNullException.ThrowIfNull(iv);
        if (iv.Length != IVSize) throw new ArgumentException($"The vector has {iv.Length} bytes, not {IVSize}", nameof(iv));

        var bytes = Convert.FromBase64String(key);
        if (bytes.Length != KeySize) throw new ArgumentException($"The key has {bytes.Length} bytes, not {KeySize}", nameof(key));

        var aes = Aes.Create();
        aes.Key = bytes;
        return aes;
    }
}
