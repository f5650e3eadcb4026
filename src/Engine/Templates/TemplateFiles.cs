using System.Xml;
using System.Xml.Linq;

namespace Vorsk.Engine;

/// <summary>The template files below one folder, by their names.</summary>
sealed class TemplateFiles
{
    const string LibraryEnding = ".library.xml";

    readonly Dictionary<string, string> files = [];
    readonly HashSet<string> ambiguous = [];
    readonly Dictionary<string, TemplateSource> sources = [];

    public TemplateFiles(string folder)
    {
        Folder = folder;
        foreach (string path in Directory.EnumerateFiles(folder, "*.xml", SearchOption.AllDirectories).Order(StringComparer.Ordinal))
        {
            string file = Path.GetRelativePath(folder, path).Replace('\\', '/');
            if (file.EndsWith(LibraryEnding, StringComparison.Ordinal)) Libraries.Add(file);
            else Register(file);
        }
    }

    public string Folder { get; }
    public List<string> Libraries { get; } = [];

    /// <summary>The full names of all files that are no libraries.</summary>
    public IEnumerable<string> Names => files.Values.Distinct().Select(NameOf);

    public string PathOf(string name) => Path.Combine(Folder, files[name]);

    /// <summary>All libraries in their order. There are many, and the game can't start without them, so all cores read.</summary>
    /// <exception cref="TemplateException">A file is no XML.</exception>
    public IEnumerable<(string File, XElement Root)> ReadLibraries()
    {
        var roots = new XElement[Libraries.Count];
        try { Parallel.For(0, roots.Length, i => roots[i] = Read(Libraries[i])); }
        catch (AggregateException e) when (e.InnerExceptions.OfType<TemplateException>().ToList() is { Count: > 0 } faulty)
        {
            throw new TemplateException([.. faulty.SelectMany(static one => one.Faults).Order(StringComparer.Ordinal)]);
        }
        return Libraries.Zip(roots);
    }

    /// <exception cref="TemplateException">Several files have this name, or the file is no XML.</exception>
    public TemplateSource? Find(string name)
    {
        if (sources.TryGetValue(name, out var known)) return known;
        if (ambiguous.Contains(name)) throw new TemplateException([$"Several templates are called '{name}'; write the path of the one you mean."]);
        if (!files.TryGetValue(name, out string? file)) return null;
        string full = NameOf(file);
        if (!sources.TryGetValue(full, out var source)) sources[full] = source = new(full, file, Read(file));
        return sources[name] = source;
    }

    public XElement Read(string file)
    {
        try { return XDocument.Load(Path.Combine(Folder, file), LoadOptions.SetLineInfo).Root!; }
        catch (XmlException e) { throw new TemplateException([$"{file}:{e.LineNumber}: {e.Message}"]); }
    }

    void Register(string file)
    {
        string full = NameOf(file), last = full[(full.LastIndexOf('/') + 1)..];
        files[full] = file;
        if (last != full && !files.TryAdd(last, file)) ambiguous.Add(last);
    }

    static string NameOf(string file) => file[..^".xml".Length];
}
