using KelGameLogic;

namespace Vorsk.Client;

/// <summary>A fighter's portrait at the edge of the screen, with an arrow that turns to him.</summary>
public sealed class OffScreenMark : InterfaceComponent
{
    [Child] readonly RectTransform arrow = null!;
    [Child] readonly Image portrait = null!;

    public uint UnitId { get; private set; }
    internal Template? Template { get; private set; }
    internal bool IsWanted { get; set; }

    internal void Show(UnitState unit, Template template)
    {
        (UnitId, Template) = (unit.Id, template);
        portrait.Sprite = Portraits.Find(unit);
    }

    /// <param name="degrees">Anticlockwise from the right.</param>
    internal void Turn(float degrees) => arrow.LocalEuler = new(0, 0, degrees);
}
