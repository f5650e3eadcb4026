using System.Xml;
using System.Xml.Linq;

namespace Vorsk.Engine;

/// <summary>
/// All templates under a folder. A template is named by its path without the ending, as in "ui/Star", or by its last part alone
/// where no other file has the same.
/// </summary>
public sealed class Templates
{
    const string LibraryEnding = ".library.xml";

    static readonly Lazy<Templates> FromContent = new(static () => new(ContentFolder.Roots[0]));

    readonly string folder;
    readonly Dictionary<string, string> files = [];
    readonly HashSet<string> ambiguous = [];
    readonly Dictionary<string, TemplateSource> sources = [];
    readonly Dictionary<string, Template> templates = [];
    readonly Dictionary<string, Asset> assets = [];
    readonly Dictionary<string, Action<string>> formats = [];

    /// <exception cref="TemplateException">A library has faults.</exception>
    public Templates(string folder)
    {
        this.folder = folder;
        foreach (string path in Directory.EnumerateFiles(folder, "*.xml", SearchOption.AllDirectories).Order(StringComparer.Ordinal))
        {
            string file = Path.GetRelativePath(folder, path).Replace('\\', '/');
            if (file.EndsWith(LibraryEnding, StringComparison.Ordinal)) Library.Add(file, Read(file));
            else Register(file);
        }
        foreach (var source in Library.Templates) sources.Add(source.Name, source);
    }

    public TextValues Values { get; } = new();

    /// <summary>The templates that come with the game.</summary>
    public static Templates Content => FromContent.Value;

    /// <summary>The full names of all template files.</summary>
    public IEnumerable<string> Names => files.Values.Distinct().Select(NameOf);

    internal Library Library { get; } = new();
    internal Lock Gate { get; } = new();

    /// <summary>Files whose outermost element has this name are read by others; <see cref="Check"/> has them try.</summary>
    public void AddFormat(string element, Action<string> load) => formats[element] = load;

    /// <summary>Reads every file and every template of the libraries.</summary>
    /// <returns>All faults, each with file and line.</returns>
    public IReadOnlyList<string> Check()
    {
        var faults = new List<string>();
        foreach (string name in Names.Concat(Library.Templates.Select(static t => t.Name)).ToList())
        {
            try
            {
                string element = FindSource(name)!.Root.Name.LocalName;
                if (formats.TryGetValue(element, out var load)) load(Path.Combine(folder, files[name]));
                else if (AssetType(name) is { } type) LoadAsset(name, type);
                else Get(name).Prepare();
            }
            catch (TemplateException e) { faults.AddRange(e.Faults); }
            catch (Exception e) when (e is FormatException or InvalidDataException or IOException) { faults.Add(e.Message); }
        }
        return [.. faults.Distinct()];
    }

    /// <exception cref="TemplateException">There is no such template, or its text has faults.</exception>
    public SceneObject Create(string name, SceneObject? parent = null) => Get(name).Create(parent);

    /// <exception cref="TemplateException">There is no such template.</exception>
    public Template Get(string name) => Find(name) ?? throw new TemplateException([$"There is no template '{name}'."]);

    public Template? Find(string name)
    {
        lock (Gate)
        {
            if (templates.TryGetValue(name, out var known)) return known;
            return FindSource(name) is { } source ? templates[name] = new(this, source) : null;
        }
    }

    /// <summary>The asset of this name; always the same instance.</summary>
    /// <exception cref="TemplateException">There is no such asset, it is of another type, or its text has faults.</exception>
    public T Load<T>(string name) where T : Asset => (T)LoadAsset(name, typeof(T));

    internal Asset LoadAsset(string name, Type type)
    {
        lock (Gate)
        {
            if (FindSource(name) is not { } source || AssetType(name) is not { } actual || !type.IsAssignableFrom(actual))
                throw new TemplateException([$"There is no {type.Name} '{name}'."]);
            if (assets.TryGetValue(source.Name, out var known)) return known;
            var plan = new TemplateReader(this).ReadAsset(source, actual);
            var asset = (Asset)plan.Create();
            asset.Name = source.Name;
            // Assets may name each other in a circle, so it is known before it is filled.
            assets.Add(source.Name, asset);
            plan.Apply(asset, new(0), links: false);
            return asset;
        }
    }

    /// <summary>The class of the asset of this name; null if it is a tree of objects or doesn't exist.</summary>
    internal Type? AssetType(string name) =>
        FindSource(name) is { } source && TypeNames.Find(source.Root.Name.LocalName) is { } type && type.IsSubclassOf(typeof(Asset)) ? type : null;

    internal TemplateSource? FindSource(string name)
    {
        if (sources.TryGetValue(name, out var known)) return known;
        if (ambiguous.Contains(name)) throw new TemplateException([$"Several templates are called '{name}'; write the path of the one you mean."]);
        if (!files.TryGetValue(name, out string? file)) return null;
        string full = NameOf(file);
        if (!sources.TryGetValue(full, out var source)) sources[full] = source = new(full, file, Read(file));
        return sources[name] = source;
    }

    void Register(string file)
    {
        string full = NameOf(file), last = full[(full.LastIndexOf('/') + 1)..];
        files[full] = file;
        if (last != full && !files.TryAdd(last, file)) ambiguous.Add(last);
    }

    static string NameOf(string file) => file[..^".xml".Length];

    XElement Read(string file)
    {
        try { return XDocument.Load(Path.Combine(folder, file), LoadOptions.SetLineInfo).Root!; }
        catch (XmlException e) { throw new TemplateException([$"{file}:{e.LineNumber}: {e.Message}"]); }
    }
}
