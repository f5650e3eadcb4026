using System.Numerics;

namespace Vorsk.Client;

/// <summary>Gives its rectangle one part of the parent while the window stands upright, and another one while it lies.</summary>
public sealed class PlaceByShape : InterfaceComponent
{
    /// <summary>The left, lower, right and upper edge, from 0 to 1.</summary>
    public Vector4 Upright { get; set; } = new(0, 0, 1, 1);
    public Vector4 Lying { get; set; } = new(0, 0, 1, 1);

    protected override void Created() => Place();
    protected override void Update() => Place();

    void Place()
    {
        var part = Interface.IsUpright ? Upright : Lying;
        (Rect.AnchorMin, Rect.AnchorMax) = (new(part.X, part.Y), new(part.Z, part.W));
        (Rect.AnchoredPosition, Rect.SizeDelta) = (default, default);
    }
}
