using System.Numerics;

namespace Vorsk.Engine;

public sealed partial class SceneObject
{
    /// <summary>The object's own switch; it is shown only while all its ancestors are active too.</summary>
    public bool ActiveSelf
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            FollowParent();
        }
    } = true;

    public bool ActiveInHierarchy { get; private set; }

    /// <summary>
    /// The place among the siblings; later siblings are drawn over earlier ones. Values past the end mean the end.
    /// </summary>
    public int SiblingIndex
    {
        get => Siblings.IndexOf(this);
        set
        {
            Siblings.Remove(this);
            Siblings.Insert(Math.Clamp(value, 0, Siblings.Count), this);
            Scene.TreeChanged();
        }
    }

    public void MoveToFront() => SiblingIndex = int.MaxValue;

    /// <param name="keepWorld">Keeps position, rotation and size in the world instead of those relative to the parent.</param>
    public void SetParent(SceneObject? parent, bool keepWorld = false)
    {
        if (parent == Parent) return;
        if (parent?.IsWithin(this) == true) throw new ArgumentException($"{Path} can't be put below itself.", nameof(parent));
        var (position, rotation, scale) = keepWorld
            ? (Transform.Position, Transform.Rotation, Transform.WorldScale)
            : (default, Quaternion.Identity, Vector3.One);
        Siblings.Remove(this);
        Parent = parent;
        Siblings.Add(this);
        Transform.ParentChanged();
        if (keepWorld) Transform.SetWorld(position, rotation, scale);
        Scene.TreeChanged();
        FollowParent();
    }

    /// <summary>Brings activity below this object in line with its ancestors, and runs the hooks that follow from it.</summary>
    void FollowParent()
    {
        if (!MarkActivity() || !Awake) return;
        RunHooks();
    }

    /// <summary>Runs the hooks that are due in this tree. Hooks may change the tree; then the pass starts again.</summary>
    void RunHooks()
    {
        int version;
        do
        {
            version = Scene.TreeVersion;
            if (ActiveInHierarchy) CreateComponents();
            FollowActivation();
        }
        while (version != Scene.TreeVersion);
    }

    /// <summary>Ends the building of a tree: its hooks run from now on.</summary>
    internal void WakeUp()
    {
        MarkAwake();
        RunHooks();
    }

    void MarkAwake()
    {
        Awake = true;
        foreach (var child in Children) child.MarkAwake();
    }

    bool MarkActivity()
    {
        bool active = ActiveSelf && (Parent?.ActiveInHierarchy ?? true);
        if (active == ActiveInHierarchy) return false;
        ActiveInHierarchy = active;
        foreach (var child in Children) child.MarkActivity();
        return true;
    }

    void CreateComponents()
    {
        for (int i = 0; i < components.Count; i++) components[i].Create();
        for (int i = 0; i < children.Count; i++)
            if (children[i] is { ActiveInHierarchy: true, Awake: true } child) child.CreateComponents();
    }

    void FollowActivation()
    {
        for (int i = 0; i < components.Count; i++)
        {
            components[i].FollowActivation();
            if (!ActiveInHierarchy) components[i].StopAll();
        }
        for (int i = 0; i < children.Count; i++)
            if (children[i].Awake) children[i].FollowActivation();
    }
}
