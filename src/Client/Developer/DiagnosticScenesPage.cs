namespace Core.UI;

/// <summary>Lists the scenes that show what is easier to see than to read.</summary>
public sealed class DiagnosticScenesPage : GamePage
{
    const string Folder = "gallery/diagnostics/";

    [Child] readonly UIListHandler scenes = null!;

    protected override void Enter(object? kept) => scenes.UpdateData(
        [.. Scene.Templates.Names.Where(static name => name.StartsWith(Folder, StringComparison.Ordinal))
            .Order(StringComparer.Ordinal)]);

    /// <summary>In place of whatever the game was doing.</summary>
    internal void Open(string scene)
    {
        Close();
        if (StateManager.Instance is { } states) states.GoToState<AppStates.DiagnosticAppState>(scene);
        else Scene.Load(scene);
    }
}

sealed class DiagnosticSceneItem : ListItem<string>
{
    [Child] readonly Label text = null!;

    public void OnChoose() => GetInParents<DiagnosticScenesPage>()!.Open(Entry);

    protected override void Show(string scene) => Object.Name = text.Text = scene[(scene.LastIndexOf('/') + 1)..];
}
