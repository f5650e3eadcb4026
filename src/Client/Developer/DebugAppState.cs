namespace AppStates;

/// <summary>The game begins at home, without title or lessons, for somebody who tries something out there.</summary>
public sealed class DebugAppState : State
{
    public override void OnEnter(Type? previous, object? entry)
    {
        App.IsDebugEditingMode = true;
        Next<HomeAppState>();
    }
}
