namespace Vorsk.Client;

/// <summary>A mission on the map: its number, or a lock, and the stars that were won there.</summary>
public sealed class StageController : InterfaceComponent
{
    [Child] readonly SceneObject open = null!;
    [Child] readonly SceneObject @lock = null!;
    [Child] readonly SceneObject lockAnimate = null!;
    [Child("Open/Number")] readonly Label number = null!;
    [Child("LockAnimate/Number")] readonly Label litNumber = null!;
    [Child("Open/StarPanel")] readonly RankStars stars = null!;

    public void Show(StoryStep mission)
    {
        open.ActiveSelf = mission.State == PanelState.Done;
        @lock.ActiveSelf = mission.State == PanelState.Closed;
        lockAnimate.ActiveSelf = mission.State == PanelState.UnderWay;
        number.Text = litNumber.Text = $"{mission.Number}";
        stars.Show(mission.Stars);
    }
}
