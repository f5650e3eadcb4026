namespace Vorsk.Engine;

/// <summary>
/// What is being written, fetched or unpacked stands beside its place until it is whole. Each try has a name of its own: another
/// game may be at work on the same, or a try that was given up and hasn't ended yet.
/// </summary>
public static class Unfinished
{
    const string Ending = ".new";

    /// <summary>Nobody is at work that long.</summary>
    static readonly TimeSpan Forgotten = TimeSpan.FromHours(6);

    static int tries;

    public static string Beside(string path) =>
        $"{path}.{Environment.ProcessId}-{Interlocked.Increment(ref tries)}{Ending}";

    public static bool Is(string path) => path.EndsWith(Ending, StringComparison.Ordinal);

    /// <summary>Deletes what a crash has left in a folder. Other names with this ending are the player's own.</summary>
    public static void CleanUp(string folder)
    {
        foreach (var left in new DirectoryInfo(folder).EnumerateFileSystemInfos("*.*-*" + Ending))
        {
            if (DateTime.UtcNow - left.LastWriteTimeUtc < Forgotten) continue;
            try
            {
                if (left is DirectoryInfo unpacked) unpacked.Delete(recursive: true);
                else left.Delete();
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException)
            {
                Log.Warning($"{left.Name} stays: {e.Message}");
            }
        }
    }
}
