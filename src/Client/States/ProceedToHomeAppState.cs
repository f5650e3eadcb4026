namespace AppStates;

/// <summary>Leaves the title behind.</summary>
public sealed class ProceedToHomeAppState : State
{
    public override void OnExit(Type next) => App.UI.HidePage(App.UI.GetCurrentPage(CoreUI.Layers.Menu));
}
