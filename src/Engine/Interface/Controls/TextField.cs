namespace Vorsk.Engine;

/// <summary>A line that players type into.</summary>
public sealed class TextField : Control
{
    internal void FocusChanged(bool focused) { }
}
