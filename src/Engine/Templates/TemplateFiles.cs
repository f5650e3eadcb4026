using System.Xml;
using System.Xml.Linq;

namespace Vorsk.Engine;

/// <summary>The template files below one folder. Each is read when something from it is first asked for.</summary>
/// <param name="names">As <see cref="TemplateNames"/> tells them.</param>
sealed class TemplateFiles(string folder, IReadOnlyDictionary<string, string> names)
{
    readonly Dictionary<string, TemplateSource> sources = [];

    public string Folder => folder;

    /// <summary>The full names of all files that are no libraries.</summary>
    public IEnumerable<string> Names =>
        names.Where(static entry => entry.Value == entry.Key + TemplateNames.FileEnding).Select(static entry => entry.Key);

    /// <summary>The names of all templates in libraries.</summary>
    public IEnumerable<string> LibraryTemplates =>
        names.Keys.Where(name => name[0] is not ('.' or '$') && LibraryOf(name) is not null);

    /// <exception cref="TemplateException">A library has faults.</exception>
    public static TemplateFiles Of(string folder)
    {
        var faults = new List<string>();
        var names = TemplateNames.Read(folder, (file, line, message) => faults.Add($"{file}:{line}: {message}"));
        return faults.Count == 0 ? new(folder, names) : throw new TemplateException(faults);
    }

    /// <summary>The library that has this entry; null if none has.</summary>
    public string? LibraryOf(string entry) =>
        names.TryGetValue(entry, out string? file) && TemplateNames.IsLibrary(file) ? file : null;

    /// <summary>The file of this name; null if there is none or only a template in a library.</summary>
    /// <exception cref="TemplateException">Several files have this name.</exception>
    public TemplateSource? Find(string name)
    {
        if (!names.TryGetValue(name, out string? file) || TemplateNames.IsLibrary(file)) return null;
        if (file == TemplateNames.Ambiguous)
            throw new TemplateException([$"Several templates are called '{name}'; write the path of the one you mean."]);
        if (sources.TryGetValue(file, out var known)) return known;
        return sources[file] = new(file[..^TemplateNames.FileEnding.Length], file, () => Read(file));
    }

    /// <exception cref="TemplateException">The file is no XML.</exception>
    public XElement Read(string file)
    {
        try { return XDocument.Load(Path.Combine(folder, file), LoadOptions.SetLineInfo).Root!; }
        catch (XmlException e) { throw new TemplateException([$"{file}:{e.LineNumber}: {e.Message}"]); }
    }
}
