using System.Collections.Concurrent;
using System.Reflection;
using System.Runtime.CompilerServices;

namespace Vorsk.Engine;

/// <summary>
/// The running components of a scene that want to be called every frame, in the order in which they began to run.
/// </summary>
internal sealed class Hooks
{
    readonly HookList[] lists =
    [
        new(0, static c => c.CallPhysicsStep()),
        new(1, static c => c.CallUpdate()),
        new(2, static c => c.CallAnimate()),
        new(3, static c => c.CallLateUpdate()),
    ];
    readonly List<Component> unstarted = [];

    public void Add(Component component, bool first)
    {
        bool[] wanted = WantedHooks.Of(component.GetType());
        if (first && wanted[^1]) unstarted.Add(component);
        for (int i = 0; i < lists.Length; i++)
            if (wanted[i]) lists[i].Add(component);
    }

    public void Remove(Component component)
    {
        foreach (var list in lists) list.Remove(component);
    }

    public void PhysicsStep() => Run(0);
    public void Update() => Run(1);
    public void Animate() => Run(2);
    public void LateUpdate() => Run(3);

    void Run(int list)
    {
        StartNew();
        lists[list].Run();
    }

    void StartNew()
    {
        // Started hooks may add components; they start in the same pass.
        for (int i = 0; i < unstarted.Count; i++) unstarted[i].CallStarted();
        unstarted.Clear();
    }
}

/// <summary>Where a component stands in each hook list; -1 where it doesn't.</summary>
[InlineArray(4)]
internal struct HookSlots
{
    int first;

    public HookSlots() => ((Span<int>)this).Fill(-1);
}

internal sealed class HookList(int slot, Action<Component> call)
{
    readonly List<Component?> items = [];
    int holes;

    public void Add(Component component)
    {
        component.HookSlots[slot] = items.Count;
        items.Add(component);
    }

    /// <summary>Leaves a hole, since the list may be running; the next run closes it.</summary>
    public void Remove(Component component)
    {
        int index = component.HookSlots[slot];
        if (index < 0) return;
        items[index] = null;
        component.HookSlots[slot] = -1;
        holes++;
    }

    public void Run()
    {
        if (holes > 0) Close();
        // Components that begin to run meanwhile wait for the next frame.
        int count = items.Count;
        for (int i = 0; i < count; i++)
        {
            if (items[i] is not { } component) continue;
            try { call(component); }
            catch (Exception e) { Log.Error($"{component.GetType().Name} of {component.Object.Path}: {e.Message}", e); }
        }
    }

    void Close()
    {
        int kept = 0;
        for (int i = 0; i < items.Count; i++)
        {
            if (items[i] is not { } component) continue;
            component.HookSlots[slot] = kept;
            items[kept++] = component;
        }
        items.RemoveRange(kept, items.Count - kept);
        holes = 0;
    }
}

/// <summary>Which of the hooks that cost time every frame, and of the first frame, a component class overrides.</summary>
internal static class WantedHooks
{
    static readonly string[] Names = ["PhysicsStep", "Update", "Animate", "LateUpdate", "Started"];
    static readonly ConcurrentDictionary<Type, bool[]> Known = new();

    public static bool[] Of(Type type) =>
        Known.GetOrAdd(type, static t => [.. Names.Select(name => Overrides(t, name))]);

    static bool Overrides(Type type, string hook)
    {
        for (var at = type; at != typeof(Component); at = at.BaseType!)
        {
            var method = at.GetMethod(hook, BindingFlags.Instance | BindingFlags.NonPublic | BindingFlags.DeclaredOnly, []);
            if (method?.GetBaseDefinition().DeclaringType == typeof(Component)) return true;
        }
        return false;
    }
}
