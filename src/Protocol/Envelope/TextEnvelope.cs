using System.Formats.Nrbf;
using System.Runtime.Serialization;
using System.Text;

namespace Tamrel.Network;

/// <summary>The form in which texts are stored: a single string object of a binary object message.</summary>
public static class TextEnvelope
{
    const byte Header = 0, StringObject = 6, MessageEnd = 11;
    const int ObjectId = 1, NoHeader = -1, MajorVersion = 1, MinorVersion = 0;

    public static byte[] Encode(string text)
    {
        var bytes = new MemoryStream();
        using var writer = new BinaryWriter(bytes, Encoding.UTF8);
        writer.Write(Header);
        writer.Write(ObjectId);
        writer.Write(NoHeader);
        writer.Write(MajorVersion);
        writer.Write(MinorVersion);
        writer.Write(StringObject);
        writer.Write(ObjectId);
        writer.Write(text);
        writer.Write(MessageEnd);
        return bytes.ToArray();
    }

    /// <exception cref="InvalidDataException">The bytes hold no text.</exception>
    public static string Decode(byte[] bytes)
    {
        try
        {
            return NrbfDecoder.Decode(new MemoryStream(bytes)) is PrimitiveTypeRecord<string> text ? text.Value
                : throw new InvalidDataException("This is stored data, but no text.");
        }
        catch (Exception e) when (e is SerializationException or IOException or DecoderFallbackException
            or NotSupportedException or FormatException)
        {
            throw new InvalidDataException("This is no stored text.", e);
        }
    }
}
