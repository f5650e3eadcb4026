namespace Vorsk.Client;

/// <summary>
/// A component that exists once. Which of the derived forms fits depends on who makes it and how long it stays.
/// </summary>
public abstract class MonoSingletonBase : Component
{
    /// <summary>Once, when this has become the instance that others find.</summary>
    protected virtual void Init() { }

    /// <summary>Before the instance is removed on request.</summary>
    protected virtual void Clear() { }
}
