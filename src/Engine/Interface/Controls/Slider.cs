using System.Numerics;

namespace Vorsk.Engine;

/// <summary>
/// A value between two ends, shown by how far a bar is filled and set by dragging; a progress bar when not interactable.
/// </summary>
public sealed class Slider : Control, IPotentialDrag, IDrag
{
    float value;
    bool taken;

    public event Action<float>? Changed;

    public float Min { get; set { field = value; Show(); } }
    public float Max { get; set { field = value; Show(); } } = 1;

    /// <summary>Takes whole numbers only.</summary>
    public bool Whole { get; set; }

    public float Value
    {
        get => Math.Clamp(Whole ? MathF.Round(value) : value, Min, Math.Max(Min, Max));
        set
        {
            float before = Value;
            this.value = value;
            // A template may give the value before the ends.
            if (Object.Awake) this.value = Value;
            if (Value == before) return;
            Show();
            Changed?.Invoke(Value);
        }
    }

    /// <summary>From 0 to 1.</summary>
    [NotAuthored]
    public float NormalizedValue
    {
        get => Max > Min ? (Value - Min) / (Max - Min) : 0;
        set => Value = float.Lerp(Min, Max, value);
    }

    /// <summary>Its right edge follows the value, in the rectangle of its parent.</summary>
    [Child(Optional = true)]
    public RectTransform? Fill { get; set { field = value; Show(); } }

    /// <summary>Its middle follows the value, in the rectangle of its parent.</summary>
    [Child(Optional = true)]
    public RectTransform? Handle { get; set { field = value; Show(); } }

    public override void OnPointerDown(PointerEvent e)
    {
        base.OnPointerDown(e);
        taken = MayAct;
        if (taken) Follow(e);
    }

    public void OnInitializePotentialDrag(PointerEvent e) => e.UsesDragThreshold = false;

    public void OnDrag(PointerEvent e)
    {
        if (taken && Usable) Follow(e);
    }

    void Follow(PointerEvent e)
    {
        var track = (Handle ?? Fill)?.ParentRect ?? Rect;
        var area = track.Rect;
        if (area.Width > 0) NormalizedValue = (track.FromScreen(e.Position).X - area.X) / area.Width;
    }

    void Show()
    {
        float at = NormalizedValue;
        if (Fill.Alive()) Fill.AnchorMax = new Vector2(at, Fill.AnchorMax.Y);
        if (!Handle.Alive()) return;
        Handle.AnchorMin = new Vector2(at, Handle.AnchorMin.Y);
        Handle.AnchorMax = new Vector2(at, Handle.AnchorMax.Y);
    }
}
