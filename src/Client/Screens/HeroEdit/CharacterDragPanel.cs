namespace Vorsk.Client;

/// <summary>Lies over the hero of his page: a drag turns him, a tap lets him do something.</summary>
public sealed class CharacterDragPanel : InterfaceComponent, IDrag, IPointerClick
{
    CharacterEditUI ui = null!;

    public void OnDrag(PointerEvent e) => ui.RotateCharacter(e.Delta.X);

    public void OnPointerClick(PointerEvent e)
    {
        if (!e.Dragging) ui.PlayRandomAnimation();
    }

    protected override void Created() => ui = GetInParents<CharacterEditUI>()!;
}
