using System.Collections;
using System.Collections.Concurrent;

namespace Vorsk.Engine;

/// <summary>
/// Copies a tree of objects with all that a template could have set. What referred to a part of the tree refers to its copy;
/// runtime state and listeners added by code stay behind.
/// </summary>
/// <remarks>Spare: for code.</remarks>
sealed class TreeCopy
{
    static readonly ConcurrentDictionary<Type, bool> Owned = new();
    readonly Dictionary<object, object> copies = new(ReferenceEqualityComparer.Instance);

    public static SceneObject Make(SceneObject original, SceneObject? parent)
    {
        var copy = new TreeCopy();
        var root = copy.MakeObjects(original, parent?.Scene ?? original.Scene, parent);
        copy.Fill(original);
        return root;
    }

    SceneObject MakeObjects(SceneObject original, Scene scene, SceneObject? parent)
    {
        var made = new SceneObject(original.Name, scene, parent, awake: false)
        {
            Layer = original.Layer,
            ActiveSelf = original.ActiveSelf,
        };
        copies.Add(original, made);
        foreach (var component in original.Components)
        {
            if (component.GetType() != typeof(Transform))
                made.Attach((Component)Activator.CreateInstance(component.GetType(), nonPublic: true)!);
            copies.Add(component, component is Transform ? made.Transform : made.Components[^1]);
        }
        foreach (var child in original.Children) MakeObjects(child, scene, made);
        return made;
    }

    void Fill(SceneObject original)
    {
        foreach (var component in original.Components)
        {
            var copy = (Component)copies[component];
            CopyMembers(component, copy);
            foreach (var (happening, call) in component.AuthoredCalls ?? [])
            {
                var own = call.For((Component)copies.GetValueOrDefault(call.Target, call.Target));
                happening.Set(copy, own.ToDelegate(happening.Type));
                copy.KeepCall(happening, own);
            }
        }
        foreach (var child in original.Children) Fill(child);
    }

    void CopyMembers(object from, object to)
    {
        foreach (var member in MemberTable.Of(from.GetType()).All)
            if (member is { CanRead: true, IsCall: false }) member.Set(to, Copy(member.Get(from)));
    }

    /// <summary>Whether each holder has values of this class for itself.</summary>
    static bool IsOwned(Type type) => Owned.GetOrAdd(type, static t =>
        !t.IsAssignableTo(typeof(Asset)) && !t.IsAssignableTo(typeof(Clip))
            && t.IsDefined(typeof(AuthoredAttribute), inherit: true));

    object? Copy(object? value)
    {
        if (value is null or string || value.GetType().IsValueType) return value;
        if (copies.TryGetValue(value, out object? known)) return known;
        if (value is IList list && TextValues.ItemType(value.GetType()) is { } item)
            return TextValues.MakeList(value.GetType(), item, [.. list.Cast<object?>().Select(Copy)]);
        if (!IsOwned(value.GetType())) return value;
        object made = Activator.CreateInstance(value.GetType())!;
        copies.Add(value, made);
        CopyMembers(value, made);
        return made;
    }
}
