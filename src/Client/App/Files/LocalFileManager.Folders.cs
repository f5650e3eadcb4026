namespace Vorsk.Client;

public static partial class LocalFileManager
{
    const int PauseMilliseconds = 100, MostPauses = 50;

    /// <summary>The paths of the files directly in a folder; null if there is no folder.</summary>
    public static string[]? GetFilesFromDirectory(string folder) => Directory.Exists(folder) ? Directory.GetFiles(folder) : null;

    /// <exception cref="IOException">The target has such a file already.</exception>
    public static void CopyFile(string filePath, string targetFolder, string targetName)
    {
        Directory.CreateDirectory(targetFolder);
        File.Copy(filePath, Path.Join(targetFolder, targetName));
    }

    /// <summary>Makes one folder a copy of another, without files of some kinds.</summary>
    /// <param name="skippedExtensions">With their dots.</param>
    /// <exception cref="ArgumentException">One folder is the other or lies in it.</exception>
    public static void CopyDirectory(string source, string target, IReadOnlyCollection<string> skippedExtensions)
    {
        if (!Directory.Exists(source))
        {
            Log.Warning($"source directory not exist {source}");
            return;
        }
        if (IsIn(source, target) || IsIn(target, source))
            throw new ArgumentException($"'{source}' can't be copied to '{target}'.", nameof(target));
        if (Directory.Exists(target)) Directory.Delete(target, recursive: true);
        Directory.CreateDirectory(target);
        foreach (string file in GetFilesFromDirectory(source)!)
        {
            if (skippedExtensions.Contains(Path.GetExtension(file))) continue;
            Log.Info($"copy file {file} to {target}");
            CopyFile(file, target, Path.GetFileName(file));
        }
        foreach (string folder in Directory.GetDirectories(source))
            CopyDirectory(folder, Path.Join(target, Path.GetFileName(folder)), skippedExtensions);
    }

    /// <summary>Leaves an empty folder, whatever was there.</summary>
    /// <exception cref="IOException">Something holds on to the old content.</exception>
    public static void ClearDirectory(string folder)
    {
        if (Directory.Exists(folder)) Directory.Delete(folder, recursive: true);
        // Some systems delete in their own time.
        for (int pauses = 0; Directory.Exists(folder); pauses++)
        {
            if (pauses == MostPauses) throw new IOException($"'{folder}' can't be emptied.");
            Log.Warning($"Waiting for a recursive delete to finish... trying again after Sleep({PauseMilliseconds})");
            Thread.Sleep(PauseMilliseconds);
        }
        Directory.CreateDirectory(folder);
    }

    public static bool IsDirectoryWritable(string folder)
    {
        try
        {
            if (!Directory.Exists(folder)) return false;
            string trial = Path.Join(folder, Path.GetRandomFileName());
            File.Create(trial).Dispose();
            File.Delete(trial);
            return true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            return false;
        }
    }

    /// <summary>
    /// Whether a name can stand for a file of its folder only. Names that servers send become paths that are written and deleted.
    /// </summary>
    public static bool IsPlainName(string name) =>
        name is not ("" or "." or "..") && name.AsSpan().IndexOfAny('/', '\\', ':') < 0;

    public static string ChangePathSlashes(string path, char old, char wanted) => path.Replace(old, wanted);

    /// <summary>A path with forward slashes only, and one at its end.</summary>
    public static string EnsurePathString(string path) =>
        ChangePathSlashes(path, '\\', '/') is var clean && clean.EndsWith('/') ? clean : clean + "/";

    /// <summary>A path with forward slashes only, and none at its beginning.</summary>
    public static string EnsureRelativePathString(string path) =>
        ChangePathSlashes(path, '\\', '/') is var clean && clean.StartsWith('/') ? clean[1..] : clean;

    // Some systems don't tell small letters from capitals, and a folder that is taken for another one would be lost.
    static bool IsIn(string folder, string other) => Whole(folder).StartsWith(Whole(other), StringComparison.OrdinalIgnoreCase);

    static string Whole(string path) => EnsurePathString(Path.GetFullPath(path));
}
