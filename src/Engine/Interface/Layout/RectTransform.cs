using System.Numerics;

namespace Vorsk.Engine;

/// <summary>
/// Place and size of a piece of interface, relative to its parent's rectangle: two anchors say which points of the parent the
/// lower left and the upper right corner follow, offsets how far away they stay. y points up; (0, 0) is a lower left corner.
/// A new one fills its parent.
/// </summary>
public sealed partial class RectTransform : Transform
{
    Vector2 anchorMin;
    Vector2 anchorMax = Vector2.One;
    Vector2 pivot = new(0.5f);
    Vector2 anchoredPosition;
    Vector2 sizeDelta;
    Vector2 shift;
    float depth;

    /// <summary>What the components of the object draw, and how they change what is below.</summary>
    internal List<Graphic> Graphics { get; } = [];
    internal CanvasGroup? Group { get; set; }
    internal Mask? Mask { get; set; }
    internal Canvas? Canvas { get; set; }
    internal LayoutGroup? Layout { get; set; }
    internal AspectFitter? Aspect { get; set; }

    public RectTransform? ParentRect => Parent as RectTransform;

    public Vector2 AnchorMin { get => anchorMin; set => Set(ref anchorMin, value); }
    public Vector2 AnchorMax { get => anchorMax; set => Set(ref anchorMax, value); }

    /// <summary>The point of the rectangle, from (0, 0) to (1, 1), that is placed, and about which it turns and grows.</summary>
    public Vector2 Pivot
    {
        get => pivot;
        set
        {
            // While a template is being built, the rectangle stands where its edges say.
            if (!Object.Awake) anchoredPosition += sizeDelta * (value - pivot);
            Set(ref pivot, value);
        }
    }

    /// <summary>Where the pivot is, measured from the same point between the anchors.</summary>
    public Vector2 AnchoredPosition { get => anchoredPosition; set => Set(ref anchoredPosition, value); }

    /// <summary>How much larger the rectangle is than the one between its anchors; its own size where those meet.</summary>
    public Vector2 SizeDelta { get => sizeDelta; set => Set(ref sizeDelta, value); }

    /// <summary>From the lower left anchor to the lower left corner.</summary>
    public Vector2 OffsetMin
    {
        get => anchoredPosition - sizeDelta * pivot;
        set => Span(value, OffsetMax);
    }

    /// <summary>From the upper right anchor to the upper right corner.</summary>
    public Vector2 OffsetMax
    {
        get => anchoredPosition + sizeDelta * (Vector2.One - pivot);
        set => Span(OffsetMin, value);
    }

    /// <summary>Moves what is seen, and all below it, without a change for anchors and layouts.</summary>
    public Vector2 Shift { get => shift; set => Set(ref shift, value); }

    public Vector2 Size => sizeDelta + (anchorMax == anchorMin ? default : ParentSize * (anchorMax - anchorMin));
    public float Width => Size.X;
    public float Height => Size.Y;

    /// <summary>The rectangle in this transform's own space, whose origin is the pivot.</summary>
    public Rect Rect
    {
        get
        {
            var size = Size;
            return new(-size * pivot, size);
        }
    }

    public override Vector3 LocalPosition
    {
        get => new(AnchorPoint + anchoredPosition + shift, depth);
        set
        {
            depth = value.Z;
            AnchoredPosition = new Vector2(value.X, value.Y) - AnchorPoint - shift;
            Changed();
        }
    }

    /// <summary>The pivot's resting place in the parent's space.</summary>
    Vector2 AnchorPoint => ParentRect is { } parent
        ? parent.Size * (anchorMin + (anchorMax - anchorMin) * pivot - parent.pivot)
        : default;

    Vector2 ParentSize => ParentRect?.Size ?? default;

    /// <summary>Gives the rectangle a size, whatever its anchors are; the pivot stays where it is.</summary>
    public void SetSize(Vector2 size) => SizeDelta = size - ParentSize * (anchorMax - anchorMin);

    public void SetSize(Axis axis, float size)
    {
        var present = Size;
        SetSize(axis == Axis.X ? present with { X = size } : present with { Y = size });
    }

    /// <summary>Fills the parent's rectangle.</summary>
    public void Stretch()
    {
        (AnchorMin, AnchorMax) = (Vector2.Zero, Vector2.One);
        (AnchoredPosition, SizeDelta) = (default, default);
    }

    /// <summary>Fills in the corners in the world: lower left, upper left, upper right, lower right.</summary>
    public void GetWorldCorners(Span<Vector3> corners)
    {
        var rect = Rect;
        corners[0] = ToWorld(new(rect.X, rect.Y, 0));
        corners[1] = ToWorld(new(rect.X, rect.MaxY, 0));
        corners[2] = ToWorld(new(rect.MaxX, rect.MaxY, 0));
        corners[3] = ToWorld(new(rect.MaxX, rect.Y, 0));
    }

    /// <summary>The place of a point of the screen, given in pixels from its upper left corner, in this transform's own space.</summary>
    public Vector2 FromScreen(Vector2 pixel)
    {
        if (!Placement.Of(this).TryInvert(out var inverse)) return default;
        var point = inverse.MapPoint(pixel.X, pixel.Y);
        var area = Rect;
        return new(point.X + area.X, area.MaxY - point.Y);
    }

    /// <summary>Where a point of this transform's own space is on the screen, in pixels from its upper left corner.</summary>
    public Vector2 ToScreen(Vector2 point)
    {
        var area = Rect;
        var pixel = Placement.Of(this).MapPoint(point.X - area.X, area.MaxY - point.Y);
        return new(pixel.X, pixel.Y);
    }

    void Span(Vector2 min, Vector2 max)
    {
        SizeDelta = max - min;
        AnchoredPosition = min + sizeDelta * pivot;
    }

    void Set(ref Vector2 field, Vector2 value)
    {
        if (field == value) return;
        field = value;
        Changed();
    }
}
