namespace Vorsk.Client;

/// <summary>The first screen of home, from which all ways lead.</summary>
public sealed class HomeUI : GameScreen
{
    protected override void Enter(object? kept) => Hub.ClearBackButtonList();
}
