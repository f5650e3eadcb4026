namespace Vorsk.Engine;

/// <summary>A component that lives on a rectangle; the object gets one if it has none.</summary>
public abstract class InterfaceComponent : Component
{
    public RectTransform Rect => Transform as RectTransform ?? Object.Add<RectTransform>();

    public Interface Interface => Interface.Current;
}
