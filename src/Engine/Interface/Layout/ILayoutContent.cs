namespace Vorsk.Engine;

/// <summary>A component that knows how much room its object needs.</summary>
public interface ILayoutContent
{
    /// <summary>The width, or the height at the present width.</summary>
    float Wanted(Axis axis);
}

public enum Axis
{
    X,
    Y,
}
