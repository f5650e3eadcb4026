using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.Client;

/// <summary>What opens to the player at a certain level.</summary>
public static class Features
{
    public const string DailyMissions = "DAILY MISSIONS", Showdown = "SHOWDOWN", Coop = "CO-OP";

    /// <summary>0 for one that the game doesn't know.</summary>
    public static int GetUnLockLevel(string name) => Find(name)?.RequiredLevel ?? 0;

    /// <summary>Whether the player has come so far. One that the game doesn't know stays closed.</summary>
    public static bool IsFeatureUnlocked(string name) =>
        App.UserData.UnlockAllFeatures || Find(name) is { } feature && feature.RequiredLevel <= App.Player.Level;

    static FeatureMaster? Find(string name) => App.Tables.Of<FeatureMaster>().FirstOrDefault(feature => feature.Name == name);
}
