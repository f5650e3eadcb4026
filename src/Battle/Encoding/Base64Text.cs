using System.Text;

namespace KelGameLogic;

/// <summary>Text as the Base64 form of its UTF-8 bytes; no text is an empty one.</summary>
/// <remarks>Spare: for code.</remarks>
public static class Base64Text
{
    public static string Encode(string? text) => Convert.ToBase64String(Encoding.UTF8.GetBytes(text ?? ""));

    /// <exception cref="FormatException">The text is no Base64.</exception>
    public static string Decode(string? text) => Encoding.UTF8.GetString(Convert.FromBase64String(text ?? ""));
}
