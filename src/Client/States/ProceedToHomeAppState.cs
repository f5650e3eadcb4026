namespace AppStates;

/// <summary>Leaves the title behind, which stays to be seen until something else stands.</summary>
public sealed class ProceedToHomeAppState : State
{
    public override void OnEnter(Type? previous, object? entry) => Next<DlcDownloadAppState>();
}
