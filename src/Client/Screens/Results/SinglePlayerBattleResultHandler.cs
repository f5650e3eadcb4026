using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.Client;

/// <summary>What a battle has brought that the player fought alone.</summary>
public sealed class SinglePlayerBattleResultHandler : BattleResultHandler
{
    [Child] readonly VictoryWords victoryWords = null!;
    [Child] readonly SceneObject fastForwardButton = null!;
    [Child] readonly SceneObject replayButton = null!;
    [Child] readonly BattleResultInfo itemInfoPanel = null!;
    [Child] readonly SceneObject playerLevelUp = null!;
    [Child] readonly CanvasGroup buttonsPanel = null!;
    readonly List<Routine> filling = [];

    static NavigateTo Origin => BattleRoomInfoDataManager.Instance.Origin;

    public override void Init(AppStates.PostBattleEntry result)
    {
        base.Init(result);
        victoryWords.Show(MissionName(), result.Results.StarRating);
        replayButton.ActiveSelf = Mission?.NodeType == MissionTypes.MainNode;
        buttonsPanel.Interactable = false;
        itemInfoPanel.Object.ActiveSelf = playerLevelUp.ActiveSelf = false;
        MakeCards();
        Heroes.Instance.RefreshList();
    }

    /// <summary>The heroes gain their experience. However many of them rise, it is heard once.</summary>
    public void PlayCharacter()
    {
        if (filling.Count > 0) return;
        bool isHeard = false;
        foreach (var card in Cards)
            if (card.Get<CharacterInfoPanelUI>() is { } panel && Gained.TryGetValue(panel, out var gain))
                filling.Add(Run(panel.SetExperience(gain.Before, gain.After, Hear, IsFastForward)));

        void Hear()
        {
            if (!isHeard) AudioManager.Instance.PlayUIEffect(UIAudioCollection.CHAMPION_LEVEL_UP);
            isHeard = true;
        }
    }

    /// <summary>Nobody leaves by a tap that was meant for the battle.</summary>
    public void PlayButtons()
    {
        fastForwardButton.ActiveSelf = false;
        buttonsPanel.Interactable = true;
        if (!LevelNews.Take()) return;
        playerLevelUp.ActiveSelf = true;
        this.Play(UISoundType.Common_UnlockMission);
    }

    /// <summary>All is there at once.</summary>
    public void FastForward()
    {
        if (IsFastForward) return;
        IsFastForward = true;
        victoryWords.Finish();
        Get<Animator>()!.Play("End");
        StopMotion();
        PlayInfo2();
        PlayCharacter();
        PlayRewards();
        PlayButtons();
    }

    public void OnRetryClicked()
    {
        if (Mission is not null) Lead(Mission);
    }

    public void OnNextClicked()
    {
        if (Mission is not null) Lead(NextMission.After(Mission, App.Tables, Missions.Instance));
    }

    /// <summary>Tells what a reward is.</summary>
    public void ShowInfo(RewardFrameHandler tile) => itemInfoPanel.Show(tile);

    public void CloseInfo() => itemInfoPanel.Object.ActiveSelf = false;

    /// <summary>Closes whatever stands over the results.</summary>
    public void CloseNotices() => itemInfoPanel.Object.ActiveSelf = playerLevelUp.ActiveSelf = false;

    Dictionary<CharacterInfoPanelUI, (long Before, long After)> Gained { get; } = [];

    /// <summary>To the preparation of a mission, where the player came from; home after a showdown.</summary>
    void Lead(MissionMaster chosen)
    {
        // Only now, as the next mission also depends on the stars that this one had before.
        Missions.Instance.Refresh(Mission!);
        if (Origin == NavigateTo.ShowDown_Solo) OnHomeClicked();
        else MissionChoice.Instance.ChooseMission(chosen, Origin, () => Page.FinishResults(Origin.Preparation()));
    }

    /// <summary>Heroes without a record have no card. Their bars begin with what they had before.</summary>
    void MakeCards()
    {
        foreach (var result in Battle.Results.HeroList)
        {
            if (Heroes.Instance.Find(result.HeroMetaID) is not { } record
                || App.Tables.GetHeroMaster(record.Id) is not { } hero) continue;
            Gained[AddCard(hero, (int)record.Level, (int)record.Rank)] = (record.Exp, record.Exp + (Mission?.HeroExp ?? 0));
        }
    }
}
