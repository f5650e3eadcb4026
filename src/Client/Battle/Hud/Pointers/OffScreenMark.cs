using System.Numerics;
using KelGameLogic;

namespace Vorsk.Client;

/// <summary>A fighter's portrait at the rim of the screen, with an arrow that turns to him.</summary>
public sealed class OffScreenMark : InterfaceComponent
{
    [Child] readonly RectTransform arrow = null!;
    [Child] readonly Image portrait = null!;

    internal void Begin(UnitState unit) => portrait.Sprite = Portraits.Find(unit);

    /// <param name="place">In its parent's space.</param>
    /// <param name="angle">Anticlockwise from the right.</param>
    internal void Point(Vector2 place, float angle)
    {
        Rect.AnchoredPosition = place - Rect.ParentRect!.Rect.Center;
        arrow.LocalEuler = new(0, 0, angle * 180 / MathF.PI);
    }
}
