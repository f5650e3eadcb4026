using Tamrel.Network;

namespace Vorsk.Client;

/// <summary>The keys with which the content server signs and enciphers its data files, in Base64. They come from the settings.</summary>
public sealed record DataFileKeys(string SignKey, string CipherKey)
{
    /// <summary>Null while no settings gave any.</summary>
    public static DataFileKeys? Current => SingleInstances.Find<DataFileKeys>();

    /// <exception cref="System.Security.Cryptography.CryptographicException">The file was changed or made with other keys.</exception>
    public byte[] Unpack(byte[] file) => PackUtils.Unpack(file, SignKey, CipherKey);
}
