namespace Vorsk.Client;

/// <summary>Pages beside each other, of which one is seen. A drag ends at the nearest one.</summary>
/// <remarks>Spare: for templates.</remarks>
[Needs(typeof(ScrollView))]
public sealed class MainMenu : InterfaceComponent, IEndDrag
{
    const float SnapSeconds = 0.3f;

    ScrollView Pages => Get<ScrollView>()!;

    /// <summary>Puts something on a page. Nothing happens for one that isn't there.</summary>
    /// <param name="index">From 0.</param>
    public void AssignContentPage(SceneObject content, int index)
    {
        var pages = Pages.Content!.Object.Children;
        if (index >= 0 && index < pages.Count) content.SetParent(pages[index]);
    }

    public void OnEndDrag(PointerEvent e)
    {
        int last = Pages.Content!.Object.Children.Count - 1;
        if (last <= 0) return;
        float from = Pages.NormalizedPosition.X, to = MathF.Round(from * last) / last;
        Object.Tween(from, to, SnapSeconds, x => Pages.NormalizedPosition = new(x, 1)).With(Ease.OutCubic).Unscaled();
    }
}
