namespace Core;

/// <summary>Fixed settings of the game.</summary>
public sealed class AppConfig : Asset
{
    /// <summary>Opened when this version is too old to play; empty for none.</summary>
    public string UrlGooglePlayStore { get; set; } = "";
    public string UrlAppleStore { get; set; } = "";
    public string UrlTermsOfUse { get; set; } = "";
    public string UrlPrivacyPolicy { get; set; } = "";

    /// <summary>Developers who want to hear of battles that a client saw otherwise than the server; empty for nobody.</summary>
    public string DesyncReportAddress { get; set; } = "";

    /// <summary>The file that keeps the player's log-in.</summary>
    public string AccountRegistrationFileName { get; set; } = "login.savedata";

    /// <summary>The file that keeps the player's place in the lessons.</summary>
    public string TutorialSaveDataFileName { get; set; } = "tutorial.savedata";

    /// <summary>What new players are led through; without it they go straight home.</summary>
    public TutorialFlow? TutorialConfig { get; set; }

    /// <summary>Accompanies the results of a battle.</summary>
    public SoundClip? PostBattleBgm { get; set; }

    /// <summary>Seen before the first page is there.</summary>
    public Color Background { get; set; } = Color.Black;
    public StateManagerConfig StateManagerConfig { get; set; } = new();
}

[Authored]
public sealed class StateManagerConfig
{
    /// <summary>The class of the state in which the game begins; empty for none.</summary>
    public string StartingState { get; set; } = "";
}
