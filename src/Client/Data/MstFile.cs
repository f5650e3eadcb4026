using Tamrel.Network;

namespace Vorsk.Client;

/// <summary>Reads master data as it is delivered: a binary stream that holds one text.</summary>
public static class MstFile
{
    /// <summary>
    /// The text of a file; empty when there is none, or with a line in the log when the file holds something else.
    /// </summary>
    public static string TryReadText(string? path)
    {
        if (!File.Exists(path)) return "";
        try
        {
            return TextEnvelope.Decode(File.ReadAllBytes(path));
        }
        catch (Exception e) when (e is InvalidDataException or IOException)
        {
            Log.Error($"can not read {Path.GetFileName(path)}: {e.Message}", e);
            return "";
        }
    }
}
