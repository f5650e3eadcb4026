using System.Diagnostics.CodeAnalysis;
using System.Text;

namespace Vorsk.Engine;

/// <summary>Files that a crash or a full disk can't ruin.</summary>
public static class SafeFile
{
    /// <summary>
    /// Writes a new file beside the old one and then puts it in its place. Of several that write at the same time, each does so
    /// for itself.
    /// </summary>
    /// <param name="onlyForOwner">Nobody else on this machine can read it.</param>
    public static void Write(string path, ReadOnlySpan<byte> content, bool onlyForOwner = false)
    {
        string beside = Unfinished.Beside(path);
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        File.Delete(beside);
        try
        {
            Fill(beside, content, onlyForOwner);
            File.Move(beside, path, overwrite: true);
        }
        catch
        {
            // On a full disk its first half would take the last room.
            File.Delete(beside);
            throw;
        }
    }

    public static void Write(string path, string content) => Write(path, Encoding.UTF8.GetBytes(content));

    /// <summary>
    /// Reads a file. One that <paramref name="parse"/> refuses is set aside as "….damaged", so that the next write doesn't
    /// destroy what may still be mended.
    /// </summary>
    /// <returns>False when there is no file or it is damaged.</returns>
    public static bool TryRead<T>(string path, Func<byte[], T> parse, [MaybeNullWhen(false)] out T content)
    {
        content = default;
        if (!File.Exists(path)) return false;
        byte[] bytes = File.ReadAllBytes(path);
        try
        {
            content = parse(bytes);
            return true;
        }
        catch (Exception e)
        {
            Log.Error($"{path} is damaged and was set aside: {e.Message}", e);
            File.Move(path, path + ".damaged", overwrite: true);
            return false;
        }
    }

    static void Fill(string path, ReadOnlySpan<byte> content, bool onlyForOwner)
    {
        var options = new FileStreamOptions { Mode = FileMode.CreateNew, Access = FileAccess.Write };
        if (onlyForOwner && !OperatingSystem.IsWindows()) options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        using var file = new FileStream(path, options);
        file.Write(content);
        file.Flush(flushToDisk: true);
    }
}
