using System.Buffers;
using System.Security.Cryptography;
using System.Security.Cryptography.X509Certificates;
using System.Text;

namespace Tamrel.Network;

/// <summary>
/// The secret between a server and its guests. All keys come from it, and the server proves by it that it is the right one, so
/// whoever has it could pose as the server.
/// </summary>
public sealed class JoinCode
{
    const int Size = 16;

    readonly byte[] secret;

    JoinCode(byte[] secret) => this.secret = secret;

    /// <summary>What guests type.</summary>
    public string Text => Convert.ToHexStringLower(secret);

    /// <summary>A name for the server that tells nothing of the secret.</summary>
    public string PublicName => Convert.ToHexStringLower(Derive("name", 8));

    public EnvelopeKeys Keys => new()
    {
        ClientSignKey = Convert.ToBase64String(Derive("client signature", 32)),
        ClientCipherKey = Convert.ToBase64String(Derive("client cipher", 16)),
        ServerSignKey = Convert.ToBase64String(Derive("server signature", 32)),
        ServerCipherKey = Convert.ToBase64String(Derive("server cipher", 16)),
    };

    public static JoinCode Generate() => new(RandomNumberGenerator.GetBytes(Size));

    /// <returns>Null if the text is no code.</returns>
    public static JoinCode? Parse(string text)
    {
        byte[] secret = new byte[Size];
        return text.Length == 2 * Size && Convert.FromHexString(text, secret, out _, out _) == OperationStatus.Done
            ? new(secret)
            : null;
    }

    /// <summary>The name that the server's certificate has: only who knows the code can give it to a key.</summary>
    public string NameFor(PublicKey key) =>
        Convert.ToHexStringLower(HMACSHA256.HashData(secret, key.ExportSubjectPublicKeyInfo()));

    /// <summary>Carries requests and sockets to the server with this code, and to no other.</summary>
    public SocketsHttpHandler Connect() => new()
    {
        UseCookies = false,
        // While a machine sleeps its connections die, some without a word, and a request waits in vain on such a one. Before it
        // is sent again, the others must be gone.
        PooledConnectionIdleTimeout = TimeSpan.FromSeconds(3),
        SslOptions = new()
        {
            RemoteCertificateValidationCallback = (_, shown, _, _) => shown is X509Certificate2 certificate
                && certificate.GetNameInfo(X509NameType.SimpleName, forIssuer: false) == NameFor(certificate.PublicKey),
        },
    };

    byte[] Derive(string purpose, int size) =>
        HKDF.DeriveKey(HashAlgorithmName.SHA256, secret, size, info: Encoding.ASCII.GetBytes(purpose));
}
