namespace Vorsk.Client;

/// <summary>Whether the player wants to hear what is said around battles.</summary>
public static class DialogueSwitch
{
    const string Stored = "DialogueOnOff";

    public static bool IsOn
    {
        get => Preferences.GetInt(Stored, 1) != 0;
        set
        {
            Preferences.Set(Stored, value ? 1 : 0);
            Preferences.Save();
        }
    }

    static Preferences Preferences => SingleInstances.Get<Preferences>();
}
