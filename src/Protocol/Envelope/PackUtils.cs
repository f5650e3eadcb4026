using System.Diagnostics.CodeAnalysis;
using System.Security.Cryptography;

namespace Tamrel.Network;

/// <summary>
/// The envelope of request and response bodies and of data files: initialisation vector, signature of the ciphertext,
/// ciphertext. Keys are Base64 text.
/// </summary>
public static class PackUtils
{
    const int HeaderSize = CipherUtils.IVSize + SignUtils.SignatureSize;

    [return: NotNullIfNotNull(nameof(data))]
    public static byte[]? Pack(byte[]? data, string signKey, string cipherKey) =>
        Pack(data, signKey, cipherKey, CipherUtils.GenerateIV());

    /// <param name="iv">Another one for each content.</param>
    [return: NotNullIfNotNull(nameof(data))]
    public static byte[]? Pack(byte[]? data, string signKey, string cipherKey, byte[] iv)
    {
        if (data is null) return null;

        var ciphertext = CipherUtils.Encrypt(data, cipherKey, iv);
        return [.. iv, .. SignUtils.Sign(ciphertext, signKey), .. ciphertext];
    }

    /// <exception cref="CryptographicException">The envelope is broken, or was made with other keys.</exception>
    [return: NotNullIfNotNull(nameof(data))]
    public static byte[]? Unpack(byte[]? data, string signKey, string cipherKey)
    {
        if (data is null) return null;
        if (data.Length < HeaderSize) throw new CryptographicException("Envelope too short");

        var iv = data[..CipherUtils.IVSize];
        var signature = data[CipherUtils.IVSize..HeaderSize];
        var ciphertext = data[HeaderSize..];
        if (!SignUtils.Verify(ciphertext, signature, signKey)) throw new CryptographicException("Verify signature fail");
        return CipherUtils.Decrypt(ciphertext, cipherKey, iv);
    }
}
