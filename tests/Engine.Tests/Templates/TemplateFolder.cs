namespace Vorsk.Engine.Tests;

/// <summary>Template files in a folder of their own.</summary>
public sealed class TemplateFolder : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("templates").FullName;

    /// <summary>Reads the folder on first use.</summary>
    public Templates Templates => field ??= new(folder);

    public TemplateFolder Write(string file, string text)
    {
        string path = Path.Combine(folder, file);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, text);
        return this;
    }

    public void Dispose() => Directory.Delete(folder, recursive: true);
}
