namespace Vorsk.Client;

/// <summary>The scene of home. The hub with its screens comes on demand and goes with it.</summary>
public sealed class MainScreen : Component
{
    MainUI? hub;

    public SoundClip? Music { get; set; }

    /// <inheritdoc cref="MainUI.Open"/>
    public void Open(params IReadOnlyList<string> path)
    {
        if (!hub.Alive()) hub = CoreUI.ShowPage<MainUI>();
        hub.Open(path);
    }

    protected override void Started()
    {
        if (Music is not null) AudioManager.Instance.PlayMusic(Music);
    }

    protected override void Removed()
    {
        if (hub.Alive()) hub.Close();
    }
}
