using System.Collections.Concurrent;

namespace Vorsk.Engine;

/// <summary>Components that an object gets before it gets this one, unless it has them.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class NeedsAttribute(params Type[] components) : Attribute
{
    static readonly ConcurrentDictionary<Type, Type[]> Known = new();

    public Type[] Components => components;

    /// <summary>What a component class and its base classes need, the base's needs first.</summary>
    internal static Type[] Of(Type component) => Known.GetOrAdd(component, static type =>
    {
        var own = (NeedsAttribute?)GetCustomAttribute(type, typeof(NeedsAttribute), inherit: false);
        return type == typeof(Component) ? [] : [.. Of(type.BaseType!), .. own?.Components ?? []];
    });
}
