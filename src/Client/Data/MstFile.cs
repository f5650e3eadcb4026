using System.Formats.Nrbf;
using System.Runtime.Serialization;
using System.Text;

namespace Vorsk.Client;

/// <summary>Reads master data as it is delivered: a binary stream that holds one text.</summary>
public static class MstFile
{
    /// <summary>The text of a file; empty when there is none.</summary>
    /// <exception cref="InvalidDataException">The file holds something else.</exception>
    public static string ReadText(string? path)
    {
        if (!File.Exists(path)) return "";
        using var stream = new MemoryStream(File.ReadAllBytes(path));
        try
        {
            return NrbfDecoder.Decode(stream) is PrimitiveTypeRecord<string> text ? text.Value : throw new InvalidDataException("it holds no text");
        }
        catch (Exception e) when (e is SerializationException or DecoderFallbackException or IOException or NotSupportedException)
        {
            throw new InvalidDataException(e.Message, e);
        }
    }
}
