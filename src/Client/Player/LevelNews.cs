namespace Vorsk.Client;

/// <summary>Tells the player once that his level has risen.</summary>
public static class LevelNews
{
    static AccountLoginData Account => App.UserData.AccountLogin;

    /// <returns>Whether there is a new level to tell of now. The first one that the game hears of is no news.</returns>
    public static bool Take()
    {
        // Without a server everybody has the first level, which says nothing of the stored player.
        if (!UserData.ConnectServer) return false;
        long told = Account.CurrentLevel, now = App.Player.Level;
        if (now == 0 || now == told) return false;
        Account.CurrentLevel = (uint)now;
        App.UserData.SaveToLocal();
        if (told == 0 || now < told) return false;
        App.Player.TellSince(told);
        App.Analytics.TrackEvent("level_up", "Player",
            new Dictionary<string, object?> { ["old_level"] = told, ["new_level"] = now });
        return true;
    }
}
