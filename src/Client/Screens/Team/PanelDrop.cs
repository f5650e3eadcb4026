using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.Client;

/// <summary>A place of the team on the stage: who stands there, and what can be done with him.</summary>
public sealed class PanelDrop : InterfaceComponent
{
    [Child] readonly SceneObject namePanel = null!;
    [Child("NamePanel/Name")] readonly Label heroName = null!;
    [Child("NamePanel/LevelNum")] readonly Label levelNum = null!;
    [Child("NamePanel/Type")] readonly SpriteSheetImage classIcon = null!;
    [Child("NamePanel/RarityPanel")] readonly RankStars stars = null!;
    [Child] readonly SceneObject status = null!;
    [Child("Status/Tick")] readonly SceneObject tick = null!;
    [Child("Status/StatusText")] readonly Label statusText = null!;
    [Child] readonly SceneObject arrow = null!;
    [Child] readonly SceneObject selectionPanel = null!;
    [Child("SelectionPanel/SwapBtn")] readonly Button swap = null!;
    [Child("SelectionPanel/RemoveBtn")] readonly Button remove = null!;
    TeamManagementUI team = null!;

    /// <summary>The left (0), middle (1) or right (2) place.</summary>
    public int PanelID { get; set; }

    /// <summary>The hero that is being placed may come here.</summary>
    [NotAuthored]
    public bool AllowDrop { get; set => arrow.ActiveSelf = field = value; }

    /// <summary>What can be done with who stands here is being offered.</summary>
    public bool IsOpen => selectionPanel.ActiveSelf;

    public void OnClick() => team.OnSlotPressed(PanelID);
    public void OnInfo() => team.OnCharacterPanelInfoButtonClicked(PanelID);
    public void OnSwap() => team.OnCharacterSwap(PanelID);
    public void OnRemove() => team.OnRemoveCharacter(PanelID);

    /// <param name="name">Of the hero, or of the player who has brought him.</param>
    public void SetInfo(HeroMaster? hero, int level, int rank, string name)
    {
        namePanel.ActiveSelf = hero is not null;
        if (hero is null) return;
        heroName.Text = name;
        levelNum.Text = LocalizationManager.Text("#LEVEL_SHORT", level);
        classIcon.SetClassIcon(hero.Type);
        stars.Show(rank);
    }

    /// <summary>Offers what can be done with who stands here.</summary>
    /// <param name="canSwap">There is another place for him.</param>
    public void Open(bool canSwap)
    {
        selectionPanel.ActiveSelf = true;
        swap.Interactable = canSwap;
        remove.Object.ActiveSelf = PanelID != OwnTeams.Middle;
    }

    public void Close() => selectionPanel.ActiveSelf = AllowDrop = false;

    public void SetStatus(TeamManagementUI.PlayerPanelStatus wanted)
    {
        status.ActiveSelf = wanted != TeamManagementUI.PlayerPanelStatus.Inactive;
        tick.ActiveSelf = wanted == TeamManagementUI.PlayerPanelStatus.Ready;
        statusText.Key = tick.ActiveSelf ? "#PARTY_MEMBER_READY" : "#PARTY_MEMBER_PREPARING";
    }

    protected override void Created()
    {
        team = GetInParents<TeamManagementUI>()!;
        Close();
    }
}
