using System.Security.Cryptography;
using System.Text;

namespace Core;

/// <summary>
/// A secret of this machine. It names the machine to servers, to each by another name, and keeps stored log-ins unreadable
/// elsewhere.
/// </summary>
public sealed class MachineKey
{
    const string FileName = "machine.key", Mark = "sealed:";
    const int Size = 32;

    readonly string path = DataFolder.Get(FileName);
    byte[]? key;

    /// <summary>
    /// Made on first use. Whoever gives the game another data folder asks for it before, since all servers share it.
    /// </summary>
    public static MachineKey Current => SingleInstances.Get<MachineKey>();

    byte[] Key => key ??= Load(path);

    /// <summary>False if it can neither be read nor be made.</summary>
    public bool CanBeUsed
    {
        get
        {
            try { return Key.Length > 0; }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException)
            {
                Log.Error($"This machine's key can't be used: {e.Message}", e);
                return false;
            }
        }
    }

    /// <summary>What a server knows this machine by.</summary>
    public string DeviceIdFor(string environmentId) =>
        Convert.ToHexStringLower(HMACSHA256.HashData(Key, Encoding.UTF8.GetBytes(environmentId)));

    /// <summary>A text that only this machine can read.</summary>
    public string Protect(string text)
    {
        if (text.Length == 0) return text;
        byte[] plain = Encoding.UTF8.GetBytes(text), nonce = RandomNumberGenerator.GetBytes(AesGcm.NonceByteSizes.MaxSize);
        byte[] cipher = new byte[plain.Length], tag = new byte[AesGcm.TagByteSizes.MaxSize];
        using var aes = new AesGcm(Key, tag.Length);
        aes.Encrypt(nonce, plain, cipher, tag);
        return Mark + Convert.ToBase64String([.. nonce, .. tag, .. cipher]);
    }

    /// <summary>
    /// Reads a protected text; others stay as they are. One that another machine has protected is lost and gives nothing.
    /// </summary>
    public string Unprotect(string text)
    {
        if (!text.StartsWith(Mark, StringComparison.Ordinal)) return text;
        try
        {
            byte[] bytes = Convert.FromBase64String(text[Mark.Length..]);
            int tagAt = AesGcm.NonceByteSizes.MaxSize, cipherAt = tagAt + AesGcm.TagByteSizes.MaxSize;
            byte[] plain = new byte[bytes.Length - cipherAt];
            using var aes = new AesGcm(Key, AesGcm.TagByteSizes.MaxSize);
            aes.Decrypt(bytes.AsSpan(0, tagAt), bytes.AsSpan(cipherAt), bytes.AsSpan(tagAt, cipherAt - tagAt), plain);
            return Encoding.UTF8.GetString(plain);
        }
        catch (Exception e) when (e is CryptographicException or FormatException or OverflowException
            or ArgumentOutOfRangeException)
        {
            Log.Warning($"A stored log-in can't be read: {e.Message}");
            return "";
        }
    }

    static byte[] Load(string path)
    {
        if (SafeFile.TryRead(path, static bytes => bytes.Length == Size
            ? bytes : throw new InvalidDataException("This is no key."), out var stored)) return stored;
        byte[] made = RandomNumberGenerator.GetBytes(Size);
        SafeFile.Write(path, made, onlyForOwner: true);
        return made;
    }
}
