namespace Vorsk.Engine;

/// <summary>
/// Data that designers write in a template file of its own. There is one instance of each, shared by all who name it.
/// </summary>
public abstract class Asset
{
    /// <summary>The name of its template.</summary>
    public string Name { get; internal set; } = "";
}
