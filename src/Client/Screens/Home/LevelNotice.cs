using static Core.UI.MessageBox;
using static Vorsk.Client.LocalizationManager;

namespace Vorsk.Client;

/// <summary>
/// Celebrates a new level over home's screens, with all that it has opened. A popup, such as the tasks that gave the last of the
/// experience, would cover that: the news waits until it is gone.
/// </summary>
[Needs(typeof(MainUI))]
public sealed class LevelNotice : Component
{
    [Child] readonly SceneObject playerLevelUpFX = null!;

    /// <returns>False if none is shown.</returns>
    public bool Close()
    {
        bool wasShown = playerLevelUpFX.ActiveSelf;
        playerLevelUpFX.ActiveSelf = false;
        return wasShown;
    }

    protected override void Update()
    {
        var home = Get<MainUI>()!;
        if (home.Manager.GetCurrentPage(CoreUI.Layers.Overlay) is null) Look(home);
    }

    void Look(MainUI home)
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
        (home.CurrentScreen as HomeUI)?.CheckUnlockFeatures();
    }
}
