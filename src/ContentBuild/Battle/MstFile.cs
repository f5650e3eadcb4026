using System.Text.Json.Nodes;

namespace Vorsk.ContentBuild.Battle;

/// <summary>Writes JSON as the one string of a binary stream, the form in which master data is delivered.</summary>
static class MstFile
{
    const byte StreamHeader = 0, StringObject = 6, End = 11;

    public static byte[] ToBytes(JsonObject document) => ToBytes(document.ToJsonString());

    public static byte[] ToBytes(string text)
    {
        var stream = new MemoryStream();
        using var writer = new BinaryWriter(stream);
        writer.Write(StreamHeader);
        foreach (int number in (int[])[1, -1, 1, 0]) writer.Write(number);
        writer.Write(StringObject);
        writer.Write(1);
        writer.Write(text);
        writer.Write(End);
        return stream.ToArray();
    }
}
