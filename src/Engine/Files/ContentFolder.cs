namespace Vorsk.Engine;

/// <summary>
/// The files that come with the game. A published game has them all in its content folder; in a source tree what was
/// written by hand is read where it lies, and what the content build made comes from its output.
/// </summary>
public static class ContentFolder
{
    /// <summary>The folders that together make up the content.</summary>
    public static IReadOnlyList<string> Roots { get; } = FindRoots();

    static readonly Lock Gate = new();
    static string[] added = [];

    /// <summary>Adds a folder whose files hide others of the same names.</summary>
    public static void Add(string folder)
    {
        lock (Gate) added = [folder, .. added];
    }

    public static void Remove(string folder)
    {
        lock (Gate) added = [.. added.Where(other => other != folder)];
    }

    /// <summary>The full path of a file or folder of the content, or null when there is none of this name.</summary>
    public static string? Find(string path)
    {
        foreach (string root in added.Concat(Roots))
        {
            string full = Path.Combine(root, path);
            if (Path.Exists(full)) return full;
        }
        return null;
    }

    /// <summary>Like <see cref="Find"/>, for files that the game can't do without.</summary>
    public static string Get(string path) =>
        Find(path) ?? throw new FileNotFoundException(
            $"The game's content lacks '{path}'; building the game again brings it back.", path);

    static string[] FindRoots()
    {
        string published = Path.Combine(AppContext.BaseDirectory, "content");
        if (Directory.Exists(published)) return [published];
        for (var folder = new DirectoryInfo(AppContext.BaseDirectory); folder != null; folder = folder.Parent)
            if (File.Exists(Path.Combine(folder.FullName, "Vorsk.slnx")))
                return [Path.Combine(folder.FullName, "content"), Path.Combine(folder.FullName, ".build", "content")];
        return [published];
    }
}
