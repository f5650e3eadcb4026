namespace Vorsk.ContentBuild.Tests;

/// <summary>The content of the game itself.</summary>
static class GameContent
{
    public static string Folder { get; } = Find();

    static string Find()
    {
        var folder = new DirectoryInfo(AppContext.BaseDirectory);
        while (!File.Exists(Path.Combine(folder.FullName, "Vorsk.slnx"))) folder = folder.Parent!;
        return Path.Combine(folder.FullName, "content");
    }
}
