namespace Vorsk.Engine;

/// <summary>
/// The short way to place a rectangle: distances from the parent's edges and sizes. Two opposite edges stretch it between them,
/// one holds it there, none centres it; what has neither edges nor size fills its parent.
/// </summary>
public sealed partial class RectTransform
{
    float? left, right, top, bottom, centerX, centerY;
    Extent widthRule, heightRule;

    public float? FromLeft { get => left; set { left = value; PlaceAcross(); } }
    public float? FromRight { get => right; set { right = value; PlaceAcross(); } }
    public float? FromTop { get => top; set { top = value; PlaceUpward(); } }
    public float? FromBottom { get => bottom; set { bottom = value; PlaceUpward(); } }

    /// <summary>Distance of the middle from the parent's middle, to the right.</summary>
    public float? FromCenterX { get => centerX; set { centerX = value; PlaceAcross(); } }

    /// <summary>Distance of the middle from the parent's middle, upward.</summary>
    public float? FromCenterY { get => centerY; set { centerY = value; PlaceUpward(); } }

    public Extent WidthRule { get => widthRule; set { widthRule = value; PlaceAcross(); } }
    public Extent HeightRule { get => heightRule; set { heightRule = value; PlaceUpward(); } }

    /// <summary>Left where it is by the layout of its parent.</summary>
    public bool Floating { get; set; }

    internal Extent ExtentAlong(Axis axis) => axis == Axis.X ? widthRule : heightRule;

    internal float SizeAlong(Axis axis) => axis == Axis.X ? Width : Height;

    void PlaceAcross()
    {
        var (min, max, from, to) = Place(left, right, centerX, widthRule);
        AnchorMin = anchorMin with { X = min };
        AnchorMax = anchorMax with { X = max };
        SizeDelta = sizeDelta with { X = to - from };
        AnchoredPosition = anchoredPosition with { X = from + (to - from) * pivot.X };
    }

    void PlaceUpward()
    {
        var (min, max, from, to) = Place(bottom, top, centerY, heightRule);
        AnchorMin = anchorMin with { Y = min };
        AnchorMax = anchorMax with { Y = max };
        SizeDelta = sizeDelta with { Y = to - from };
        AnchoredPosition = anchoredPosition with { Y = from + (to - from) * pivot.Y };
    }

    /// <returns>Anchors, and how far the near and the far edge are from them.</returns>
    static (float Min, float Max, float From, float To) Place(float? near, float? far, float? center, Extent size)
    {
        float length = size.Kind == ExtentKind.Length ? size.Value : 0;
        if (size.Kind is ExtentKind.Length or ExtentKind.Fit)
        {
            if (near is { } n) return (0, 0, n, n + length);
            if (far is { } f) return (1, 1, -f - length, -f);
            float middle = center ?? 0;
            return (0.5f, 0.5f, middle - length / 2, middle + length / 2);
        }
        return (0, 1, near ?? 0, -(far ?? 0));
    }
}
