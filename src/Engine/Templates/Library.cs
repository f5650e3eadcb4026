using System.Xml.Linq;

namespace Vorsk.Engine;

/// <summary>
/// What all templates share: named values, styles and small templates, from the files named "*.library.xml". A file is read when
/// one of its entries is first asked for.
/// </summary>
sealed class Library(TemplateFiles files)
{
    readonly Lock gate = new();
    readonly Dictionary<string, string> values = [];
    readonly Dictionary<string, XElement> styles = [];
    readonly Dictionary<string, Scope> scopes = [];
    readonly Dictionary<string, TemplateSource> templates = [];

    public string? Value(string name)
    {
        lock (gate) return FileOf($"${name}") is null ? null : values[name];
    }

    public (XElement Element, Scope Scope)? Style(string name)
    {
        lock (gate) return FileOf($".{name}") is { } file ? (styles[name], scopes[file]) : null;
    }

    public TemplateSource? Template(string name)
    {
        lock (gate) return FileOf(name) is null ? null : templates[name];
    }

    /// <summary>The file that has the entry, and was read.</summary>
    string? FileOf(string entry)
    {
        if (files.LibraryOf(entry) is not { } file) return null;
        if (scopes.TryAdd(file, new(file))) Read(file);
        return file;
    }

    void Read(string file)
    {
        foreach (var element in files.Read(file).Elements())
        {
            string name = element.Attribute("name")?.Value ?? "";
            switch (element.Name.LocalName)
            {
                case "Values":
                    foreach (var value in element.Attributes()) values[value.Name.LocalName] = value.Value;
                    break;
                case "Style": styles[name] = element; break;
                case "Template": templates[name] = new(name, file, () => element); break;
            }
        }
    }
}
