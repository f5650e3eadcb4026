namespace AppStates;

/// <summary>Between the choice of a mission and its battle: those who have something to say say it.</summary>
public sealed class PreBattleAppState : State
{
    public override void OnEnter(Type? previous, object? entry) => Next<BattleAppState>(entry);
}
