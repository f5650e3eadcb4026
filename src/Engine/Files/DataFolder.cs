namespace Vorsk.Engine;

/// <summary>The folder for what the game writes on this machine.</summary>
public static class DataFolder
{
    static readonly string Usual = Path.Combine(
        Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify),
        "vorsk");
    static readonly AsyncLocal<string?> Other = new();

    /// <summary>A test can point it elsewhere, for itself and for what it starts.</summary>
    public static string Root { get => Other.Value ?? Usual; set => Other.Value = value; }

    /// <summary>The full path of a file or folder below the root.</summary>
    /// <exception cref="ArgumentException">The path leads out of the folder.</exception>
    public static string Get(string path)
    {
        string root = Path.GetFullPath(Root), full = Path.GetFullPath(Path.Combine(root, path));
        return full == root || full.StartsWith(root + Path.DirectorySeparatorChar, StringComparison.Ordinal) ? full
            : throw new ArgumentException($"'{path}' leads out of the game's data.", nameof(path));
    }
}
