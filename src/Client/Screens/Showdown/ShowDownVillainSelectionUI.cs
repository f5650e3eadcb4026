using System.Collections;
using net.tamrel.vorsk.schema.mission;
using Tamrel.Vorsk.GameData.Model;
using static Vorsk.Client.LocalizationManager;

namespace Vorsk.Client;

/// <summary>The villains who can be fought today, alone or together with others.</summary>
public sealed class ShowDownVillainSelectionUI : GameScreen
{
    const float MoveSeconds = 6;

    /// <summary>What a villain does from time to time.</summary>
    static readonly string[] Moves = ["angry", "stomp", "laugh"];

    [Child] readonly HeroStage stage = null!;
    [Child] readonly UIListHandler villains = null!;
    [Child] readonly SceneObject featurePanel = null!;
    [Child] readonly Label villainNameText = null!;
    [Child] readonly ToggleGroup difficulties = null!;
    [Child] readonly ToggleGroup modes = null!;
    [Child] readonly UIListHandler recommendedHeroes = null!;
    [Child] readonly UIListHandler rewards = null!;
    [Child] readonly Label availableRewardsText = null!;
    [Child] readonly Label rewardRechargeText = null!;
    [Child] readonly Label energyCostText = null!;
    [Child] readonly Button nextButton = null!;
    ShowDownVillainSelectState state = new();
    List<ShowDownVillainData> shown = [];
    MissionMaster? mission;
    PlayerInfo player = null!;
    int moves;

    static Missions Known => Missions.Instance;

    public void OnModeButtonClicked(int mode) => state.Mode = (ShowDownMode)mode;

    public void OnDifficultyButtonClicked(int difficulty)
    {
        if (difficulty == state.Difficulty) return;
        state.Difficulty = difficulty;
        UpdateSelectedMission();
    }

    /// <summary>Each villain is met in the easiest way at first.</summary>
    public void OnVillainSelectionButtonClicked(int index)
    {
        if (index == state.SelectedGroupIndex) return;
        (state.SelectedGroupIndex, state.Difficulty) = (index, ShowDownVillainSelectState.Easy);
        difficulties.Toggles[0].SetSilently(true);
        UpdateSelectedMission();
    }

    public void OnJoinGame() => CoreUI.Show<JoinGamePopUp>();

    public void OnNextButtonClicked()
    {
        if (mission is not null)
            ShowDownBattlePrepUI.Open(new(state.Mode, ShouldCreateParty: state.Mode == ShowDownMode.Multiplayer, "", mission.Id));
    }

    protected override void Enter(object? kept)
    {
        state = kept as ShowDownVillainSelectState ?? state;
        for (int i = 0; i < difficulties.Toggles.Count; i++)
        {
            int difficulty = i + ShowDownVillainSelectState.Easy;
            difficulties.Toggles[i].Changed += isOn => { if (isOn) OnDifficultyButtonClicked(difficulty); };
        }
        ShowDownMode[] inOrder = [ShowDownMode.Solo, ShowDownMode.Multiplayer];
        for (int i = 0; i < inOrder.Length; i++)
        {
            var mode = inOrder[i];
            if (mode == state.Mode) modes.Toggles[i].SetSilently(true);
            modes.Toggles[i].Changed += isOn => { if (isOn) OnModeButtonClicked((int)mode); };
        }
        player = App.Player;
        player.ProcessInfoChange += CheckEnergy;
        CheckEnergy();
        this.Every(MoveSeconds, () => stage[OwnTeams.Middle].Play(Moves[moves++ % Moves.Length]), first: MoveSeconds);
        GetMissions();
    }

    protected override object? Leave()
    {
        player.ProcessInfoChange -= CheckEnergy;
        return state;
    }

    void GetMissions() => Ask(new GetShowdownMissionMessage(), answer => Run(InitMain(answer)), _ =>
    {
        // The box that tells why stands over home.
        Back();
        return false;
    });

    /// <summary>Who waits in a mission stands in its battle records.</summary>
    IEnumerator InitMain(ResponseGetShowdownMissionT answer)
    {
        while (App.UserData.IsDataPreloadRunning) yield return null;
        Known.Take(answer);
        var battles = Enumerable.Range(0, answer.MissionList?.Count ?? 0)
            .Select(index => (index, Known.FindShowdown(index, ShowDownVillainSelectState.Easy))).ToList();
        var data = ClientMstDataManager.Instance;
        yield return Task.Run(() =>
            battles.ForEach(battle => data.GenerateMissionMstDataTree((uint)(battle.Item2?.ClientMissionId ?? 0))));
        shown = [];
        foreach (var (index, battle) in battles)
            if (BossOf(battle) is { } boss) shown.Add(new((uint)boss.Id, answer.MissionList![index].IsFeatured, index));
        villains.UpdateData(shown);
        rewardRechargeText.Text = Text("#REWARD_RECHARGE", TimeText.Until(answer.ResetAt));
        int last = state.SelectedGroupIndex;
        state.SelectedGroupIndex = -1;
        // Somebody who isn't there any more leaves his place to the first one.
        if (shown.Count > 0)
            OnVillainSelectionButtonClicked(shown.Exists(villain => villain.MissionGroupIndex == last)
            ? last : shown[0].MissionGroupIndex);
    }

    static EnemyMaster? BossOf(MissionMaster? mission) => mission is null ? null
        : MissionPreview.GetEnemies(App.Tables, ClientMstDataManager.Instance, mission).FirstOrDefault(MissionPreview.IsBoss);

    void UpdateSelectedMission()
    {
        foreach (var button in villains.ParentObject.Children.Select(static child =>
            child.Get<ShowDownVillainSelectIconButton>()!))
            button.SetHighlighted(button.Entry.MissionGroupIndex == state.SelectedGroupIndex);
        mission = Known.FindShowdown(state.SelectedGroupIndex, state.Difficulty);
        state.MissionId = mission?.Id ?? 0;
        CheckEnergy();
        if (mission is null || Known.ShowdownGroup(state.SelectedGroupIndex) is not { } group) return;
        stage.AttachCreepModelFlow(shown.Find(villain =>
            villain.MissionGroupIndex == state.SelectedGroupIndex)!.ID, OwnTeams.Middle);
        villainNameText.Key = mission.Name;
        featurePanel.ActiveSelf = group.IsFeatured;
        availableRewardsText.Text = Text("#AVAILABLE_REWARDS", group.EntryAvailable, group.EntryLimit);
        energyCostText.Text = $"{mission.EnergyCost}";
        recommendedHeroes.UpdateData([.. App.Tables.Of<RecommendedHeroMaster>().Group(mission.RecommendedHeroGroupId)
            .Select(static row => App.Tables.GetHeroMaster(row.HeroId)).OfType<HeroMaster>()]);
        rewards.UpdateData([.. App.Tables.GetMissionRewards(mission)
            .Where(static item => App.Tables.GetItemMaster(item) is not null)
            .Select(static item => new PossibleReward(item))]);
    }

    void CheckEnergy() => nextButton.Interactable = mission?.EnergyCost <= player.Energy;
}
