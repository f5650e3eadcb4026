namespace Vorsk.Client;

/// <summary>The picture of something that lasts on the hero. While it is pressed it says what that is.</summary>
public sealed class StatusEffectIcon : InterfaceComponent, IPointerDown, IPointerUp
{
    [Child] readonly SceneObject description = null!;
    [Child] readonly Label text = null!;

    public string TextID { get; set; } = "";

    public void TurnOnDescription()
    {
        text.Text = Interface.Translate(TextID);
        description.ActiveSelf = true;
    }

    public void TurnOffDescription() => description.ActiveSelf = false;

    void IPointerDown.OnPointerDown(PointerEvent e) => TurnOnDescription();
    void IPointerUp.OnPointerUp(PointerEvent e) => TurnOffDescription();

    protected override void Deactivated() => TurnOffDescription();
}
