namespace Vorsk.Client;

/// <summary>The bar over home's screens: who the player is, or the way back, and what he owns.</summary>
public sealed class TopBarUI : InterfaceComponent
{
    [Child] readonly SceneObject back = null!;
    [Child] readonly SceneObject player = null!;
    [Child("Back/BackButton")] readonly Button backButton = null!;
    [Child("Back/Title")] readonly Label title = null!;

    /// <summary>The ring with the player's level.</summary>
    public SceneObject? LevelPanel { get; set; }

    /// <param name="screen">What the screen is called from which a way leads back, as a key; null where none does.</param>
    public void ShowWay(string? screen)
    {
        back.ActiveSelf = screen is not null;
        player.ActiveSelf = screen is null;
        LevelPanel?.ActiveSelf = screen is null;
        title.Key = screen ?? "";
    }

    protected override void Created() => backButton.Clicked += () => MainUI.Instance?.Back();
}
