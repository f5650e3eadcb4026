namespace Vorsk.Client;

/// <summary>A button that leaves the last scene of a lost battle.</summary>
/// <remarks>Spare: for templates.</remarks>
public sealed class DefeatUIHandler : Component
{
    public void ReturnToMenu() => EventSystem.Instance?.Broadcast(ConstEvents.BattleCleanup_EndAnimation, this, false);
}
