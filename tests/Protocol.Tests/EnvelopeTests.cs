using System.Security.Cryptography;
using Tamrel.Network;

namespace Vorsk.Protocol.Tests;

public class EnvelopeTests
{
    const string CipherKey = "AAECAwQFBgcICQoLDA0ODw==";
    const string SignKey = "EBESExQVFhcYGRobHB0eHyAhIiMkJSYnKCkqKywtLi8=";

    /// <summary>Made with openssl by the script beside them; our own envelopes open there because they are the same.</summary>
    public static IEnumerable<TheoryDataRow<string, string, string>> KnownEnvelopes =>
        from line in File.ReadAllLines(Path.Combine(AppContext.BaseDirectory, "Fixtures/envelopes.txt"))
        let values = line.Split(' ')
        select new TheoryDataRow<string, string, string>(values[0], values[1], values[2]);

    [Theory, MemberData(nameof(KnownEnvelopes))]
    public void OpensAndMakesKnownEnvelopes(string payload, string vector, string envelope)
    {
        var data = Convert.FromBase64String(payload);
        var iv = Convert.FromBase64String(vector);

        Assert.Equal(data, PackUtils.Unpack(Convert.FromBase64String(envelope), SignKey, CipherKey));

        var ciphertext = CipherUtils.Encrypt(data, CipherKey, iv);
        Assert.Equal(envelope, Convert.ToBase64String([.. iv, .. SignUtils.Sign(ciphertext, SignKey), .. ciphertext]));
    }

    [Theory]
    [InlineData(0, 48)]
    [InlineData(11, 80)]
    [InlineData(12, 96)]
    public void PacksToWholeBlocksAndBack(int length, int packedLength)
    {
        var payload = RandomNumberGenerator.GetBytes(length);

        var envelope = PackUtils.Pack(payload, SignKey, CipherKey);

        Assert.Equal(packedLength, envelope.Length);
        Assert.Equal(payload, PackUtils.Unpack(envelope, SignKey, CipherKey));
        Assert.NotEqual(envelope, PackUtils.Pack(payload, SignKey, CipherKey));
    }

    [Fact]
    public void RefusesAChangeOfAnyByte()
    {
        var envelope = PackUtils.Pack("payload"u8.ToArray(), SignKey, CipherKey);
        for (var i = 0; i < envelope.Length; i++)
        {
            var changed = envelope.ToArray();
            changed[i] ^= 1;
            var error = Assert.Throws<CryptographicException>(() => PackUtils.Unpack(changed, SignKey, CipherKey));
            Assert.Equal(i < 16 ? "Verify package fail" : "Verify signature fail", error.Message);
        }
        Assert.Throws<CryptographicException>(() => PackUtils.Unpack(envelope[..47], SignKey, CipherKey));
    }

    /// <summary>Signed rightly, but too short for the digest that stands before every payload.</summary>
    [Fact]
    public void RefusesASignedEnvelopeWithoutADigest()
    {
        using var aes = Aes.Create();
        aes.Key = Convert.FromBase64String(CipherKey);
        var ciphertext = aes.EncryptCbc("short"u8.ToArray(), aes.IV);

        byte[] envelope = [.. aes.IV, .. SignUtils.Sign(ciphertext, SignKey), .. ciphertext];

        Assert.Throws<CryptographicException>(() => PackUtils.Unpack(envelope, SignKey, CipherKey));
    }

    [Theory]
    [InlineData(SignKey, null, "key")]
    [InlineData(SignKey, SignKey, "key")]
    [InlineData("", CipherKey, "key")]
    public void NamesTheWrongArgument(string signKey, string? cipherKey, string argument) =>
        Assert.Equal(argument, Assert.ThrowsAny<ArgumentException>(() => PackUtils.Pack([1], signKey, cipherKey!)).ParamName);

    [Fact]
    public void EachDirectionHasKeysOfItsOwn()
    {
        var keys = EnvelopeKeys.Generate();
        byte[] body = [1, 2, 3];

        Assert.Equal(body, keys.UnpackRequest(keys.PackRequest(body)));
        Assert.Equal(body, keys.UnpackResponse(keys.PackResponse(body)));
        Assert.Throws<CryptographicException>(() => keys.UnpackResponse(keys.PackRequest(body)));
    }
}
