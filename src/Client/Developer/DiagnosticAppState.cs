namespace AppStates;

/// <summary>A diagnostic scene has taken the place of the game. The back key begins that anew.</summary>
public sealed class DiagnosticAppState : State
{
    public override void OnEnter(Type? previous, object? entry)
    {
        App.UI.HideAllPagesExceptLayer(CoreUI.Layers.Debug);
        Scene.Current.Load((string)entry!);
    }

    public override void OnUpdate()
    {
        if (CoreUI.IsCancelShortcutInvoked) DefaultCallback.ForceRestart();
    }
}
