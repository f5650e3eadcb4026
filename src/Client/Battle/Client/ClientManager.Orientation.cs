namespace Vorsk.Client;

/// <summary>Whether the battle is played upright or lying. The battle's report tells how often that changed.</summary>
public partial class ClientManager
{
    /// <summary>How often the player turned the screen, each way.</summary>
    public int ScreenPortraitTimes { get; private set; } = 1;
    public int ScreenLandscapeTimes { get; private set; }

    public bool IsPortrait { get; private set; }

    protected override void Created() => IsPortrait = IsUpright;

    protected override void Update()
    {
        if (CurrentGameState is not { Mission.IsLevelRunning: true } || IsPortrait == IsUpright) return;
        IsPortrait = !IsPortrait;
        if (IsPortrait) ScreenPortraitTimes++;
        else ScreenLandscapeTimes++;
    }

    static bool IsUpright => Interface.Current.Screen is var screen && screen.Y > screen.X;
}
