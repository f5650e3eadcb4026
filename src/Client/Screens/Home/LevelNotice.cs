namespace Vorsk.Client;

/// <summary>
/// Celebrates a new level over home's screens, with what it has opened. A popup, such as the tasks that gave the last of the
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
        if (home.Manager.GetCurrentPage(CoreUI.Layers.Overlay) is not null || !LevelNews.Take()) return;
        playerLevelUpFX.ActiveSelf = true;
        playerLevelUpFX.MoveToFront();
        this.Play(UISoundType.Common_UnlockMission);
        (home.CurrentScreen as HomeUI)?.CheckUnlockFeatures();
    }
}
