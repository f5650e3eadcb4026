using System.Collections.Concurrent;
using System.Reflection;

namespace Vorsk.Engine;

/// <summary>
/// A public method of a component that templates, clips and messages call by its name, with no argument or one.
/// </summary>
sealed class Operation(MethodInfo method)
{
    readonly ParameterInfo? parameter = method.GetParameters().FirstOrDefault();

    public Type Owner => method.ReflectedType!;
    public Type? ArgumentType => parameter?.ParameterType;
    public MethodInfo Method => method;

    static readonly ConcurrentDictionary<(Type, string), Operation?> Known = new();

    public static Operation? Find(Type component, string name) =>
        Known.GetOrAdd((component, name), static key => Search(key.Item1, key.Item2));

    static Operation? Search(Type component, string name)
    {
        foreach (var method in component.GetMethods(BindingFlags.Instance | BindingFlags.Public))
            if (method.Name == name && !method.IsGenericMethod && method.GetParameters().Length <= 1) return new(method);
        return null;
    }

    public void Call(Component component, object? argument) =>
        method.Invoke(component, BindingFlags.DoNotWrapExceptions, null,
            parameter is null ? null : [argument ?? (parameter.HasDefaultValue ? parameter.DefaultValue : null)], null);
}
