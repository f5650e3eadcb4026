using System.Numerics;

namespace Vorsk.Engine;

/// <summary>
/// Place and size of a piece of interface, relative to its parent's rectangle: two anchors say which points of the parent the
/// lower left and the upper right corner follow, offsets how far away they stay. y points up; (0, 0) is a lower left corner.
/// </summary>
/// <remarks>
/// Templates place a rectangle by distances from its parent's edges and by sizes: two opposite edges stretch it between them, one
/// holds it there, none centres it. What has neither edges nor size fills its parent, as a new one does.
/// </remarks>
[Authored("Area")]
public sealed partial class RectTransform : Transform
{
    float? left, right, top, bottom, centerX, centerY;
    Extent widthRule, heightRule;

    [Authored("left")]
    public float FromLeft { set { left = value; PlaceAcross(); } }

    [Authored("right")]
    public float FromRight { set { right = value; PlaceAcross(); } }

    [Authored("top")]
    public float FromTop { set { top = value; PlaceUpward(); } }

    [Authored("bottom")]
    public float FromBottom { set { bottom = value; PlaceUpward(); } }

    /// <summary>Distance of the middle from the parent's middle, to the right.</summary>
    [Authored("x")]
    public float FromCenterX { set { centerX = value; PlaceAcross(); } }

    /// <summary>Distance of the middle from the parent's middle, upward.</summary>
    [Authored("y")]
    public float FromCenterY { set { centerY = value; PlaceUpward(); } }

    // Copies take over members in the order in which they stand here. These two must come before anchors and offsets, which say
    // more exactly what they say.

    [Authored("width")]
    public Extent WidthRule { get => widthRule; set { widthRule = value; PlaceAcross(); } }

    [Authored("height")]
    public Extent HeightRule { get => heightRule; set { heightRule = value; PlaceUpward(); } }

    public Vector2 AnchorMin { get; set => Change(ref field, value); }
    public Vector2 AnchorMax { get; set => Change(ref field, value); } = Vector2.One;

    /// <summary>The point of the rectangle, from (0, 0) to (1, 1), that is placed, and about which it turns and grows.</summary>
    public Vector2 Pivot
    {
        get;
        set
        {
            // While a template is being built, the rectangle stands where its edges say.
            if (!Object.Awake) AnchoredPosition += SizeDelta * (value - field);
            Change(ref field, value);
        }
    } = new(0.5f);

    /// <summary>Where the pivot is, measured from the same point between the anchors.</summary>
    [Authored("position")]
    public Vector2 AnchoredPosition { get; set => Change(ref field, value); }

    /// <summary>How much larger the rectangle is than the one between its anchors; its own size where those meet.</summary>
    public Vector2 SizeDelta { get; set => Change(ref field, value); }

    /// <summary>From the lower left anchor to the lower left corner.</summary>
    [NotAuthored]
    public Vector2 OffsetMin
    {
        get => AnchoredPosition - SizeDelta * Pivot;
        set => Span(value, OffsetMax);
    }

    /// <summary>From the upper right anchor to the upper right corner.</summary>
    [NotAuthored]
    public Vector2 OffsetMax
    {
        get => AnchoredPosition + SizeDelta * (Vector2.One - Pivot);
        set => Span(OffsetMin, value);
    }

    /// <summary>Moves what is seen, and all below it, without a change for anchors and layouts.</summary>
    [NotAuthored]
    public Vector2 Shift { get; set => Change(ref field, value); }

    /// <summary>Left where it is by the layout of its parent.</summary>
    public bool Floating { get; set; }

    public RectTransform? ParentRect => Parent as RectTransform;

    public Vector2 Size => SizeDelta + (AnchorMax == AnchorMin ? default : ParentSize * (AnchorMax - AnchorMin));
    public float Width => Size.X;
    public float Height => Size.Y;

    /// <summary>The rectangle in this transform's own space, whose origin is the pivot.</summary>
    public Rect Rect
    {
        get
        {
            var size = Size;
            return new(-size * Pivot, size);
        }
    }

    [NotAuthored]
    public override Vector3 LocalPosition
    {
        get => new(AnchorPoint + AnchoredPosition + Shift, base.LocalPosition.Z);
        set
        {
            base.LocalPosition = value;
            AnchoredPosition = new Vector2(value.X, value.Y) - AnchorPoint - Shift;
        }
    }

    /// <summary>What the components of the object draw, and how they change what is below.</summary>
    internal List<Graphic> Graphics { get; } = [];
    internal CanvasGroup? Group { get; set; }
    internal Mask? Mask { get; set; }
    internal Canvas? Canvas { get; set; }
    internal LayoutGroup? Layout { get; set; }
    internal AspectFitter? Aspect { get; set; }

    /// <summary>The pivot's resting place in the parent's space.</summary>
    Vector2 AnchorPoint => ParentRect is { } parent
        ? parent.Size * (AnchorMin + (AnchorMax - AnchorMin) * Pivot - parent.Pivot)
        : default;

    Vector2 ParentSize => ParentRect?.Size ?? default;

    /// <summary>Gives the rectangle a size, whatever its anchors are; the pivot stays where it is.</summary>
    public void SetSize(Vector2 size) => SizeDelta = size - ParentSize * (AnchorMax - AnchorMin);

    public void SetSize(Axis axis, float size)
    {
        var present = Size;
        SetSize(axis == Axis.X ? present with { X = size } : present with { Y = size });
    }

    /// <summary>Changes the size away from the parent's edge that holds the rectangle.</summary>
    internal void Grow(Axis axis, float size)
    {
        float by = size - SizeAlong(axis);
        if (by == 0) return;
        SetSize(axis, size);
        var shift = (Pivot - AnchorMin) * by;
        AnchoredPosition += axis == Axis.X ? shift with { Y = 0 } : shift with { X = 0 };
    }

    /// <summary>Takes back what was said about its place on one axis: it fills its parent there.</summary>
    internal void Forget(Axis axis)
    {
        if (axis == Axis.X)
        {
            left = right = centerX = null;
            WidthRule = default;
            return;
        }
        top = bottom = centerY = null;
        HeightRule = default;
    }

    internal Extent ExtentAlong(Axis axis) => axis == Axis.X ? widthRule : heightRule;

    internal float SizeAlong(Axis axis) => axis == Axis.X ? Width : Height;

    void PlaceAcross()
    {
        var (min, max, from, to) = Place(left, right, centerX, widthRule);
        AnchorMin = AnchorMin with { X = min };
        AnchorMax = AnchorMax with { X = max };
        SizeDelta = SizeDelta with { X = to - from };
        AnchoredPosition = AnchoredPosition with { X = from + (to - from) * Pivot.X };
    }

    void PlaceUpward()
    {
        var (min, max, from, to) = Place(bottom, top, centerY, heightRule);
        AnchorMin = AnchorMin with { Y = min };
        AnchorMax = AnchorMax with { Y = max };
        SizeDelta = SizeDelta with { Y = to - from };
        AnchoredPosition = AnchoredPosition with { Y = from + (to - from) * Pivot.Y };
    }

    /// <returns>Anchors, and how far the near and the far edge are from them.</returns>
    static (float Min, float Max, float From, float To) Place(float? near, float? far, float? center, Extent size)
    {
        if (size.Kind is not (ExtentKind.Length or ExtentKind.Fit)) return (0, 1, near ?? 0, -(far ?? 0));
        float length = size.Kind == ExtentKind.Length ? size.Value : 0;
        if (near is { } n) return (0, 0, n, n + length);
        if (far is { } f) return (1, 1, -f - length, -f);
        float middle = center ?? 0;
        return (0.5f, 0.5f, middle - length / 2, middle + length / 2);
    }

    void Span(Vector2 min, Vector2 max)
    {
        SizeDelta = max - min;
        AnchoredPosition = min + SizeDelta * Pivot;
    }

    void Change(ref Vector2 field, Vector2 value)
    {
        if (field == value) return;
        field = value;
        Changed();
    }
}
