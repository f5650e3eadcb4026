namespace Vorsk.Client;

/// <summary>Lets the player have all battles upright or lying, or leave that to the window's shape.</summary>
public sealed class BattleOrientationChoice : InterfaceComponent
{
    [Child] readonly Toggle auto = null!;
    [Child] readonly Toggle upright = null!;
    [Child] readonly Toggle lying = null!;

    /// <summary>Battles don't leave the window's shape alone.</summary>
    public static bool TurnsWindow => App.UserData.AccountLogin.BattleOrientation != ScreenOrientation.AutoRotation;

    /// <summary>Turns the window as was chosen in an earlier battle.</summary>
    public static void Apply() => Interface.Current.Turn?.Invoke(App.UserData.AccountLogin.BattleOrientation);

    protected override void Created()
    {
        ToggleFor(App.UserData.AccountLogin.BattleOrientation).SetSilently(true);
        Offer(auto, ScreenOrientation.AutoRotation);
        Offer(upright, ScreenOrientation.Portrait);
        Offer(lying, ScreenOrientation.LandscapeLeft);
    }

    Toggle ToggleFor(ScreenOrientation orientation) => orientation switch
    {
        ScreenOrientation.Portrait or ScreenOrientation.PortraitUpsideDown => upright,
        ScreenOrientation.LandscapeLeft or ScreenOrientation.LandscapeRight => lying,
        _ => auto,
    };

    void Offer(Toggle toggle, ScreenOrientation orientation) => toggle.Changed += isOn =>
    {
        if (!isOn) return;
        App.UserData.AccountLogin.BattleOrientation = orientation;
        App.UserData.SaveToLocal();
        Apply();
    };
}
