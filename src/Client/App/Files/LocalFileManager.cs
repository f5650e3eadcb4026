using Tamrel.Network;

namespace Vorsk.Client;

/// <summary>
/// The files that the client reads and writes. They are complete or not there at all: a new one takes the place of the old one
/// only when all of it is on the disk. Calls return when the work is done and can be made on any thread.
/// </summary>
public static partial class LocalFileManager
{
    public enum RelativePaths
    {
        /// <summary>What the game writes on this machine.</summary>
        PersistentDataPath,
        /// <summary>What came with the game.</summary>
        StreamingAssets,
    }

    public static string GetRelativePath(RelativePaths folder) =>
        folder == RelativePaths.StreamingAssets ? ContentFolder.Roots[^1] : DataFolder.Root;

    public static bool IsFileExist(string fileName, RelativePaths folder) => IsFileExist(GetRelativePath(folder), fileName);

    public static bool IsFileExist(string folder, string fileName) =>
        fileName.Length > 0 && File.Exists(Path.Join(folder, fileName));

    public static void Save(string fileName, string? text, RelativePaths folder) =>
        SaveToDirectory(GetRelativePath(folder), fileName, text);

    /// <summary>Stores a text. No text at all leaves the file as it is.</summary>
    public static void SaveToDirectory(string folder, string fileName, string? text)
    {
        if (text is null) Log.Warning($"path is {fileName} data is ");
        else SaveToDirectory(folder, fileName, TextEnvelope.Encode(text));
    }

    public static void SaveToDirectory(string folder, string fileName, byte[] bytes) =>
        SaveToDirectory(Path.Join(folder, fileName), bytes);

    public static void SaveToDirectory(string filePath, byte[] bytes) => SafeFile.Write(filePath, bytes);

    public static string Load(string fileName, RelativePaths folder) => LoadFromDirectory(GetRelativePath(folder), fileName);

    /// <summary>The text that a file holds; empty if there is no file.</summary>
    /// <exception cref="InvalidDataException">The file holds no text.</exception>
    public static string LoadFromDirectory(string folder, string fileName) =>
        IsFileExist(folder, fileName) ? TextEnvelope.Decode(File.ReadAllBytes(Path.Join(folder, fileName))) : "";

    /// <summary>
    /// As <see cref="Load"/>, but a damaged file is set aside and counts as none, so that the game can start without it.
    /// </summary>
    public static string LoadIfIntact(string fileName, RelativePaths folder) =>
        SafeFile.TryRead(Path.Join(GetRelativePath(folder), fileName), TextEnvelope.Decode, out var text) ? text : "";

    public static byte[] LoadBytesFromDirectory(string filePath) => File.ReadAllBytes(filePath);

    public static void Delete(string fileName, RelativePaths folder) => DeleteFromDirectory(GetRelativePath(folder), fileName);

    public static void DeleteFromDirectory(string folder, string fileName) => DeleteFromDirectory(Path.Join(folder, fileName));

    public static void DeleteFromDirectory(string filePath)
    {
        try { File.Delete(filePath); }
        // A file that is gone is no fault, nor is one that went with its folder.
        catch (DirectoryNotFoundException) { }
    }
}
