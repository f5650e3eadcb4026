using net.tamrel.vorsk.schema;
using Tamrel.Vorsk.GameData.Model;
using static Vorsk.Client.LocalizationManager;

namespace Vorsk.Client;

/// <summary>What a battle has brought that the player fought alone, part by part. The animator's clips follow each other by themselves.</summary>
[Needs(typeof(Animator))]
public sealed class SinglePlayerBattleResultHandler : InterfaceComponent
{
    const long Gold = 100002;
    const float CountSeconds = 0.6f, RewardGap = 0.08f, RewardSeconds = 0.3f;

    [Child] readonly VictoryWords victoryWords = null!;
    [Child("Time/Column/Value")] readonly Label time = null!;
    [Child("PlayerXP/Column/Value")] readonly Label playerXP = null!;
    [Child("SoftCurrency/Column/Value")] readonly Label softCurrency = null!;
    [Child] readonly SceneObject characterPanel = null!;
    [Child] readonly SceneObject rewardsPanel = null!;
    [Child("RewardsContainer")] readonly UIListHandler rewards = null!;
    [Child("RewardsContainer")] readonly SceneObject rewardsContainer = null!;
    [Child] readonly SceneObject fastForwardButton = null!;
    [Child] readonly SceneObject replayButton = null!;
    [Child] readonly BattleResultInfo itemInfoPanel = null!;
    [Child] readonly SceneObject playerLevelUp = null!;
    readonly List<Routine> filling = [];
    AppStates.PostBattleEntry battle = null!;
    MissionMaster? mission;
    bool isFastForward;

    /// <summary>A hero's card.</summary>
    public Template? Card { get; set; }

    BattleResultsMenuPage Page => GetInParents<BattleResultsMenuPage>()!;

    static NavigateTo Origin => BattleRoomInfoDataManager.Instance.Origin;

    public void Init(AppStates.PostBattleEntry result)
    {
        (battle, mission) = (result, BattleRoomInfoDataManager.Instance.Mission);
        string kind = Text(mission?.Type switch { MissionTypes.Daily => "#DAILYMISSIONRESULT", MissionTypes.Showdown => "#SHOWDOWNRESULT", _ => "#STORYMISSIONRESULT" });
        victoryWords.Show(Text("#RESULT_OF", kind, Text(mission?.Name)), battle.Results.StarRating);
        time.Text = $"{battle.Results.TimeFinished:mm\\:ss}";
        playerXP.Text = softCurrency.Text = "+0";
        var loot = (battle.Answer?.LootList ?? []).OfType<LootT>().Where(static entry => entry.ItemId != Gold).ToList();
        rewardsPanel.ActiveSelf = loot.Count > 0;
        rewards.UpdateData(loot);
        foreach (var tile in rewardsContainer.Children) tile.Transform.LocalScale = default;
        replayButton.ActiveSelf = mission?.NodeType != 1;
        itemInfoPanel.Object.ActiveSelf = playerLevelUp.ActiveSelf = false;
        MakeCards();
        Heroes.Instance.RefreshList();
        if (mission is not null) Missions.Instance.Refresh(mission);
    }

    /// <summary>The numbers count up.</summary>
    public void PlayInfo2()
    {
        long gold = battle.Answer?.LootList.LastOrDefault(static entry => entry.ItemId == Gold)?.Num ?? battle.Answer?.Gold ?? 0;
        Count(playerXP, mission?.PlayerExp ?? 0);
        Count(softCurrency, gold);
    }

    /// <summary>The heroes gain their experience.</summary>
    public void PlayCharacter()
    {
        if (filling.Count > 0) return;
        foreach (var card in characterPanel.Children)
            if (card.Get<CharacterInfoPanelUI>() is { } panel && Gained.TryGetValue(panel, out var gain)) filling.Add(Run(panel.SetExperience(gain.Before, gain.After)));
    }

    /// <summary>The rewards spring up one after the other.</summary>
    public void PlayRewards()
    {
        int i = 0;
        foreach (var tile in rewardsContainer.Children)
            tile.ScaleTo(System.Numerics.Vector3.One, isFastForward ? 0 : RewardSeconds).With(Ease.OutBack).After(isFastForward ? 0 : RewardGap * i++);
    }

    public void PlayButtons()
    {
        fastForwardButton.ActiveSelf = false;
        if (App.Player.Level <= App.UserData.AccountLogin.CurrentLevel || App.UserData.AccountLogin.CurrentLevel == 0) return;
        LevelNews.Instance.HasShown(App.Player.Level);
        playerLevelUp.ActiveSelf = true;
    }

    /// <summary>All is there at once.</summary>
    public void FastForward()
    {
        if (isFastForward) return;
        isFastForward = true;
        victoryWords.Finish();
        Get<Animator>()!.Play("End");
        PlayInfo2();
        PlayCharacter();
        PlayRewards();
        PlayButtons();
    }

    public void OnHomeClicked() => Page.FinishResults(NavigateTo.Main);

    public void OnRetryClicked()
    {
        if (mission is not null) Lead(mission);
    }

    public void OnNextClicked()
    {
        if (mission is not null) Lead(NextMission.After(mission, App.Tables, Missions.Instance));
    }

    /// <summary>Tells what a reward is.</summary>
    public void ShowInfo(RewardFrameHandler tile) => itemInfoPanel.Show(tile);

    public void CloseInfo() => itemInfoPanel.Object.ActiveSelf = false;

    Dictionary<CharacterInfoPanelUI, (long Before, long After)> Gained { get; } = [];

    /// <summary>To the preparation of a mission, where the player came from.</summary>
    void Lead(MissionMaster chosen)
    {
        if (Origin.Preparation() is var target && target == NavigateTo.Main) Page.FinishResults(target);
        else MissionChoice.Instance.ChooseMission(chosen, Origin, () => Page.FinishResults(target));
    }

    /// <summary>Heroes without a record have no card. Their bars begin with what they had before.</summary>
    void MakeCards()
    {
        characterPanel.DestroyAllChildren();
        foreach (var result in battle.Results.HeroList)
        {
            if (Heroes.Instance.Find(result.HeroMetaID) is not { } record || App.Tables.GetHeroMaster(record.Id) is not { } hero) continue;
            var card = Card!.Create(characterPanel).Get<CharacterInfoPanelUI>()!;
            card.Show(hero, (int)record.Level, (int)record.Rank);
            Gained[card] = (record.Exp, record.Exp + (mission?.HeroExp ?? 0));
        }
    }

    void Count(Label label, long amount) =>
        label.Object.Tween(0, amount, isFastForward ? 0 : CountSeconds, value => label.Text = $"+{Common.ToCommaString((long)value)}").With(Ease.OutCubic);
}
