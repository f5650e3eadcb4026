using System.Collections;
using Tamrel.Vorsk.GameData.Model;
using static Vorsk.Client.LocalizationManager;

namespace Vorsk.Client;

/// <summary>Before a battle: what waits there, what can be won, and who goes.</summary>
public sealed partial class StoryPrepUI : GameScreen
{
    const string Weak = "#FF7466", Strong = "#74E08A";

    [Child] readonly TeamManagementUI teamManagement = null!;

    /// <summary>All that gives way while the player makes his teams.</summary>
    [Child] readonly SceneObject missionInfoPanel = null!;
    [Child] readonly SceneObject doneButton = null!;
    [Child] readonly TeamTabs outsideController = null!;
    [Child] readonly Image picture = null!;
    [Child] readonly Label missionText = null!;
    [Child] readonly Label missionNumber = null!;
    [Child] readonly Label recommendedPowerNum = null!;
    [Child] readonly Label teamPower = null!;
    [Child] readonly UIListHandler villianImages = null!;
    [Child] readonly UIListHandler rewardsImages = null!;
    [Child] readonly Label energyCost = null!;
    [Child] readonly Button startButton = null!;
    [Child] readonly Button clearButton = null!;
    [Child] readonly Label ticketNum = null!;
    MissionMaster? mission;
    Routine? starting;

    /// <summary>The battle is paid for, and the page only waits to be taken away.</summary>
    bool isStarted;

    static OwnTeams Teams => OwnTeams.Instance;

    /// <summary>The battle is being paid for, or has been.</summary>
    bool IsStarting => isStarted || starting is { Running: true };

    public override string? Title =>
        mission is { Type: MissionTypes.Story, WorldId: { } world } ? Text("#WORLD_TITLE", world) : Text("#DAILYMISSION");

    protected internal override bool IsOutdated => mission != BattleRoomInfoDataManager.Instance.Mission;

    /// <summary>On his way back he would choose another mission, without a team.</summary>
    protected internal override bool HoldsPlayer => isStarted;

    public override bool Back()
    {
        if (teamManagement.ClearSelection()) return true;
        if (missionInfoPanel.ActiveSelf) return base.Back();
        OnEditButton();
        return true;
    }

    /// <summary>Shows the player's heroes in place of the mission, or the other way round.</summary>
    public void OnEditButton()
    {
        teamManagement.ClearSelection();
        doneButton.ActiveSelf = missionInfoPanel.ActiveSelf;
        missionInfoPanel.ActiveSelf = !missionInfoPanel.ActiveSelf;
        if (missionInfoPanel.ActiveSelf)
        {
            teamManagement.HideTeamPanel();
            Manager.IgnoreDoubleClick();
        }
        else teamManagement.ShowTeamPanel();
    }

    public void OnBattleStart()
    {
        if (mission is null || IsStarting || MissionChoice.Instance.IsUnderWay) return;
        if (mission.EnergyCost > App.Player.Energy) GetMore.ShowGetMoreEnergy();
        else if (mission.Type == MissionTypes.Daily && Missions.Instance.DailyGroup is { EntryAvailable: 0 })
            Run(DailyTries.Buy(GetTries, "#MBOX_DAILYMISSION_ATTEMPTSUSEDNOTENOUGHGEMS_DESCRIPTION"));
        else starting = Run(Begin(mission));
    }

    protected override void Enter(object? kept)
    {
        mission = BattleRoomInfoDataManager.Instance.Mission;
        teamManagement.ShowCharacterEdit += static () => CoreUI.Show<CharacterEditUI>();
        teamManagement.OnTeamLoaded += ShowTeam;
        teamManagement.OnTeamPowerChanged += ShowTeam;
        outsideController.Pressed += teamManagement.SetGroupSelection;
        Missions.Instance.Changed += ShowWhatIsLeft;
        App.Player.ProcessInventoryChange += ShowClear;
        doneButton.ActiveSelf = false;
        teamManagement.HideTeamPanel();
        if (mission is null) return;
        ShowMission(mission);
        ShowWhatIsLeft();
        ShowTeam();
    }

    protected override object? Leave()
    {
        Missions.Instance.Changed -= ShowWhatIsLeft;
        App.Player.ProcessInventoryChange -= ShowClear;
        return null;
    }

    protected internal override void PlayOnFinishEnter()
    {
        if (mission is null) Back();
        else EventSystem.Instance?.Broadcast(ConstEvents.Home_StoryPrepDisplayed, this);
    }

    void ShowMission(MissionMaster shown)
    {
        bool isStory = shown.Type == MissionTypes.Story;
        picture.Sprite = UITextureManager.Instance.GetWorldSprite(isStory
            ? $"w{shown.WorldId}z{StoryProgress.ChapterInWorld(shown)}BG" : "w1z1BG");
        missionText.Key = shown.Name;
        string difficulty = Text(shown.Difficulty switch { 1 => "#EASY", 2 => "#NORMAL", _ => "#HARD" });
        missionNumber.Text = isStory ? Text("#PREP_MISSION", shown.ZoneId ?? 0, difficulty) : difficulty;
        recommendedPowerNum.Text = Common.ToCommaString(shown.RecommendedPower ?? 0);
        energyCost.Text = $"{shown.EnergyCost}";
        villianImages.UpdateData(MissionPreview.GetEnemies(App.Tables, ClientMstDataManager.Instance, shown));
    }

    /// <summary>Shards and tries that rounds without a fight have taken are gone here too.</summary>
    void ShowWhatIsLeft()
    {
        if (mission is null) return;
        rewardsImages.UpdateData(MissionPreview.GetRewards(App.Tables, mission,
            Missions.Instance.FindStory(mission.Id)?.RemainShard));
        ShowClear();
    }

    /// <summary>The player has just paid for them: if the answer were lost, he would be asked to pay once more.</summary>
    void GetTries() => Ask(new GetDailyMissions(), Missions.Instance.Take);

    void ShowClear()
    {
        if (mission is null) return;
        var offer = new QuickClear(mission);
        clearButton.Object.ActiveSelf = offer.IsOpen;
        clearButton.Interactable = offer.Rounds > 0;
        ticketNum.Text = Common.ToCommaString(QuickClear.Tickets);
    }

    void ShowTeam()
    {
        outsideController.Show(Teams);
        int power = teamManagement.TeamPower;
        teamPower.Text = $"<{(power < mission?.RecommendedPower ? Weak : Strong)}>{Common.ToCommaString(power)}</color>";
        startButton.Interactable = Teams.IsKnown;
    }

    IEnumerator Begin(MissionMaster chosen)
    {
        yield return MissionStart.FillWithOwnTeam();
        if (!MissionStart.HasTeam) yield break;
        yield return AskAndWait(new StartMission(chosen.Id, Teams.CurrentGroupSelection), _ =>
        {
            isStarted = true;
            Missions.Instance.TakeTries(chosen, 1);
            MissionStart.Begin(this);
        });
    }
}
