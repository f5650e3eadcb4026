using static Core.UI.MessageBox;
using static Vorsk.Client.LocalizationManager;

namespace Vorsk.Client;

/// <summary>Celebrates a new level over home's screens, with all that it has opened.</summary>
[Needs(typeof(MainUI))]
public sealed class LevelNotice : Component
{
    [Child] readonly SceneObject playerLevelUpFX = null!;
    PlayerInfo player = null!;

    /// <returns>False if none is shown.</returns>
    public bool Close()
    {
        bool wasShown = playerLevelUpFX.ActiveSelf;
        playerLevelUpFX.ActiveSelf = false;
        return wasShown;
    }

    protected override void Started()
    {
        player = App.Player;
        player.ProcessInfoChange += Look;
        Look();
    }

    protected override void Removed() => player?.ProcessInfoChange -= Look;

    void Look()
    {
        if (LevelNews.Instance.Take() is not { } rise) return;
        if (!rise.IsTold)
        {
            playerLevelUpFX.ActiveSelf = true;
            playerLevelUpFX.MoveToFront();
            this.Play(UISoundType.Common_UnlockMission);
        }
        foreach (var feature in rise.Skipped)
            ShowOk(Text("#HERO_LEVELLED"),
                Text(feature.Name == Features.DailyMissions ? "#UNLOCK_DAILY_MISSION" : "#UNLOCK_SHOWDOWN"));
        (Get<MainUI>()!.CurrentScreen as HomeUI)?.CheckUnlockFeatures();
    }
}
