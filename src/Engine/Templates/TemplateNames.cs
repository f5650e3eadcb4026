using System.Xml;
using System.Xml.Linq;

namespace Vorsk.Engine;

/// <summary>
/// Tells which file holds what: templates by their names, styles as ".name", shared values as "$name". The content build writes
/// it down for the game, which then reads no file before it needs something from it.
/// </summary>
static class TemplateNames
{
    public const string FileEnding = ".xml", LibraryEnding = ".library" + FileEnding;

    /// <summary>The file of a name that several files share.</summary>
    public const string Ambiguous = "";

    /// <param name="fault">Hears of all faults in libraries, with file and line.</param>
    public static Dictionary<string, string> Read(string folder, Action<string, int, string> fault)
    {
        var names = new Dictionary<string, string>();
        var libraries = new List<string>();
        var paths = Directory.EnumerateFiles(folder, "*" + FileEnding, SearchOption.AllDirectories);
        foreach (string path in paths.Order(StringComparer.Ordinal))
        {
            string file = Path.GetRelativePath(folder, path).Replace('\\', '/');
            if (IsLibrary(file)) libraries.Add(file);
            else Add(names, file);
        }
        var entries = new Dictionary<string, string>();
        foreach (string file in libraries)
        {
            try { AddEntries(entries, XDocument.Load(Path.Combine(folder, file), LoadOptions.SetLineInfo).Root!, file, fault); }
            catch (XmlException e) { fault(file, e.LineNumber, e.Message); }
        }
        // A template of a library comes before a file of the same name.
        foreach (var (name, file) in entries) names[name] = file;
        return names;
    }

    public static bool IsLibrary(string file) => file.EndsWith(LibraryEnding, StringComparison.Ordinal);

    /// <summary>A file is known by its path, and by its last part if no other has the same.</summary>
    static void Add(Dictionary<string, string> names, string file)
    {
        string full = file[..^FileEnding.Length], last = full[(full.LastIndexOf('/') + 1)..];
        foreach (string name in last == full ? [full] : (string[])[full, last])
            if (!names.TryAdd(name, file)) names[name] = Ambiguous;
    }

    static void AddEntries(Dictionary<string, string> entries, XElement library, string file, Action<string, int, string> fault)
    {
        foreach (var element in library.Elements())
        {
            switch (element.Name.LocalName)
            {
                case "Values":
                    foreach (var value in element.Attributes()) AddEntry($"${value.Name.LocalName}", value);
                    break;
                case "Style": AddEntry($".{element.Attribute("name")?.Value}", element); break;
                case "Template": AddEntry($"{element.Attribute("name")?.Value}", element); break;
                default:
                    fault(file, Line(element), $"A library holds <Values>, <Style> and <Template>, not <{element.Name}>.");
                    break;
            }
        }

        void AddEntry(string name, XObject at)
        {
            if (!entries.TryAdd(name, file)) fault(file, Line(at), $"'{name}' is there twice.");
        }
    }

    static int Line(XObject at) => ((IXmlLineInfo)at).LineNumber;
}
