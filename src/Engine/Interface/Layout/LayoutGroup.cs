namespace Vorsk.Engine;

/// <summary>Places the objects directly below its own.</summary>
public abstract class LayoutGroup : InterfaceComponent, ILayoutContent
{
    public Padding Padding { get; set; }

    /// <summary>Lays out at once what is below; otherwise it happens before the next frame is drawn.</summary>
    public void Rebuild() => LayoutPass.Run(Object);

    public abstract float Wanted(Axis axis);

    /// <summary>Gives the children their places and sizes along one axis.</summary>
    protected internal abstract void Arrange(Axis axis);

    protected override void Activated() => Rect.Layout = this;

    protected override void Deactivated()
    {
        if (Rect.Layout == this) Rect.Layout = null;
    }

    /// <summary>Whether the layout places this object.</summary>
    protected static bool Takes(SceneObject child) => child.ActiveSelf && child.Transform is RectTransform { Floating: false };

    /// <summary>Puts a child at a distance from the left or the upper edge.</summary>
    protected static void Put(RectTransform child, Axis axis, float from, float size)
    {
        float pivot = axis == Axis.X ? child.Pivot.X : 1 - child.Pivot.Y;
        float at = from + size * pivot;
        if (axis == Axis.X)
        {
            child.AnchorMin = child.AnchorMin with { X = 0 };
            child.AnchorMax = child.AnchorMax with { X = 0 };
            child.SizeDelta = child.SizeDelta with { X = size };
            child.AnchoredPosition = child.AnchoredPosition with { X = at };
            return;
        }
        child.AnchorMin = child.AnchorMin with { Y = 1 };
        child.AnchorMax = child.AnchorMax with { Y = 1 };
        child.SizeDelta = child.SizeDelta with { Y = size };
        child.AnchoredPosition = child.AnchoredPosition with { Y = -at };
    }
}
