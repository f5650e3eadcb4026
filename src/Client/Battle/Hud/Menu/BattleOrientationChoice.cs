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
        Toggle[] toggles = [auto, upright, lying];
        toggles[BattleOrientations.Chosen].SetSilently(true);
        for (int i = 0; i < toggles.Length; i++) Offer(toggles[i], i);
    }

    static void Offer(Toggle toggle, int index) => toggle.Changed += isOn =>
    {
        if (!isOn) return;
        BattleOrientations.Choose(index);
        if (TurnsWindow) Apply();
        // Its own shape is the one that it had before an earlier choice turned it.
        else AppStates.BattleWindow.TurnBack();
    };
}
