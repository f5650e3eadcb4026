namespace Vorsk.Client;

/// <summary>In which difficulty the player goes on with the story, also after the game was ended.</summary>
public static class StoryDifficulty
{
    const string Stored = "StoryDifficulty";
    const int Easiest = 1;

    /// <summary>That of the map or the mission that he chose last.</summary>
    public static int Last
    {
        get => Preferences.GetInt(Stored, Easiest);
        set
        {
            Preferences.Set(Stored, value);
            Preferences.Save();
        }
    }

    static Preferences Preferences => SingleInstances.Get<Preferences>();
}
