namespace Vorsk.Client;

/// <summary>Lies over the hero of his page: a drag turns him, a tap lets him do something.</summary>
public sealed class CharacterDragPanel : InterfaceComponent, IDrag, IPointerClick
{
    /// <summary>A drag over the whole of it.</summary>
    const float DegreesAcross = 360;

    CharacterEditUI ui = null!;

    public void OnDrag(PointerEvent e) => ui.RotateCharacter(e.Delta.X / Interface.Screen.X * DegreesAcross);

    public void OnPointerClick(PointerEvent e) => ui.PlayRandomAnimation();

    protected override void Created() => ui = GetInParents<CharacterEditUI>()!;
}
