using System.Formats.Nrbf;
using System.Runtime.Serialization;
using System.Text;

namespace Vorsk.Client;

/// <summary>Reads master data as it is delivered: a binary stream that holds one text.</summary>
public static class MstFile
{
    /// <summary>The text of a file; empty when there is none, or with a line in the log when the file holds something else.</summary>
    public static string TryReadText(string? path)
    {
        if (!File.Exists(path)) return "";
        try
        {
            return ReadText(File.ReadAllBytes(path));
        }
        catch (Exception e) when (e is InvalidDataException or IOException)
        {
            Log.Error($"can not read {Path.GetFileName(path)}: {e.Message}", e);
            return "";
        }
    }

    /// <exception cref="InvalidDataException">The bytes hold something other than a text.</exception>
    public static string ReadText(byte[] file)
    {
        try
        {
            return NrbfDecoder.Decode(new MemoryStream(file)) is PrimitiveTypeRecord<string> text ? text.Value : throw new InvalidDataException("it holds no text");
        }
        catch (Exception e) when (e is SerializationException or DecoderFallbackException or EndOfStreamException or NotSupportedException)
        {
            throw new InvalidDataException($"it is damaged ({e.Message})", e);
        }
    }
}
