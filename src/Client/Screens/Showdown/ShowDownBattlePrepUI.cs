using System.Collections;
using System.Globalization;
using net.tamrel.vorsk.schema.socket;
using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.Client;

/// <summary>Before a showdown: the player's team, or the party in which he and two others bring a hero each.</summary>
public sealed partial class ShowDownBattlePrepUI : GameScreen
{
    const string Weak = "#FF7466", Strong = "#74E08A";

    [Child] readonly TeamManagementUI teamManagement = null!;
    [Child] readonly SceneObject villain = null!;
    [Child] readonly Image villainImage = null!;
    [Child] readonly Label villainNameText = null!;
    [Child] readonly Label difficultyText = null!;
    [Child] readonly SceneObject bothPowers = null!;
    [Child] readonly Label bossPower = null!;
    [Child] readonly Label teamPower = null!;
    [Child] readonly SceneObject energy = null!;
    [Child("Energy/Cost")] readonly Label energyCost = null!;
    [Child] readonly Button battleButton = null!;
    [Child] readonly Button readyButton = null!;
    ShowDownBattleInfo? info;
    MissionMaster? mission;
    Routine? starting;

    /// <summary>The battle has begun, and the page only waits to be taken away.</summary>
    bool isStarted;

    bool IsTogether => info is { Mode: ShowDownMode.Multiplayer };

    /// <summary>His battle begins, or the server is asked for it: the others would wait there for a player who leaves now.</summary>
    bool IsBound => !isOver && (starting is { Running: true } || isStarted || waiting == Command.PARTY_START);

    /// <summary>His party, once others are in it.</summary>
    static ClientPartyInfo? SharedParty =>
        PartyManager.Instance.ClientPartyInfo is { } party && party.GetPartyCount() > 1 ? party : null;

    /// <summary>Leads there from a villain, an invitation or the code of a party, also after a download.</summary>
    public static void Open(ShowDownBattleInfo info)
    {
        CoreUI.Instance!.Keep(typeof(ShowDownBattlePrepUI), info);
        if (App.Tables.GetMissionMaster(info.MissionId) is { } mission)
            MissionChoice.Instance.ChooseMission(mission, NavigateTo.ShowDown_Solo, Show);
        else Show();

        void Show()
        {
            // Who follows others into their party comes back home, wherever he was.
            if (info.JoinPartyId.Length > 0) Hub.Open(nameof(HomeUI), nameof(ShowDownBattlePrepUI));
            else CoreUI.Show<ShowDownBattlePrepUI>();
        }
    }

    /// <summary>Who is ready has given the others his word, and must take it back first.</summary>
    protected internal override bool HoldsPlayer => IsBound || SharedParty is { IAmReady: true };

    protected internal override void LetGo(Action go)
    {
        if (SharedParty is not null) AskToLeave(go);
        else go();
    }

    public override bool Back() => teamManagement.ClearSelection() || base.Back();

    public void OnBattleStart()
    {
        if (starting is { Running: true } || isStarted || mission is null || MissionChoice.Instance.IsUnderWay) return;
        if (IsTogether) StartParty();
        else if (mission.EnergyCost > App.Player.Energy) GetMore.ShowGetMoreEnergy();
        else starting = Run(Begin(mission));
    }

    protected override void Enter(object? kept)
    {
        info = kept as ShowDownBattleInfo;
        teamManagement.ShowCharacterEdit += static () => CoreUI.Show<CharacterEditUI>();
        // Alone, the player fights the mission that is chosen. A hasty second press tells the page of another, but chooses none.
        UpdateMissionTexts(IsTogether ? info!.MissionId : BattleRoomInfoDataManager.Instance.Mission?.Id ?? 0);
        leftInvitePanel.ActiveSelf = rightInvitePanel.ActiveSelf = crown.Object.ActiveSelf = false;
        if (IsTogether) EnterLobby();
        else
        {
            teamManagement.OnTeamPowerChanged += () => ShowPower(teamManagement.TeamPower);
            lobby.ActiveSelf = readyButton.Object.ActiveSelf = false;
        }
    }

    protected override object? Leave()
    {
        if (IsTogether) LeaveLobby();
        return null;
    }

    protected internal override void PlayOnFinishEnter()
    {
        if (info is null) Back();
    }

    /// <summary>What waits there. A party that the player joins tells it later.</summary>
    void UpdateMissionTexts(long missionId)
    {
        mission = App.Tables.GetMissionMaster(missionId);
        energy.ActiveSelf = bothPowers.ActiveSelf = villain.ActiveSelf = mission is not null;
        if (mission is null) return;
        villainNameText.Key = mission.Name;
        difficultyText.Key = mission.Difficulty switch { 1 => "#EASY_MODE", 2 => "#NORMAL_MODE", _ => "#HARD_MODE" };
        bossPower.Text = Common.ToCommaString(mission.RecommendedPower ?? 0);
        energyCost.Text = $"{mission.EnergyCost}";
        if (MissionPreview.GetEnemies(App.Tables, ClientMstDataManager.Instance, mission) is [var boss, ..])
            UITextureManager.Instance.SetCreepSprite(villainImage, boss.Id.ToString(CultureInfo.InvariantCulture));
    }

    void ShowPower(int power) =>
        teamPower.Text = $"<{(power < mission?.RecommendedPower ? Weak : Strong)}>{Common.ToCommaString(power)}</color>";

    IEnumerator Begin(MissionMaster chosen)
    {
        yield return MissionStart.FillWithOwnTeam();
        if (!MissionStart.HasTeam) yield break;
        yield return AskAndWait(new StartMission(chosen.Id, OwnTeams.Instance.CurrentGroupSelection), _ =>
        {
            isStarted = true;
            MissionStart.Begin(this, BattleSimulation.Mode.Showdown_Solo);
        });
    }
}
