using AppStates;
using net.tamrel.vorsk.schema.dailybonus;

namespace Vorsk.Client;

/// <summary>The first screen of home, from which all ways lead.</summary>
public sealed class HomeUI : GameScreen
{
    const float InboxSeconds = 30;
    const int MilestonesOfWeek = 5;

    /// <summary>Events carry these numbers.</summary>
    public enum CarouselButtons { DailyMission, ShowDown, StoryMode, CoopRaid, PvpArena }

    [Child] readonly CarousellController carousel = null!;
    [Child("TopSection/JoinGame")] readonly SceneObject joinGameButton = null!;
    [Child("TopSection/Quests/Badge")] readonly SceneObject questNotification = null!;
    [Child("TopSection/Inbox/Badge")] readonly SceneObject inBoxNotification = null!;
    readonly List<HomeCard> cards = [];

    /// <summary>
    /// Only the card in front leads anywhere; any other one comes to the front. Who has opened all features needn't wait for
    /// that.
    /// </summary>
    public void OnCardPressed(HomeCard card)
    {
        bool isAtHand = card == carousel.Front || (App.UserData.UnlockAllFeatures && card.Feature.Length > 0);
        if (!isAtHand) carousel.OnClick(card);
        else if (card.IsOpen)
        {
            EventSystem.Instance?.Broadcast(ConstEvents.Home_CarouselPressed, this, card.Button);
            CoreUI.Show(card.Screen);
        }
    }

    /// <param name="page">The key of a popup.</param>
    public void OnTopSectionPressed(string page) => CoreUI.Show(page);

    /// <summary>Looks anew what the player's level has opened.</summary>
    public void CheckUnlockFeatures()
    {
        foreach (var card in cards) card.CheckLock();
        joinGameButton.ActiveSelf = Features.IsFeatureUnlocked(Features.Showdown);
    }

    public void SetInBoxNotification(bool shown) => inBoxNotification.ActiveSelf = shown;

    /// <summary>Tells whether any task or challenge has a reward to take.</summary>
    public void CheckQuestNotification()
    {
        questNotification.ActiveSelf = false;
        if (!App.UserData.Tutorial.IsFinished) return;
        AskQuietly(new GetTaskMessage(), tasks => Notify(
            (tasks.DailyTaskList ?? []).Concat((tasks.MilestoneTaskList ?? []).Take(MilestonesOfWeek))
                .Any(task => task is { CanClaim: true })));
        AskQuietly(new GetAvailableChallengeMessage(),
            open => Notify((open.ChallengeList ?? []).Any(challenge => challenge is { CanClaim: true })));
        AskQuietly(new GetCompleteChallengeMessage(),
            done => Notify((done.ChallengeList ?? []).Any(challenge => challenge is { CanClaim: true })));

        void Notify(bool canClaim) => questNotification.ActiveSelf |= canClaim;
    }

    protected internal override void PlayOnFinishEnter()
    {
        EventSystem.Instance?.Broadcast(ConstEvents.Home_Entered, this);
        UITextureManager.Instance.PreparePortraits();
        Manager.ReadAhead(CoreUI.Layers.Menu);
        Run(carousel.Prepare());
    }

    protected override void Enter(object? kept)
    {
        Object.GetAll(cards);
        foreach (var card in cards)
        {
            card.Get<Button>()!.Clicked += () => OnCardPressed(card);
            card.Play.Clicked += () => OnCardPressed(card);
        }
        carousel.Place();
        Hub.ClearBackButtonList();
        questNotification.ActiveSelf = inBoxNotification.ActiveSelf = false;
        CheckUnlockFeatures();
        CheckLoginBonus();
        CheckQuestNotification();
        this.Every(InboxSeconds, CheckInbox, first: 0);
    }

    /// <summary>Opens by itself after the lessons, until the player has seen his first one.</summary>
    void CheckLoginBonus()
    {
        if (App.UserData is not { Tutorial.IsFinished: true, AccountLogin.HasShownFirstLoginBonus: false }) return;
        AskQuietly(new GetLoginBonus(), bonus =>
        {
            // He may have opened it himself meanwhile.
            if (bonus.GetWeeklyBonus() is { IsAbleToClaimNext: true } && Scene.Get<WeeklyLoginBonusUI>() is null)
                CoreUI.Show<WeeklyLoginBonusUI>();
        });
    }

    void CheckInbox()
    {
        if (DefaultCallback.IsOfferingRetry) return;
        AskQuietly(new GetGiftList(limit: 10, lastTotalElement: 10),
            gifts => SetInBoxNotification(gifts.DataList is { Count: > 0 }), static _ => true);
    }
}
