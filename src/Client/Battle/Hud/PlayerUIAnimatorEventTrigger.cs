namespace Vorsk.Client;

/// <summary>Tells those who listen when the clip of a change of heroes shows neither of them.</summary>
/// <remarks>Spare: for templates.</remarks>
public sealed class PlayerUIAnimatorEventTrigger : Component
{
    public GameEvent? SwitchSpriteEvent { get; set; }

    public void OnSwitchSpriteEvent() => SwitchSpriteEvent?.Raise();
}
