namespace Vorsk.Client;

/// <summary>What home begins with. Events carry these numbers.</summary>
public enum NavigateTo
{
    None,
    Main,
    WorldSelect,
    WorldSelect_StoryPrep,
    DailyMission,
    DailyMission_StoryPrep,
    ShowDown_Solo,
    ShowDown_BattlePrep,
    ShowDown_VillainSelection,
    Dialogue,
}

static class NavigateToExtensions
{
    /// <summary>The screen, after those by way of which the player would have come there.</summary>
    public static string[] Path(this NavigateTo target) => target switch
    {
        NavigateTo.WorldSelect => ["HomeUI", "WorldSelectUI"],
        NavigateTo.WorldSelect_StoryPrep => ["HomeUI", "WorldSelectUI", "StoryPrepUI"],
        NavigateTo.DailyMission => ["HomeUI", "DailyMissionUI"],
        NavigateTo.DailyMission_StoryPrep => ["HomeUI", "DailyMissionUI", "StoryPrepUI"],
        NavigateTo.ShowDown_BattlePrep => ["HomeUI", "ShowDownBattlePrepUI"],
        NavigateTo.ShowDown_VillainSelection => ["HomeUI", "ShowDownVillainSelectionUI"],
        _ => ["HomeUI"],
    };

    /// <summary>Where the player prepares a mission that he chose there.</summary>
    public static NavigateTo Preparation(this NavigateTo origin) => origin switch
    {
        NavigateTo.WorldSelect => NavigateTo.WorldSelect_StoryPrep,
        NavigateTo.DailyMission => NavigateTo.DailyMission_StoryPrep,
        NavigateTo.ShowDown_Solo => NavigateTo.ShowDown_BattlePrep,
        _ => origin,
    };
}
