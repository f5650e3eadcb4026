namespace Vorsk.Engine;

/// <summary>Fades everything below its object as one picture, and decides whether it can be used.</summary>
public sealed class CanvasGroup : InterfaceComponent
{
    public float Alpha { get; set; } = 1;

    /// <summary>Whether buttons and other controls below react.</summary>
    public bool Interactable { get; set; } = true;

    /// <summary>Whether the pointer hits anything below; if not, it reaches what lies behind.</summary>
    public bool BlocksPointer { get; set; } = true;

    protected override void Activated() => Rect.Group = this;

    protected override void Deactivated()
    {
        if (Rect.Group == this) Rect.Group = null;
    }
}
