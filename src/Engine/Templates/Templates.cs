namespace Vorsk.Engine;

/// <summary>
/// All templates under a folder. A template is named by its path without the ending, as in "ui/Star", or by its last part alone
/// where no other file has the same.
/// </summary>
public sealed class Templates
{
    static readonly Lazy<Templates> FromContent = new(static () => new(ContentFiles()));

    /// <summary>The newest one comes last.</summary>
    readonly List<TemplateFiles> folders = [];

    /// <summary>What the first folder has under each name that was asked for; null for nothing.</summary>
    readonly Dictionary<string, TemplateSource?> known = [];

    /// <summary>Of the lists of what there is. A frame never waits for them as long as a template takes to read.</summary>
    readonly Lock gate = new();

    /// <summary>Nobody may see an asset before it is filled.</summary>
    readonly Lock filling = new();

    /// <summary>The first one is the one that was asked for; it names the others.</summary>
    readonly List<TemplateSource> unfilled = [];

    /// <exception cref="TemplateException">A library has faults.</exception>
    public Templates(string folder) : this(TemplateFiles.Of(folder)) { }

    Templates(TemplateFiles files)
    {
        folders.Add(files);
        Library = new(files);
        Values.Add(name => SpriteDrawings.Find(this, name));
    }

    public TextValues Values { get; } = new();

    /// <summary>The templates that come with the game.</summary>
    public static Templates Content => FromContent.Value;

    /// <summary>The full names of all template files.</summary>
    public IEnumerable<string> Names => folders.SelectMany(static files => files.Names).Distinct();

    internal Library Library { get; }

    static TemplateFiles ContentFiles() =>
#if DEBUG
        // Whoever works on the content sees new files and entries without a build.
        TemplateFiles.Of(ContentFolder.Roots[0]);
#else
        new(ContentFolder.Roots[0], TextMap.Load(ContentFolder.Get("index/templates")));
#endif

    /// <summary>Adds the templates of another folder; they hide others of the same names.</summary>
    public void Add(string folder)
    {
        var files = TemplateFiles.Of(folder);
        lock (gate) folders.Add(files);
    }

    /// <summary>Forgets the templates of a folder that was added. What was made from them stays.</summary>
    public void Remove(string folder)
    {
        lock (gate) folders.RemoveAll(files => files.Folder == folder);
    }

    /// <summary>Reads every file and every template of the libraries.</summary>
    /// <returns>All faults, each with file and line.</returns>
    public IReadOnlyList<string> Check()
    {
        var faults = new List<string>();
        foreach (string name in Names.Concat(folders[0].LibraryTemplates).ToList())
        {
            try
            {
                if (AssetType(name) is { } type) LoadAsset(name, type);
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
        lock (gate) return FindSource(name) is { } source ? source.Template ??= new(this, source) : null;
    }

    /// <summary>The asset of this name; always the same instance.</summary>
    /// <exception cref="TemplateException">There is no such asset, it is of another type, or its text has faults.</exception>
    public T Load<T>(string name) where T : Asset => (T)LoadAsset(name, typeof(T));

    /// <summary>The class of the asset of this name; null if it is a tree of objects or doesn't exist.</summary>
    public Type? AssetType(string name)
    {
        // Data may be written with a template that has gaps for it.
        for (int depth = 0; depth < 8 && FindSource(name) is { } source; depth++)
        {
            name = source.Root.Name.LocalName;
            if (TypeNames.Find(name) is { } type) return type.IsSubclassOf(typeof(Asset)) ? type : null;
        }
        return null;
    }

    internal Asset LoadAsset(string name, Type type)
    {
        if (FindSource(name) is not { } source || AssetType(name) is not { } actual || !type.IsAssignableFrom(actual))
            throw new TemplateException([$"There is no {type.Name} '{name}'."]);
        if (source.IsAssetWhole) return source.Asset!;
        lock (filling)
        {
            if (source.Asset is { } known) return known;
            var plan = new TemplateReader(this).ReadAsset(source, actual);
            var asset = (Asset)plan.Create();
            asset.Name = source.Name;
            // Assets may name each other in a circle, so it is known before it is filled.
            source.Asset = asset;
            Fill(source, plan);
            return asset;
        }
    }

    /// <summary>Other threads get an asset without waiting once all that it names is filled, too.</summary>
    void Fill(TemplateSource source, HolderPlan plan)
    {
        unfilled.Add(source);
        try { plan.Apply(source.Asset!, new(0), links: false); }
        finally
        {
            if (unfilled[0] == source)
            {
                unfilled.ForEach(static whole => whole.IsAssetWhole = true);
                unfilled.Clear();
            }
        }
    }

    internal TemplateSource? FindSource(string name)
    {
        lock (gate)
        {
            for (int i = folders.Count - 1; i > 0; i--)
                if (folders[i].Find(name) is { } source) return source;
            return known.TryGetValue(name, out var found) ? found : known[name] = Library.Template(name) ?? folders[0].Find(name);
        }
    }
}
