namespace Vorsk.Engine;

/// <summary>
/// On a class: templates can hold it; plain classes marked so belong to the component that holds them and are copied with it.
/// On a member or a class: the name that templates use for it.
/// </summary>
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Property | AttributeTargets.Field | AttributeTargets.Event)]
public sealed class AuthoredAttribute(string? name = null) : Attribute
{
    public string? Name => name;
}

/// <summary>Keeps a public member out of templates and copies, because it only shows another member in a different way.</summary>
[AttributeUsage(AttributeTargets.Property | AttributeTargets.Field | AttributeTargets.Event)]
public sealed class NotAuthoredAttribute : Attribute;

/// <summary>
/// A template sets this member to the object, or its component, that is named like the member in the same file. The member may
/// be private.
/// </summary>
/// <param name="path">Another name, or a path that begins with a name, as in "Top/Title".</param>
[AttributeUsage(AttributeTargets.Property | AttributeTargets.Field)]
public sealed class ChildAttribute(string? path = null) : Attribute
{
    public string? Path => path;

    /// <summary>The template may lack it.</summary>
    public bool Optional { get; init; }
}
