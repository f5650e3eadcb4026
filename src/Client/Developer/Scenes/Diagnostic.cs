namespace Vorsk.Client;

/// <summary>
/// Shows what one part of the game answers or does. The frame of its scene lists its public properties, gives each public method
/// a button, and has it drawn in every frame.
/// </summary>
public abstract class Diagnostic : Component
{
    /// <summary>The scene has opened: what a template has it do then can be seen without a press.</summary>
    public event Action? Opened;

    internal void TellOpened() => Opened?.Invoke();

    protected internal virtual void Draw(Guides guides) { }
}
