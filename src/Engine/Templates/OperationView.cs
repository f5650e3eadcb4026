using System.Reflection;

namespace Vorsk.Engine;

/// <summary>Something that developers can tell a component to do, with a word to it or without.</summary>
public sealed class OperationView
{
    readonly Component owner;
    readonly Operation operation;

    OperationView(Component owner, MethodInfo method) => (this.owner, operation) = (owner, new(method));

    public string Name => operation.Method.Name;

    /// <summary>Whether it wants to be told more.</summary>
    public bool Asks => operation.ArgumentType is not null;

    /// <exception cref="FormatException">The text is no such value as it wants.</exception>
    public void Call(string text = "") =>
        operation.Call(owner, operation.ArgumentType is { } type ? owner.Scene.Templates.Values.Read(type, text) : null);

    /// <summary>
    /// What the component's class can do beyond a base, as far as a text can tell it all that it wants to know.
    /// </summary>
    public static IEnumerable<OperationView> Of(Component component, Type @base) => component.GetType()
        .GetMethods(BindingFlags.Instance | BindingFlags.Public)
        .Where(method => !method.IsSpecialName && method.DeclaringType!.IsSubclassOf(@base)
            && method.GetBaseDefinition() == method
            && method.GetParameters() is [] or [_]
            && method.GetParameters().All(one => component.Scene.Templates.Values.Knows(one.ParameterType)))
        .Select(method => new OperationView(component, method));
}
