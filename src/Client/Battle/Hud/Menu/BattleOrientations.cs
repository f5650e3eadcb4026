namespace Vorsk.Client;

/// <summary>How battles can stand in the window. The player chooses it in the settings or in the menu of a battle.</summary>
public static class BattleOrientations
{
    static readonly (string Text, ScreenOrientation Stored)[] all =
        [("#PAUSE_VIEW_AUTO", ScreenOrientation.AutoRotation), ("#PAUSE_VIEW_UPRIGHT", ScreenOrientation.Portrait),
            ("#PAUSE_VIEW_LYING", ScreenOrientation.LandscapeLeft)];

    /// <summary>The keys of their texts.</summary>
    public static IReadOnlyList<string> Texts { get; } = [.. all.Select(static orientation => orientation.Text)];

    /// <summary>The place of the present one among them.</summary>
    public static int Chosen => App.UserData.AccountLogin.BattleOrientation switch
    {
        ScreenOrientation.Portrait or ScreenOrientation.PortraitUpsideDown => 1,
        ScreenOrientation.LandscapeLeft or ScreenOrientation.LandscapeRight => 2,
        _ => 0,
    };

    public static void Choose(int index)
    {
        App.UserData.AccountLogin.BattleOrientation = all[index].Stored;
        App.UserData.SaveToLocal();
    }
}
