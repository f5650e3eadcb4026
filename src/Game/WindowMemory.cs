using Vorsk.Engine;

namespace Vorsk.Game;

/// <summary>
/// Opens the window as the player left it. Settings that did not lead to a picture, perhaps because this machine can't bear
/// them, are not tried a second time.
/// </summary>
/// <param name="asked">A size from the command line holds for one run only.</param>
sealed class WindowMemory(Preferences preferences, (int Width, int Height)? asked)
{
    public const int Least = WindowSettings.LeastSide, Most = 16384;
    const string Untried = "WINDOW_UNTRIED", Width = "WINDOW_WIDTH", Height = "WINDOW_HEIGHT", FullScreen = "WINDOW_FULL_SCREEN",
        Maximised = "WINDOW_MAXIMISED";

    public WindowSettings Recall()
    {
        var usual = new WindowSettings();
        if (asked is var (width, height)) return usual with { Width = width, Height = height };
        if (preferences.GetInt(Untried) == 1) return usual;
        preferences.Set(Untried, 1);
        preferences.Save();
        return usual with
        {
            Width = Recall(Width, usual.Width),
            Height = Recall(Height, usual.Height),
            FullScreen = preferences.GetInt(FullScreen) == 1,
            Maximised = preferences.GetInt(Maximised) == 1,
        };
    }

    public static bool IsPossible(int side) => side is >= Least and <= Most;

    /// <summary>Others can write into the settings too.</summary>
    int Recall(string side, int usual) => preferences.GetInt(side, usual) is var kept && IsPossible(kept) ? kept : usual;

    /// <summary>The window works as it was opened.</summary>
    public void Trust()
    {
        if (asked != null) return;
        preferences.Delete(Untried);
        preferences.Save();
    }

    public void Keep(GameWindow window)
    {
        if (asked != null) return;
        preferences.Set(FullScreen, window.FullScreen ? 1 : 0);
        preferences.Set(Maximised, window.Maximised ? 1 : 0);
        preferences.Set(Width, window.OwnSize.Width);
        preferences.Set(Height, window.OwnSize.Height);
    }
}
