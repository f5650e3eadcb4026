using net.tamrel.vorsk.schema;
using Tamrel.Vorsk.GameData.Model;
using static Vorsk.Client.LocalizationManager;

namespace Vorsk.Client;

/// <summary>
/// What a battle has brought, part by part: all that is the same for one player and for several. The animator's clips follow each
/// other by themselves.
/// </summary>
[Needs(typeof(Animator))]
public abstract class BattleResultHandler : InterfaceComponent
{
    const float CountSeconds = 0.6f, RewardGap = 0.08f, RewardSeconds = 0.3f;

    [Child("InfoPanel/Time/Column/Value")] readonly Label time = null!;
    [Child("InfoPanel/PlayerXP/Column/Value")] readonly Label playerXP = null!;
    [Child("InfoPanel/SoftCurrency/Column/Value")] readonly Label softCurrency = null!;
    [Child] readonly SceneObject characterPanel = null!;
    [Child] readonly SceneObject rewardsPanel = null!;
    [Child("RewardsPanel/RewardsContainer")] readonly UIListHandler rewards = null!;

    /// <summary>A hero's card.</summary>
    public Template? Card { get; set; }

    /// <summary>All is shown at once.</summary>
    protected bool IsFastForward { get; set; }

    protected AppStates.PostBattleEntry Battle { get; private set; } = null!;
    protected MissionMaster? Mission { get; private set; }
    protected BattleResultsMenuPage Page => GetInParents<BattleResultsMenuPage>()!;
    protected IEnumerable<SceneObject> Cards => characterPanel.Children;

    public virtual void Init(AppStates.PostBattleEntry result)
    {
        (Battle, Mission) = (result, BattleRoomInfoDataManager.Instance.Mission);
        time.Text = $"{result.Results.TimeFinished:mm\\:ss}";
        playerXP.Text = softCurrency.Text = "+0";
        var loot = (result.Answer?.LootList ?? []).OfType<LootT>().Where(static entry => entry.ItemId != ItemIds.Gold).ToList();
        rewardsPanel.ActiveSelf = loot.Count > 0;
        rewards.UpdateData(loot);
        foreach (var tile in rewards.ParentObject.Children) tile.Transform.LocalScale = default;
        characterPanel.DestroyAllChildren();
    }

    /// <summary>The numbers count up.</summary>
    public void PlayInfo2()
    {
        var found = Battle.Answer?.LootList.LastOrDefault(static entry => entry.ItemId == ItemIds.Gold);
        AudioManager.Instance.PlayUIEffect(UIAudioCollection.NUMBER_JUMP);
        Count(playerXP, Mission?.PlayerExp ?? 0);
        Count(softCurrency, found?.Num ?? 0);
    }

    /// <summary>The rewards spring up one after the other.</summary>
    public void PlayRewards()
    {
        int i = 0;
        foreach (var tile in rewards.ParentObject.Children)
        {
            var spring = tile.ScaleTo(System.Numerics.Vector3.One, IsFastForward ? 0 : RewardSeconds).With(Ease.OutBack);
            if (IsFastForward) continue;
            spring.After(RewardGap * i++)
                .OnStart(static () => AudioManager.Instance.PlayUIEffect(UIAudioCollection.ORB_APPEAR));
        }
    }

    public void OnHomeClicked() => Page.FinishResults(NavigateTo.Main);

    protected string MissionName() => Text("#RESULT_OF", Text(Mission?.Type switch
    {
        MissionTypes.Daily => "#DAILYMISSIONRESULT",
        MissionTypes.Showdown => "#SHOWDOWNRESULT",
        _ => "#STORYMISSIONRESULT",
    }), Text(Mission?.Name));

    protected CharacterInfoPanelUI AddCard(HeroMaster hero, int level, int rank)
    {
        var card = Card!.Create(characterPanel).Get<CharacterInfoPanelUI>()!;
        card.Show(hero, level, rank);
        return card;
    }

    /// <summary>Ends what is under way. Otherwise it would go on after all is shown at once.</summary>
    protected void StopMotion()
    {
        playerXP.Object.StopTweens();
        softCurrency.Object.StopTweens();
        foreach (var tile in rewards.ParentObject.Children) tile.StopTweens();
    }

    void Count(Label label, long amount) =>
        label.Object.Tween(0, amount, IsFastForward ? 0 : CountSeconds,
            value => label.Text = $"+{Common.ToCommaString((long)value)}").With(Ease.OutCubic);
}
