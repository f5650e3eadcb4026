using net.tamrel.vorsk.schema.mission;
using Tamrel.Vorsk.GameData.Model;
using static Vorsk.Client.LocalizationManager;

namespace Vorsk.Client;

/// <summary>The missions for gold, for practice and for books, with few tries a day.</summary>
public sealed class DailyMissionUI : GameScreen
{
    const string NoneLeft = "#FF7466", Some = "#FFFFFF";

    /// <summary>The worlds that stand for the three kinds, and their banners.</summary>
    static readonly (int World, string Banner)[] Kinds =
        [(10001, "dailymission_gold"), (10002, "dailymission_exp"), (10003, "dailymission_skillunlock")];

    [Child] readonly ToggleGroup kinds = null!;
    [Child] readonly Image missionImage = null!;
    [Child] readonly UIListHandler content = null!;
    [Child] readonly Label attemptsNum = null!;
    [Child] readonly SceneObject refreshPanel = null!;
    [Child] readonly Label attemptsTimer = null!;
    [Child] readonly Label refreshPrice = null!;
    int kind;

    public void Choose(DailyMission mission)
    {
        if (mission.Row.ClientMissionId is null) MessageBox.ShowOk(Text("#MBOX_HEADER_ERROR"), Text("#DAILYMISSION_UNKNOWN"));
        else MissionChoice.Instance.ChooseMission(mission.Row, NavigateTo.DailyMission, static () => CoreUI.Show("StoryPrepUI"));
    }

    public void RefreshDaily() => Run(DailyTries.Buy(GetMissions));

    protected override void Enter(object? kept)
    {
        for (int i = 0; i < Kinds.Length; i++)
        {
            int index = i;
            kinds.Toggles[i].Changed += isOn => { if (isOn) ShowKind(index); };
        }
        missionImage.Sprite = UITextureManager.Instance.GetDailyMissionSprite(Kinds[kind].Banner);
        GetMissions();
    }

    void GetMissions() => Ask(new GetDailyMissions(), answer =>
    {
        Missions.Instance.Take(answer);
        ShowAttempts(answer);
        ShowKind(kind);
    });

    void ShowAttempts(ResponseGetDailyMissionT answer)
    {
        var group = Missions.Instance.DailyGroup;
        int left = group?.EntryAvailable ?? 99;
        attemptsNum.Text = $"<{(left == 0 ? NoneLeft : Some)}>{left}</color>/{group?.EntryLimit ?? 0}";
        refreshPanel.ActiveSelf = left == 0;
        if (left > 0) return;
        refreshPrice.Text = Common.ToCommaString(DailyTries.Price);
        attemptsTimer.Text = TimeText.Until(answer.ResetTime);
    }

    void ShowKind(int index)
    {
        kind = index;
        missionImage.Sprite = UITextureManager.Instance.GetDailyMissionSprite(Kinds[kind].Banner);
        content.UpdateData([.. App.Tables.Of<MissionMaster>().Where(row => row.WorldId == Kinds[kind].World)
            .Select(row => new DailyMission(row, Missions.Instance.FindDaily(row.Id)?.Eval ?? 0, !refreshPanel.ActiveSelf))]);
    }
}
