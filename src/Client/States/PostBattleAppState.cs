using System.Collections;

namespace AppStates;

/// <summary>What a battle has brought.</summary>
/// <param name="Answer">What the server gave for it; null for a battle that it didn't hear of.</param>
public sealed record PostBattleEntry(UIResultsData Results, BattleResultData? Answer);

/// <summary>After a battle: those who have something to say say it, and a victory is shown with all that it brought.</summary>
public sealed class PostBattleAppState : State
{
    PostBattleEntry battle = null!;

    public override void OnEnter(Type? previous, object? entry)
    {
        battle = (PostBattleEntry)entry!;
        TutorialClientManager.ThrowTutorialEvents = false;
        Listen(ConstEvents.PostBattle_ResultsFinish,
            (_, _, param) => GoOn(param is [NavigateTo target, ..] ? target : NavigateTo.Main));
        Listen(ConstEvents.Home_NeedLazyDLC,
            (_, _, param) => Next<DlcDownloadAppState>(new LazyDownload(param.FirstOrDefault() ?? NavigateTo.Main)));
        App.EventSystem.Broadcast(ConstEvents.PostBattle_ResultsStart, this);
        if (battle.Results.IsVictory) Run(ShowResults());
        else LeaveLost();
    }

    void GoOn(NavigateTo target)
    {
        if (LessonBattles.IsOne) LessonBattles.GoOn(this);
        else Next<HomeAppState>(target);
    }

    /// <summary>A defeat has brought nothing to show. Its last scene stays until home stands.</summary>
    void LeaveLost()
    {
        BattleCleanup.Run();
        GoOn(battle.Results.IsRetry ? BattleRoomInfoDataManager.Instance.Origin.Preparation() : NavigateTo.Main);
    }

    IEnumerator ShowResults()
    {
        var cheering = Scene.Current.Get<VictoryAnimationHandler>();
        cheering?.Object.SurvivesLoads = true;
        BattleCleanup.Run();
        try { yield return EmptyScene.Instance.LoadAsync(); }
        // From now on it goes with the next scene, which may be that of a restart.
        finally { cheering.IfAlive()?.Object.SurvivesLoads = false; }
        Run(Accompany());
        if (MissionDialogues.After() is { } dialogue)
            yield return DialogueController.Play(dialogue, staysCovered: LessonBattles.IsOne);
        if (LessonBattles.IsOne)
        {
            // What a lesson has brought, the next one shows.
            App.EventSystem.Broadcast(ConstEvents.PostBattle_ResultsFinish, this, NavigateTo.Main);
            yield break;
        }
        CoreUI.Show<BattleResultsMenuPage>(page => page.Battle = battle);
    }

    /// <summary>Music for all that follows the fanfare.</summary>
    static IEnumerator Accompany()
    {
        while (AudioManager.Instance.IsBGMPlaying) yield return null;
        if (App.Config.PostBattleBgm is { } music) AudioManager.Instance.PlayMusic(music);
        AudioManager.Instance.StartMusicFadeIn(1);
    }
}
