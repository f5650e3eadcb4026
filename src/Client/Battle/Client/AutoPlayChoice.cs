namespace Vorsk.Client;

/// <summary>Whether the player last had the heroes fight by themselves. The next battle begins that way.</summary>
public static class AutoPlayChoice
{
    const string Stored = "AUTO_PLAY";

    /// <summary>Reaches the disk when the battle is over.</summary>
    public static bool IsOn
    {
        get => Preferences.GetInt(Stored) != 0;
        set => Preferences.Set(Stored, value ? 1 : 0);
    }

    static Preferences Preferences => SingleInstances.Get<Preferences>();
}
