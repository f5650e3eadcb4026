using System.Collections.Concurrent;

namespace Vorsk.Engine;

/// <summary>
/// The tree of all objects and its frame. The scene made last on a thread is that thread's current one; objects without a
/// parent go there.
/// </summary>
public sealed partial class Scene : IDisposable
{
    [ThreadStatic]
    static Scene? current;

    readonly Scene? former;
    readonly List<SceneObject> doomedObjects = [];
    readonly List<Component> doomedComponents = [];
    readonly ConcurrentQueue<Action> posted = new();
    readonly Action physicsStep;

    public Scene()
    {
        physicsStep = PhysicsStep;
        Routines = new(Clock);
        Tweens = new(Clock);
        (former, current) = (current, this);
    }

    public static Scene Current => current ?? throw new InvalidOperationException("No scene was made on this thread.");

    public Clock Clock { get; } = new();
    public ObjectList Roots => new(RootList);

    internal List<SceneObject> RootList { get; } = [];
    internal Hooks Hooks { get; } = new();
    internal RoutineRunner Routines { get; }
    internal TweenRunner Tweens { get; }
    internal int TreeVersion { get; private set; }

    /// <summary>Runs one frame of the given length in seconds; drawing comes after it.</summary>
    public void Frame(float seconds)
    {
        current = this;
        for (int waiting = posted.Count; waiting > 0 && posted.TryDequeue(out var call); waiting--) Guard(call);
        ChangeScenes();
        Clock.Advance(seconds);
        while (Clock.TakePhysicsStep()) Clock.RunAsPhysicsStep(physicsStep);
        Hooks.Update();
        Routines.Frame();
        Tweens.Frame();
        Hooks.Animate();
        Hooks.LateUpdate();
        DestroyDoomed();
    }

    /// <summary>Has a call made on the frame's thread at the start of the next frame. Any thread may ask for it.</summary>
    public void Post(Action call) => posted.Enqueue(call);

    static void Guard(Action call)
    {
        try { call(); }
        catch (Exception e) { Log.Error(e); }
    }

    void PhysicsStep()
    {
        Hooks.PhysicsStep();
        Routines.PhysicsStep();
    }

    /// <summary>Finds an active object by its name anywhere, or by a path that begins with such a name.</summary>
    public SceneObject? Find(string path)
    {
        int slash = path.IndexOf('/');
        return Find(RootList, path.AsSpan(0, slash < 0 ? path.Length : slash), slash < 0 ? "" : path.AsSpan(slash + 1));
    }

    static SceneObject? Find(List<SceneObject> among, ReadOnlySpan<char> name, ReadOnlySpan<char> rest)
    {
        foreach (var candidate in among)
        {
            if (!candidate.ActiveInHierarchy) continue;
            if (name.SequenceEqual(candidate.Name) && (rest.IsEmpty ? candidate : candidate.Find(rest)) is { } found)
                return found;
            if (Find(candidate.ChildList, name, rest) is { } deeper) return deeper;
        }
        return null;
    }

    /// <summary>The first such component of the scene.</summary>
    public T? Get<T>(bool inactive = false) where T : class
    {
        foreach (var root in RootList)
            if (root.GetInChildren<T>(inactive) is { } found) return found;
        return null;
    }

    public void GetAll<T>(List<T> into, bool inactive = false) where T : class
    {
        foreach (var root in RootList) root.GetAll(into, inactive);
    }

    /// <summary>The player isn't at the window. Whoever comes into the scene meanwhile wasn't told.</summary>
    public bool IsLeft { get; private set; }

    /// <summary>Tells all running components that the program goes into the background or comes back.</summary>
    public void Suspend(bool suspended)
    {
        IsLeft = suspended;
        ForAll(c => c.Suspended(suspended));
    }

    /// <summary>Tells all components whether the player is at the window.</summary>
    public void Attend(bool attended)
    {
        IsLeft = !attended;
        ForAll(c => c.Attended(attended));
    }

    /// <summary>
    /// Tells all running components that the program ends, and destroys everything. The scene made before this one is current
    /// again.
    /// </summary>
    public void Dispose()
    {
        ForAll(static c => c.Quitting());
        while (RootList.Count > 0) RootList[^1].DestroyNow();
        if (current == this) current = former;
    }

    void ForAll(Action<Component> call)
    {
        var all = new List<Component>();
        GetAll(all);
        foreach (var component in all)
            if (component.Running) Guard(() => call(component));
    }

    internal void TreeChanged() => TreeVersion++;
    internal void DestroyLater(SceneObject doomed) => doomedObjects.Add(doomed);
    internal void DestroyLater(Component doomed) => doomedComponents.Add(doomed);

    void DestroyDoomed()
    {
        // Hooks that run here may doom more; those go in the same pass.
        for (int i = 0; i < doomedComponents.Count; i++)
        {
            doomedComponents[i].Remove();
            doomedComponents[i].Object.Detach(doomedComponents[i]);
        }
        doomedComponents.Clear();
        for (int i = 0; i < doomedObjects.Count; i++) doomedObjects[i].DestroyNow();
        doomedObjects.Clear();
    }
}
