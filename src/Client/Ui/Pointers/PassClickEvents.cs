namespace Vorsk.Client;

/// <summary>Lets clicks reach what lies under its object.</summary>
public sealed class PassClickEvents : InterfaceComponent, IPointerClick
{
    public void OnPointerClick(PointerEvent e) => Underneath(Object, e)?.Send(PointerEventKind.Click, e);

    /// <summary>The frontmost object under the pointer that doesn't belong to an overlay.</summary>
    internal static SceneObject? Underneath(SceneObject overlay, PointerEvent e)
    {
        var hits = new List<Hit>();
        Interface.Current.HitAll(e.Position, hits);
        return hits.Where(hit => !hit.Object.IsWithin(overlay))
            .MaxBy(static hit => hit.Depth).Object?.FindHandler(PointerEventKind.Click);
    }
}
