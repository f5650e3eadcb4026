namespace Vorsk.Engine;

/// <summary>
/// Lays out a tree: first all widths, then all heights, as the height of a text depends on its width. On each axis sizes come
/// from the innermost objects, places from the outermost.
/// </summary>
static class LayoutPass
{
    public static void Run(SceneObject root)
    {
        Measure(root, Axis.X);
        Arrange(root, Axis.X);
        Measure(root, Axis.Y);
        Arrange(root, Axis.Y);
    }

    /// <summary>How much the content of a rectangle needs; its present size if it has none that could tell.</summary>
    public static float Wanted(RectTransform rect, Axis axis)
    {
        float wanted = -1;
        foreach (var component in rect.Object.Components)
            if (component is ILayoutContent content) wanted = Math.Max(wanted, content.Wanted(axis));
        return wanted >= 0 ? wanted : rect.SizeAlong(axis);
    }

    static void Measure(SceneObject at, Axis axis)
    {
        if (!at.ActiveSelf) return;
        foreach (var child in at.Children) Measure(child, axis);
        if (at.Transform is RectTransform rect && rect.ExtentAlong(axis).Kind == ExtentKind.Fit)
            rect.Grow(axis, Wanted(rect, axis));
    }

    static void Arrange(SceneObject at, Axis axis)
    {
        if (!at.ActiveSelf) return;
        if (at.Transform is RectTransform rect)
        {
            rect.Aspect?.Apply();
            rect.Layout?.Arrange(axis);
        }
        foreach (var child in at.Children) Arrange(child, axis);
    }
}
