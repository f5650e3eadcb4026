using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.Client;

/// <summary>Tells the player once that his level has risen, and what that has opened.</summary>
public sealed class LevelNews
{
    long shown;

    public static LevelNews Instance => SingleInstances.Get<LevelNews>();

    static AccountLoginData Account => App.UserData.AccountLogin;

    /// <summary>The results of a battle have told of a level, and of what opens with it.</summary>
    public void HasShown(long level) => shown = level;

    /// <summary>What there is to tell now. The first level that the game hears of is no news.</summary>
    public LevelRise? Take()
    {
        long told = Account.CurrentLevel, now = App.Player.Level;
        if (now == 0 || now == told) return null;
        Account.CurrentLevel = (uint)now;
        App.UserData.SaveToLocal();
        if (told == 0 || now < told) return null;
        App.Analytics.TrackEvent("level_up", "Player",
            new Dictionary<string, object?> { ["old_level"] = told, ["new_level"] = now });
        FeatureMaster[] skipped =
            [.. App.Tables.Of<FeatureMaster>().Where(feature => feature.RequiredLevel > told && feature.RequiredLevel < now)];
        return skipped.Length > 0 || shown != now ? new(shown == now, skipped) : null;
    }
}

/// <param name="IsTold">Only what opened at levels in between is news.</param>
public sealed record LevelRise(bool IsTold, IReadOnlyList<FeatureMaster> Skipped);
