using System.Security.Cryptography;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Tamrel.Network;

/// <summary>
/// The keys with which data files for clients are signed and enciphered, in Base64. They are settings of the content.
/// </summary>
public sealed partial record DataFileKeys(string SignKey, string CipherKey)
{
    /// <summary>The file among the content that holds them.</summary>
    public const string FileName = "data-file-keys.json";

    public static DataFileKeys Read(string file) =>
        JsonSerializer.Deserialize(File.ReadAllBytes(file), Json.Default.DataFileKeys)
            ?? throw new JsonException($"{file} holds no keys.");

    /// <summary>The same file comes out the same each time, so that nobody downloads it again without need.</summary>
    public byte[] Pack(byte[] file) => PackUtils.Pack(file, SignKey, CipherKey, MD5.HashData(file));

    /// <exception cref="CryptographicException">The file was changed or made with other keys.</exception>
    public byte[] Unpack(byte[] file) => PackUtils.Unpack(file, SignKey, CipherKey);

    [JsonSourceGenerationOptions(JsonSerializerDefaults.Web)]
    [JsonSerializable(typeof(DataFileKeys))]
    sealed partial class Json : JsonSerializerContext;
}
