using Tamrel.Vorsk.GameData.Model;

namespace Core.UI;

/// <summary>Lets a developer choose the mission of the story up to which everything counts as won.</summary>
public sealed class UnLockMissionOverlayPage : GamePage
{
    [Child] readonly UIListHandler missions = null!;

    public void OnMission(MissionMaster mission) => Ask(new DebugUnlockMission(mission.Id), _ => Close());

    protected override void Enter(object? kept) => missions.UpdateData(
        [.. App.Tables.Of<MissionMaster>().Where(static row => row.Type == MissionTypes.Story)
            .OrderBy(static row => row.Difficulty).ThenBy(static row => row.ChapterId).ThenBy(static row => row.ZoneId)]);
}

sealed class MissionToUnlock : ListItem<MissionMaster>
{
    static readonly string[] difficulties = ["", " normal", " hard"];

    [Child] readonly Label text = null!;

    public void OnChoose() => GetInParents<UnLockMissionOverlayPage>()!.OnMission(Entry);

    protected override void Show(MissionMaster mission) =>
        Object.Name = text.Text = $"{mission.ChapterId}-{mission.ZoneId}{difficulties[mission.Difficulty - 1]}";
}
