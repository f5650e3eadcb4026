using Tamrel.Vorsk.GameData.Model;
using static Vorsk.Client.LocalizationManager;

namespace Vorsk.Client;

/// <param name="CanPlay">Tries are left; without them the mission can still be looked at.</param>
public sealed record DailyMission(MissionMaster Row, int Stars, bool CanPlay);

/// <summary>A daily mission in one difficulty.</summary>
public sealed class DailyMissionItem : ListItem<DailyMission>
{
    const float TriedAlpha = 0.55f;

    [Child] readonly Label difficulty = null!;
    [Child] readonly Label recommendedLevel = null!;
    [Child] readonly RankStars stars = null!;

    public void OnMissionPanelClicked() => GetInParents<DailyMissionUI>()!.Choose(Entry);

    protected override void Show(DailyMission mission)
    {
        Object.Name = $"Difficulty{mission.Row.Difficulty}";
        difficulty.Text = Text(mission.Row.Description);
        recommendedLevel.Text =
            Text("#DAILYMISSION_RECOMMENDEDPOWER", mission.Row.RecommendedPower is { } power ? Common.ToCommaString(power) : "");
        stars.Show(mission.Stars);
        Get<CanvasGroup>()!.Alpha = mission.CanPlay ? 1 : TriedAlpha;
    }
}
