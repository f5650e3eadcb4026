using System.Globalization;

namespace Core.UI;

/// <summary>Small help for pages.</summary>
public static class Common
{
    [Flags]
    public enum CopyRectLayoutPropertiesMask { None, AnchorMin = 1, AnchorMax = 2, AnchoredPosition = 4, SizeDelta = 8, All = 15 }

    /// <summary>Places one object in its parent as another stands in its own.</summary>
    /// <returns>False if one of them has no rectangle.</returns>
    public static bool CopyRectLayout(
        SceneObject source, SceneObject destination, CopyRectLayoutPropertiesMask mask = CopyRectLayoutPropertiesMask.All)
    {
        if (source.Transform is not RectTransform from || destination.Transform is not RectTransform to) return false;
        CopyRectLayout(from, to, mask);
        return true;
    }

    public static void CopyRectLayout(
        RectTransform source, RectTransform destination, CopyRectLayoutPropertiesMask mask = CopyRectLayoutPropertiesMask.All)
    {
        if (mask.HasFlag(CopyRectLayoutPropertiesMask.AnchorMin)) destination.AnchorMin = source.AnchorMin;
        if (mask.HasFlag(CopyRectLayoutPropertiesMask.AnchorMax)) destination.AnchorMax = source.AnchorMax;
        if (mask.HasFlag(CopyRectLayoutPropertiesMask.AnchoredPosition)) destination.AnchoredPosition = source.AnchoredPosition;
        if (mask.HasFlag(CopyRectLayoutPropertiesMask.SizeDelta)) destination.SizeDelta = source.SizeDelta;
    }

    /// <summary>Writes a number as 1,000.5, or as the player's language has it. What is no number gives "INVALID_NUMBER".</summary>
    public static string ToCommaString(string text) =>
        double.TryParse(text, CultureInfo.InvariantCulture, out double number) && double.IsFinite(number)
            ? number.ToString("#,0.###############", LocalizationManager.NumberForm)
            : "INVALID_NUMBER";

    public static string ToCommaString(long number) => number.ToString("N0", LocalizationManager.NumberForm);

    public static void ToCommaStringRef(ref string text) => text = ToCommaString(text);
}
