namespace Vorsk.Client;

/// <summary>Lets clicks reach what lies under its object.</summary>
/// <remarks>Spare: for templates.</remarks>
public sealed class PassClickEvents : InterfaceComponent, IPointerClick
{
    public void OnPointerClick(PointerEvent e) => Underneath(Object, PointerEventKind.Click, e)?.Send(PointerEventKind.Click, e);

    /// <summary>What would handle an event if there were no overlay.</summary>
    internal static SceneObject? Underneath(SceneObject overlay, PointerEventKind kind, PointerEvent e)
    {
        var hits = new List<Hit>();
        Interface.Current.HitAll(e.Position, hits);
        return hits.Where(hit => !hit.Object.IsWithin(overlay))
            .MaxBy(static hit => hit.Depth).Object?.FindHandler(kind);
    }
}
