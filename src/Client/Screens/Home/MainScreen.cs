namespace Vorsk.Client;

/// <summary>The scene of home. The hub with its screens comes on demand and goes with it.</summary>
public sealed class MainScreen : Component
{
    MainUI? hub;

    /// <inheritdoc cref="MainUI.Open"/>
    public void Open(params IReadOnlyList<string> path)
    {
        if (!hub.Alive()) hub = CoreUI.Show<MainUI>();
        hub.Open(path);
    }

    protected override void Removed()
    {
        if (hub.Alive()) hub.Close();
    }
}
