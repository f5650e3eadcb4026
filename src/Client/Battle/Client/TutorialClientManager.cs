using System.Collections;
using KelGameLogic;
using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.Client;

/// <summary>
/// Runs every battle of a player alone: the orders go straight into the simulation, which advances with the frames' time.
/// </summary>
public sealed partial class TutorialClientManager : ClientManager
{
    /// <summary>Nothing comes late here, so few worlds are kept.</summary>
    const uint SnapshotCount = 10;

    const string ContinuePage = "SPContPage";

    bool isPaused, isAway, waitsForWindow;
    BattleHints? hints;

    /// <summary>The battle is broken off at this step.</summary>
    public uint EndTag { get; set; } = 1000;

    public override bool IsPaused => isPaused;

    /// <summary>
    /// Behind the loading screen, or below the page that waits for his heroes to get up, the menu would hold them for ever.
    /// </summary>
    public override bool MayOpenMenu =>
        ClientTag != 0 && CoreUI.Instance?.ContainsPage(ContinuePage, CoreUI.Layers.Overlay) != true;

    /// <summary>Only battles of missions that the player has chosen go on for diamonds.</summary>
    static bool CanContinue =>
        StateManager.Instance?.CurrentState is AppStates.BattleAppState && BattleRoomInfoDataManager.Instance.Mission is not null;

    static BattleRoomInfoData Room => BattleRoomInfoDataManager.Instance.Data;

    public override void SendPlayerActionDataToServer(PlayerActionData data, int potentialEnergyUse = 0) =>
        GameLogic?.Inbox.Add(data);

    public override IEnumerator InitFlow()
    {
        // He may have gone while the battle's scene was still being read.
        isAway = Scene.IsLeft;
        yield return base.InitFlow();
        Log.Info($"mission id is {Room.MissionID}");
        if (LoadingHandler != null)
            yield return LoadingHandler.SinglePlayerMain(Room, Rehearsal(Room, SnapshotCount));
        while (App.UserData.IsVideoPlaying) yield return null;
        if (!GameLogic!.StartBattle(Room, SnapshotCount))
        {
            EventSystem.Instance?.Broadcast(ConstEvents.Battle_Aborted, this);
            yield break;
        }
        OnGameStart();
        // A battle that runs alone has no pages on which it could tell something.
        if (CoreUI.Instance is not null)
            hints = new(this, new MissionLooks(Scene.Templates, GameLogic.Data).Find(Room.MissionID).Hints);
        yield return Main();
    }

    IEnumerator Main()
    {
        float elapsed = 0;
        while (GameLogic is { IsRunning: true } && ClientTag < EndTag)
        {
            // Whoever presses something is there, even if that is told later. What he held as he left is only let go now.
            if (Interface.Current.Input.Touches.Any(static touch => touch.Phase == TouchPhase.Began)) isAway = false;
            // He may have gone before the battle began, or while the picture of an ultimate was shown.
            if (isAway) WaitForPlayer();
            if (!isPaused) elapsed = TakeSteps(elapsed) + Time.Delta;
            yield return null;
        }
        if (GameLogic is { IsRunning: true }) ForceStopGame();
        else if (GameLogic != null) OnGameLogicEnd();
    }

    /// <returns>The time left over.</returns>
    float TakeSteps(float elapsed)
    {
        int steps = (int)(elapsed / TimeStepDuration);
        for (int i = 1; i <= steps && GameLogic!.IsRunning && !isPaused; i++)
        {
            ProceedState();
            GiveUpWithoutHeroes();
            if (i < steps) UpdateVisual(0);
        }
        elapsed -= steps * TimeStepDuration;
        if (ClientTag != 0) UpdateVisual(elapsed / TimeStepDuration);
        return elapsed;
    }

    /// <summary>
    /// When all heroes are down, the player may get them up after a moment. Where no page could offer that, the battle is lost.
    /// </summary>
    void GiveUpWithoutHeroes()
    {
        if (PlayerState is not { HasNoMoreHero: true, WillNotContinue: false } player || !CurrentMissionState!.IsLevelGoingOn) return;
        uint delay = GameLogicFacade.ToSteps(GameLogic!.GameData.ContinueDelay);
        if (ClientTag < player.NoMoreHeroTag + delay) return;
        if (!CanContinue) player.WillNotContinue = true;
        else if (!CoreUI.Instance!.ContainsPage(ContinuePage, CoreUI.Layers.Overlay)) CoreUI.Show(ContinuePage);
    }

    /// <summary>
    /// Nobody loses while he is at another window, or has put this one away. On his return the menu says that the battle waits; in
    /// lessons there is none, and it goes on.
    /// </summary>
    protected override void Attended(bool attended) => Suspended(!attended);

    /// <inheritdoc cref="Attended"/>
    protected override void Suspended(bool suspended)
    {
        isAway = suspended;
        if (isAway) WaitForPlayer();
        else if (waitsForWindow)
        {
            waitsForWindow = false;
            Resume(isBattleFx: false);
        }
    }

    void WaitForPlayer()
    {
        // The scene of a boss shows no menu.
        if (!MayOpenMenu || isPaused || GameLogic is not { IsRunning: true } || Hud is { Object.ActiveSelf: false }) return;
        Hud?.OnSettingButtonClicked();
        if (isPaused || !TutorialHelper.IsInTutorial()) return;
        waitsForWindow = true;
        Pause(isBattleFx: false);
    }

    public override void Pause(bool isBattleFx)
    {
        isPaused = true;
        if (!isBattleFx) AudioManager.Instance.PauseEffect();
        PauseViews(true);
    }

    public override void Resume(bool isBattleFx)
    {
        if (!isBattleFx) AudioManager.Instance.ResumeEffect();
        // The menu, the picture of an ultimate and what is to be read each hold the battle, whoever asks it to go on.
        if (Hud is { CutoutPanel.IsAnimating: true } or { SettingMenu.IsOpen: true } || hints is { IsBeingRead: true }) return;
        isPaused = false;
        PauseViews(false);
    }

    public override void ForceStopGame()
    {
        hints?.End();
        SaveStatistic(forceQuit: true);
        App.UserData.SaveToLocal();
        EventSystem.Instance?.Broadcast(ConstEvents.Battle_Aborted, this);
    }

    /// <summary>Tells the server that the player leaves a mission of the story, so that it waits for no other result.</summary>
    public void SendFailedMissionResult()
    {
        if (!CanContinue || BattleRoomInfoDataManager.Instance.Mission is not { } mission) return;
        var message = new UpdateMissionResult(mission.Id, eval: 0, kill: 0,
            Room.PlayerInfoDataList[0].HeroList.Select(hero => App.Tables.GetHeroMetaID(hero.HeroID)));
        message.OnError = (failed, code) =>
            AppStates.DefaultCallback.HandleError(failed, code, AppStates.DefaultCallback.ForceRestart);
        message.Send();
        BattleRoomInfoDataManager.Instance.Farewell = message;
    }

    protected override void OnGameLogicEnd()
    {
        hints?.End();
        PlayBattleEndAnimation(GameLogic!.Result);
        base.OnGameLogicEnd();
        var heroes = Room.PlayerInfoDataList.SelectMany(player => player.HeroList).Select(hero => hero.HeroID).ToList();
        EventSystem.Instance?.Broadcast(ConstEvents.BattleCleanup_OnGameEnd, this, Room.MissionID, heroes);
    }
}
