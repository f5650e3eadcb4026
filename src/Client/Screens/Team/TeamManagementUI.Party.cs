using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.Client;

/// <summary>
/// As a party of several players: the own hero stands in the middle and is changed by a press on another card; the friends'
/// heroes stand beside him. No team is changed.
/// </summary>
public sealed partial class TeamManagementUI
{
    bool isMultiplayerShowDown, canSelectHero = true;

    public enum PlayerPanelStatus { Inactive, Preparing, Ready }

    /// <summary>Somebody's place in the party was pressed.</summary>
    public event Action<int>? PartyPlacePressed;

    /// <summary>The hero whom the player brings along.</summary>
    public long CurrentModelID { get; private set; }

    /// <summary>To be called before the first frame; it stays so.</summary>
    public void SetAsMultiplayerShowDownFormat()
    {
        isMultiplayerShowDown = true;
        radioPanel.Object.ActiveSelf = false;
        RemoveFriend(OwnTeams.Left);
        RemoveFriend(OwnTeams.Right);
    }

    /// <summary>Whether cards can be pressed, as they can't be once the player is ready.</summary>
    public void SetCanSelectHero(bool can)
    {
        canSelectHero = can;
        if (!can) ClearSelection();
        roster.IsDimmed = !can;
    }

    public void AddFriend(int slot, long modelId, int rank, int level, string name, bool isReady)
    {
        PopulateModelFromPlayer(slot, modelId, level, rank, name);
        SetPanelStatus(slot, !isMultiplayerShowDown
            ? PlayerPanelStatus.Inactive : isReady ? PlayerPanelStatus.Ready : PlayerPanelStatus.Preparing);
    }

    /// <summary>The friend in a place beside the middle has left.</summary>
    public void RemoveFriend(int slot)
    {
        if (slot is not (OwnTeams.Left or OwnTeams.Right)) return;
        PopulateModelFromPlayer(slot, 0, 0, 0, "");
        SetPanelStatus(slot, PlayerPanelStatus.Inactive);
    }

    public void SetPanelStatus(int slot, PlayerPanelStatus status) => slots[slot].SetStatus(status);

    void PopulateModelFromPlayer(int slot, long modelID, int level, int rank, string name)
    {
        slots[slot].SetInfo(App.Tables.GetHeroMaster(modelID), level, rank, name);
        stage.AttachHeroModelMain(modelID, slot);
    }

    void BringOwnHero(long hero)
    {
        CurrentModelID = hero;
        ShowOwnHero();
        if (Heroes.Instance.FindSummary(hero) is { } summary)
            OnChangeModel?.Invoke(OwnTeams.Middle, hero, (int)summary.Level, (int)summary.Rank);
    }

    /// <summary>At first he who leads the player's first team.</summary>
    void ShowOwnHero()
    {
        if (CurrentModelID == 0) CurrentModelID = Teams.CharacterListID(0, OwnTeams.Middle).ID;
        MarkCards(CurrentModelID);
        var hero = Heroes.Instance.FindSummary(CurrentModelID);
        PopulateModelFromPlayer(OwnTeams.Middle, CurrentModelID, (int)(hero?.Level ?? 1), (int)(hero?.Rank ?? 1),
            App.UserData.AccountLogin.DisplayName);
    }
}
