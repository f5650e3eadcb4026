namespace Vorsk.Client;

/// <summary>Shows one of home's screens in the gallery.</summary>
[Needs(typeof(MainScreen))]
public sealed class HomeSample : Component
{
    /// <summary>The keys of the screens by way of which the player came there, and of the screen itself.</summary>
    public string[] Path { get; set; } = [];

    protected override void Started() => Get<MainScreen>()!.Open(Path);
}
