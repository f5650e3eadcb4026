namespace Vorsk.Client;

/// <summary>Whether the player last had the heroes fight by themselves. The next battle begins that way.</summary>
public static class AutoPlayChoice
{
    /// <summary>Reaches the disk when the battle is over.</summary>
    public static bool IsOn
    {
        get => App.UserData.AccountLogin.EnableAutoPlay;
        set => App.UserData.AccountLogin.EnableAutoPlay = value;
    }
}
