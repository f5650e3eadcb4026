namespace Vorsk.Engine;

/// <summary>A node of the scene: a name, a place in the tree, and the components that give it its looks and behaviour.</summary>
public sealed partial class SceneObject
{
    readonly List<SceneObject> children = [];
    readonly List<Component> components = [];

    /// <summary>Makes an object in the parent's scene, or at the root of the current scene.</summary>
    public SceneObject(string name, SceneObject? parent = null) : this(name, parent?.Scene ?? Scene.Current, parent, true) { }

    internal SceneObject(string name, Scene scene, SceneObject? parent, bool awake)
    {
        Name = name;
        Scene = scene;
        Awake = awake && (parent?.Awake ?? true);
        Transform = new Transform { Object = this };
        components.Add(Transform);
        Parent = parent;
        Siblings.Add(this);
        ActiveInHierarchy = parent?.ActiveInHierarchy ?? true;
        WakeUp(Transform);
    }

    public string Name { get; set; }
    public Scene Scene { get; }
    public Transform Transform { get; private set; }
    public SceneObject? Parent { get; private set; }
    public ObjectList Children => new(children);
    internal List<SceneObject> ChildList => children;
    public ComponentList Components => new(components);
    public int Layer { get; set; }
    public bool Destroyed { get; private set; }

    /// <summary>Whether the object stays when a scene is loaded in place of the present one. Counts on root objects.</summary>
    public bool SurvivesLoads { get; set; }

    /// <summary>False while a tree is being built: no hook runs before the whole tree stands.</summary>
    internal bool Awake { get; private set; }

    /// <summary>Names from the root down to this object, as in "Canvas/Panel/Title".</summary>
    public string Path => Parent is null ? Name : $"{Parent.Path}/{Name}";

    List<SceneObject> Siblings => Parent?.children ?? Scene.RootList;

    public void SetLayer(int layer, bool withChildren)
    {
        Layer = layer;
        if (!withChildren) return;
        foreach (var child in Children) child.SetLayer(layer, true);
    }

    /// <param name="setUp">Sets fields before the component's first hook runs.</param>
    public T Add<T>(Action<T>? setUp = null) where T : Component, new()
    {
        AddNeeded(typeof(T));
        var component = new T();
        Attach(component);
        setUp?.Invoke(component);
        WakeUp(component);
        return component;
    }

    void AddNeeded(Type type)
    {
        foreach (var needed in NeedsAttribute.Of(type))
        {
            if (Get(needed) is not null) continue;
            AddNeeded(needed);
            var component = (Component)Activator.CreateInstance(needed)!;
            Attach(component);
            WakeUp(component);
        }
    }

    void WakeUp(Component component)
    {
        if (!Awake || !ActiveInHierarchy) return;
        component.Create();
        component.FollowActivation();
    }

    internal void Attach(Component component)
    {
        component.Object = this;
        if (component is not Transform transform)
        {
            components.Add(component);
            return;
        }
        transform.TakeOver(Transform);
        Transform = transform;
        components[0] = transform;
    }

    internal void Detach(Component component) => components.Remove(component);

    /// <summary>Calls the public method of this name, with one argument at most, on every component that has it.</summary>
    /// <returns>Whether any has it.</returns>
    public bool Send(string operation, object? argument = null)
    {
        bool found = false;
        for (int i = 0; i < components.Count; i++)
        {
            if (Operation.Find(components[i].GetType(), operation) is not { } method) continue;
            method.Call(components[i], argument);
            found = true;
        }
        return found;
    }

    /// <summary>Makes a copy of the object and all below it, at the same place relative to its new parent.</summary>
    /// <remarks>Spare: for code.</remarks>
    public SceneObject Clone(SceneObject? parent = null)
    {
        var copy = TreeCopy.Make(this, parent);
        if (parent?.Awake ?? true) copy.WakeUp();
        return copy;
    }

    /// <summary>Destroys the object and all below it at the end of the frame; until then it counts as it did.</summary>
    public void Destroy() => Scene.DestroyLater(this);

    /// <summary>Destroys the object within this call.</summary>
    public void DestroyNow()
    {
        if (Destroyed) return;
        ActiveSelf = false;
        Remove();
        Siblings.Remove(this);
        Parent = null;
        Scene.TreeChanged();
    }

    void Remove()
    {
        for (int i = children.Count - 1; i >= 0; i--) children[i].Remove();
        for (int i = components.Count - 1; i >= 0; i--) components[i].Remove();
        Destroyed = true;
    }

    public override string ToString() => Path;
}
