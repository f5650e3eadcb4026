namespace Vorsk.Engine;

/// <summary>A tree of objects that was written as text and can be made again and again.</summary>
public sealed class Template
{
    readonly Templates templates;
    readonly TemplateSource source;
    readonly Lock reading = new();
    volatile ObjectPlan? plan;

    internal Template(Templates templates, TemplateSource source) => (this.templates, this.source) = (templates, source);

    public string Name => source.Name;

    /// <summary>It is loaded in place of the present objects, not made among them.</summary>
    public bool IsScene => source.Root.Name.LocalName == "Scene";

    /// <summary>
    /// Makes the objects below a parent, or at the root of the current scene. Their hooks run when all of them stand.
    /// </summary>
    /// <param name="setUp">Runs before any hook.</param>
    /// <exception cref="TemplateException">The text has faults.</exception>
    public SceneObject Create(SceneObject? parent = null, Action<SceneObject>? setUp = null)
    {
        var root = new Building(Plan.Count).Make(Plan, parent?.Scene ?? Scene.Current, parent);
        setUp?.Invoke(root);
        if (parent?.Awake ?? true) root.WakeUp();
        return root;
    }

    /// <summary>Makes the objects inside the outermost element as roots of a scene.</summary>
    internal IReadOnlyList<SceneObject> CreateRoots(Scene scene)
    {
        var roots = new Building(Plan.Count).MakeAll(Plan.Children, scene);
        foreach (var root in roots) root.WakeUp();
        return roots;
    }

    /// <summary>Whether its outermost object has such a component.</summary>
    public bool Has<T>() where T : Component => Plan.Component(typeof(T)) is not null;

    /// <summary>
    /// Reads the text, and the data that it names, now instead of on first use; also possible on a worker thread.
    /// </summary>
    public void Prepare()
    {
        foreach (var asset in Plan.Assets) asset.Make(null!);
    }

    internal ObjectPlan Plan
    {
        get
        {
            if (plan is not null) return plan;
            lock (reading) return plan ??= new TemplateReader(templates).ReadObjects(source);
        }
    }
}
