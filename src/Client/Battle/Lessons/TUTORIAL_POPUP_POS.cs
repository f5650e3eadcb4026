namespace Core;

/// <summary>Where on the screen something is said in a battle.</summary>
public enum TUTORIAL_POPUP_POS
{
    Middle,
    Top,
    Bottom,
}

static class TutorialPopupPlaces
{
    /// <param name="offset">How far it stays away from its edge of the screen.</param>
    public static void PlaceAt(this RectTransform popup, TUTORIAL_POPUP_POS place, float offset)
    {
        float edge = place switch { TUTORIAL_POPUP_POS.Top => 1, TUTORIAL_POPUP_POS.Bottom => 0, _ => 0.5f };
        popup.AnchorMin = popup.AnchorMax = new(0.5f, edge);
        popup.AnchoredPosition = new(0, (1 - 2 * edge) * (popup.Height / 2 + offset));
    }
}
