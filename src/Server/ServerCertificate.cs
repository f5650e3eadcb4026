using System.Security.Cryptography;
using System.Security.Cryptography.X509Certificates;
using Tamrel.Network;

namespace Vorsk.Server;

/// <summary>What a server shows to guests, who accept nothing but the name that the join code gives it.</summary>
static class ServerCertificate
{
    public static X509Certificate2 Make(JoinCode code)
    {
        using var key = ECDsa.Create(ECCurve.NamedCurves.nistP256);
        var request = new CertificateRequest($"CN={code.NameFor(new PublicKey(key))}", key, HashAlgorithmName.SHA256);
        var now = DateTimeOffset.UtcNow;
        using var made = request.CreateSelfSigned(now.AddDays(-1), now.AddYears(10));
        // Windows can't use a key that it has never read from a file.
        return X509CertificateLoader.LoadPkcs12(made.Export(X509ContentType.Pkcs12), password: null);
    }
}
