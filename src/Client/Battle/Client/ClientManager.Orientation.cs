namespace Vorsk.Client;

/// <summary>Counts for the battle's report how often the player turned the screen while he fought.</summary>
public partial class ClientManager
{
    bool wasUpright;

    /// <summary>Every battle counts as begun upright.</summary>
    public int ScreenPortraitTimes { get; private set; } = 1;
    public int ScreenLandscapeTimes { get; private set; }

    protected override void Created() => wasUpright = Interface.Current.IsUpright;

    protected override void Update()
    {
        if (CurrentGameState is not { } state || wasUpright == Interface.Current.IsUpright) return;
        wasUpright = !wasUpright;
        if (!state.Mission.IsLevelRunning) return;
        if (wasUpright) ScreenPortraitTimes++;
        else ScreenLandscapeTimes++;
    }
}
