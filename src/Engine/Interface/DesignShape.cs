namespace Vorsk.Engine;

/// <summary>Which of the two designs a canvas is made for.</summary>
public enum DesignShape
{
    Window,
    Upright,
    Lying,
}
