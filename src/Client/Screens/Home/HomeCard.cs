namespace Vorsk.Client;

/// <summary>A way to play, as a card of home's carousel.</summary>
public sealed class HomeCard : CarousellCard
{
    const string ComingSoon = "#COMING_SOON", FromLevel = "#FEATURELOCK_MESSAGE";

    [Child("Side/Words/Lock")] readonly SceneObject lockLine = null!;
    [Child("Side/Words/Lock/Text")] readonly Label lockText = null!;
    [Child("Side/Window/Picture")] readonly Image sidePicture = null!;
    [Child("Front/Picture")] readonly Image frontPicture = null!;
    [Child("Front/Foot/Play")] readonly Button play = null!;
    [Child("Front/Foot/Note")] readonly Label note = null!;

    public HomeUI.CarouselButtons Button { get; set; }
    public Button Play => play;

    /// <summary>The key of the screen to which it leads.</summary>
    public string Screen { get; set; } = "";

    /// <summary>What the player must have reached first; empty for nothing.</summary>
    public string Feature { get; set; } = "";

    public bool IsBuilt => CoreUI.Instance?.HasPage(Screen) == true;
    public bool IsOpen => IsBuilt && (Feature.Length == 0 || Features.IsFeatureUnlocked(Feature));

    public void CheckLock()
    {
        bool isOpen = IsOpen;
        string reason = isOpen
            ? "" : IsBuilt ? LocalizationManager.Instance.GetString(FromLevel, Features.GetUnLockLevel(Feature))
            : LocalizationManager.Instance.GetString(ComingSoon);
        lockLine.ActiveSelf = !isOpen;
        lockText.Text = reason;
        sidePicture.Grey = frontPicture.Grey = !isOpen;
        play.Interactable = isOpen;
        note.Text = isOpen ? LocalizationManager.Instance.GetString(note.Key!) : reason;
    }
}
