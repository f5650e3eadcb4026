namespace Tamrel.Network;

/// <summary>The keys between one client and its server, as Base64 text. They are settings, and the same on both sides.</summary>
public sealed class EnvelopeKeys
{
    /// <summary>Signs requests.</summary>
    public required string ClientSignKey { get; init; }

    /// <summary>Enciphers requests: 16 bytes.</summary>
    public required string ClientCipherKey { get; init; }

    /// <summary>Signs responses.</summary>
    public required string ServerSignKey { get; init; }

    /// <summary>Enciphers responses: 16 bytes.</summary>
    public required string ServerCipherKey { get; init; }

    /// <summary>New keys, for a server that starts together with its client.</summary>
    public static EnvelopeKeys Generate() => new()
    {
        ClientSignKey = SignUtils.GenerateKey(),
        ClientCipherKey = CipherUtils.GenerateKey(),
        ServerSignKey = SignUtils.GenerateKey(),
        ServerCipherKey = CipherUtils.GenerateKey(),
    };

    public byte[] PackRequest(byte[] body) => PackUtils.Pack(body, ClientSignKey, ClientCipherKey);

    public byte[] UnpackRequest(byte[] envelope) => PackUtils.Unpack(envelope, ClientSignKey, ClientCipherKey);

    public byte[] PackResponse(byte[] body) => PackUtils.Pack(body, ServerSignKey, ServerCipherKey);

    public byte[] UnpackResponse(byte[] envelope) => PackUtils.Unpack(envelope, ServerSignKey, ServerCipherKey);
}
