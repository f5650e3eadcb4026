namespace Vorsk.Engine.Tests;

/// <summary>Template files in a folder of their own, with the classes of this test project to name in them.</summary>
public sealed class TemplateFolder : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("templates").FullName;

    public Templates Templates
    {
        get
        {
            if (field is not null) return field;
            field = new(folder);
            field.Types.Add(AuthoredTypes.Find);
            return field;
        }
    }

    public TemplateFolder Write(string file, string text)
    {
        string path = Path.Combine(folder, file);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, text);
        return this;
    }

    public void Dispose() => Directory.Delete(folder, recursive: true);
}
