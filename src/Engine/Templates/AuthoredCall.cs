using System.Reflection;

namespace Vorsk.Engine;

/// <summary>
/// An operation of one component that a template bound to an event; kept so that copies of the tree call their own.
/// </summary>
sealed class AuthoredCall(Component target, Operation operation, object? argument)
{
    public Component Target => target;

    public AuthoredCall For(Component other) => new(other, operation, argument);

    public void Invoke()
    {
        if (target.Alive()) operation.Call(target, argument);
    }

    public Delegate ToDelegate(Type type)
    {
        if (type == typeof(Action)) return Invoke;
        var passOn = typeof(AuthoredCall).GetMethod(nameof(InvokeWith), BindingFlags.Instance | BindingFlags.NonPublic)!;
        return passOn.MakeGenericMethod(type.GetGenericArguments()).CreateDelegate(type, this);
    }

    /// <summary>The event's own value goes to the operation unless the template gives one.</summary>
    void InvokeWith<T>(T value)
    {
        if (target.Alive()) operation.Call(target, argument ?? (operation.ArgumentType is null ? null : value));
    }
}
