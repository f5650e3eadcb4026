namespace Vorsk.Engine.Tests;

/// <summary>Template files in a folder of their own.</summary>
public sealed class TemplateFolder : IDisposable
{
    public string Folder { get; } = Directory.CreateTempSubdirectory("templates").FullName;

    /// <summary>Reads the folder on first use.</summary>
    public Templates Templates => field ??= new(Folder);

    public TemplateFolder Write(string file, string text)
    {
        string path = Path.Combine(Folder, file);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, text);
        return this;
    }

    public void Dispose() => Directory.Delete(Folder, recursive: true);
}
