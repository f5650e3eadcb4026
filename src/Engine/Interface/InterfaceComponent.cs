namespace Vorsk.Engine;

/// <summary>A component that lives on a rectangle; the object gets one if it has none.</summary>
[Needs(typeof(RectTransform))]
public abstract class InterfaceComponent : Component
{
    public RectTransform Rect => (RectTransform)Transform;

    public Interface Interface => Interface.Current;
}
