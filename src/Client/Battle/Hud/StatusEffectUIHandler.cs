namespace Vorsk.Client;

/// <summary>What lasts on the player's hero, as a row of small pictures.</summary>
public sealed class StatusEffectUIHandler : Component
{
}
