using System.Globalization;
using System.Numerics;
using KelGameLogic;

namespace Vorsk.Client;

/// <summary>
/// A fighter's portrait at the rim of the screen, with an arrow that turns to him and the number of those who are with him.
/// </summary>
public sealed class OffScreenMark : InterfaceComponent
{
    /// <summary>The share of its way that a mark slides in a second.</summary>
    const float Speed = 12;

    [Child] readonly RectTransform arrow = null!;
    [Child] readonly Image portrait = null!;
    [Child] readonly SceneObject badge = null!;
    [Child] readonly Label count = null!;
    int shownUnits;

    public uint UnitId { get; private set; }

    /// <summary>For how many fighters the mark stands in this frame; nobody needs one that stands for none.</summary>
    internal int Units { get; set; }

    /// <summary>Where it belongs, in its parent's space.</summary>
    internal Vector2 Place { get; private set; }
    internal Template? Template { get; private set; }

    /// <param name="angle">Anticlockwise from the right.</param>
    internal void Show(UnitState unit, Template template, Vector2 place, float angle)
    {
        if (UnitId != unit.Id) portrait.Sprite = Portraits.Find(unit);
        (UnitId, Template, Place, Units) = (unit.Id, template, place, 1);
        arrow.LocalEuler = new(0, 0, angle * 180 / MathF.PI);
    }

    /// <summary>After all fighters of the frame.</summary>
    internal void Refresh()
    {
        bool isNew = !Object.ActiveSelf;
        Object.ActiveSelf = Units > 0;
        if (Units == 0) return;
        var goal = Place - Rect.ParentRect!.Rect.Center;
        Rect.AnchoredPosition = isNew ? goal : Vector2.Lerp(Rect.AnchoredPosition, goal, Math.Min(1, Time.Delta * Speed));
        if (Units == shownUnits) return;
        shownUnits = Units;
        badge.ActiveSelf = Units > 1;
        count.Text = Units.ToString(CultureInfo.InvariantCulture);
    }
}
