namespace Vorsk.Client;

/// <summary>Lets the player have all battles upright or lying, or leave that to the window's shape.</summary>
public sealed class BattleOrientationChoice : InterfaceComponent
{
    const string Stored = "BATTLE_ORIENTATION";

    [Child] readonly Toggle auto = null!;
    [Child] readonly Toggle upright = null!;
    [Child] readonly Toggle lying = null!;

    static Preferences Preferences => SingleInstances.Get<Preferences>();

    static ScreenOrientation Chosen => (ScreenOrientation)Preferences.GetInt(Stored, (int)ScreenOrientation.AutoRotation);

    /// <summary>Turns the window as was chosen in an earlier battle.</summary>
    public static void Apply() => Interface.Current.Turn?.Invoke(Chosen);

    protected override void Created()
    {
        ToggleFor(Chosen).SetSilently(true);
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
        Preferences.Set(Stored, (int)orientation);
        Preferences.Save();
        Apply();
    };
}
